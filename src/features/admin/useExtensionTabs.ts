import { useState } from "react";
import type { ExtensionTabSpec } from "../../source/contract/extensions";
import { extensionsQuery } from "../../source/extensions/extensionsQuery";
import { findExtensionTab } from "../../source/extensions/parseExtensions";
import { useQuery } from "../../source/query/useQuery";

/**
 * The tabs of the server's plugins. A list that couldn't be read is empty, too, so it takes nobody out of the tab that
 * they are in: if that is really gone, its own content says so.
 */
export const useExtensionTabs = (adminPanel: boolean, opened: string | undefined) => {
  const { data, reload } = useQuery(extensionsQuery(adminPanel));
  const [tabs, setTabs] = useState<ExtensionTabSpec[]>();
  const isLost = data?.length === 0 && findExtensionTab(tabs, opened ?? "") !== undefined;
  if (data && data !== tabs && !isLost) setTabs(data);
  return { tabs, reload };
};
