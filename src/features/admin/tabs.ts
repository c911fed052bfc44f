import type { ComponentType } from "react";
import { extensionOf } from "../../navigation/routes/adminTabs";
import type { AdminStatus } from "../../source/contract/administration";
import type { ExtensionTabSpec } from "../../source/contract/extensions";
import type { Source } from "../../source/contract/Source";
import { findExtensionTab } from "../../source/extensions/parseExtensions";
import { LiveTab } from "./live/LiveTab";
import { MetricsTab } from "./metrics/MetricsTab";
import { Overview } from "./overview/Overview";
import { SettingsTab } from "./pluginForms/SettingsTab";
import { SetupTab } from "./setup/SetupTab";

type AdminTabProps = {
  /** Absent until the server has told it for the first time. */
  status?: AdminStatus;
  /** Whether it couldn't be asked for so far. */
  unreachable?: boolean;
  /** What a link names within the tab. */
  section?: string;
};

type AdminTab = {
  value: string;
  label: string;
  Body: ComponentType<AdminTabProps>;
  /** Left out of tabs that every server has. */
  isFor?: (source: Source) => boolean;
};

/** The tabs that the app brings itself, in their order. Those of the server's plugins follow. */
export const TABS: readonly AdminTab[] = [
  { value: "overview", label: "Overview", Body: Overview },
  { value: "live", label: "Live", Body: LiveTab },
  { value: "metrics", label: "Metrics", Body: MetricsTab },
  { value: "settings", label: "Settings", Body: SettingsTab },
  { value: "setup", label: "Setup", Body: SetupTab, isFor: ({ serverSetup }) => serverSetup !== undefined },
];

/** The tab that an address opens: where there is none of that name, the first. */
export const openedTab = (
  wanted: string | undefined,
  tabs: readonly AdminTab[],
  extensions: readonly ExtensionTabSpec[] | undefined,
) => {
  const first = TABS[0]!.value;
  if (!wanted) return first;
  // Until the plugins' tabs are known, theirs may still come.
  const isKnown = extensionOf(wanted)
    ? !extensions || findExtensionTab(extensions, wanted) !== undefined
    : tabs.some(({ value }) => value === wanted);
  return isKnown ? wanted : first;
};
