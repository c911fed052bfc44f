/*
 * Chooses between a short message and the admin panel by the session's rights, and links the
 * page's scrolling to the panel. When the page's end is reached, a signal is told, and the panel
 * hands that signal on to a plugin's tab.
 */
import { useState } from "react";
import { createSignal } from "../../lib/createSignal";
import { Page } from "../../navigation/Page";
import { PageMessage } from "../../navigation/PageMessage";
import { usePageTop } from "../../navigation/page/usePageTop";
import { useSession } from "../../source/hooks/useSession";
import { useLayout } from "../../ui/metrics/useLayout";
import { Box } from "../../ui/primitives/Box";
import { AdminPanel } from "./AdminPanel";

/** How the server is, who uses it, and what can be set. For others than administrators nothing is asked of the server. */
export const AdminScreen = ({ tab, section }: { tab?: string; section?: string }) => {
  const { gutter } = useLayout();
  const pageTop = usePageTop();
  // Made once and kept, so those who listen and the page that tells share one signal across
  // renders.
  const [pageEnd] = useState(() => createSignal());
  // No session at all counts as not being an administrator.
  const isAdmin = useSession()?.isAdmin === true;
  // Returns after the hooks, whose order must not change between renders. The panel isn't mounted,
  // so its queries don't start.
  if (!isAdmin) {
    return (
      <Page name="Admin" testID="admin-screen">
        <PageMessage level={1} title="Admin" text="The admin panel is for server admins." />
      </Page>
    );
  }
  return (
    <Page name="Admin" view={tab} testID="admin-screen" onEndReached={pageEnd.tell}>
      <Box style={{ paddingTop: pageTop, paddingHorizontal: gutter }}>
        <AdminPanel tab={tab} section={section} pageEnd={pageEnd} />
      </Box>
    </Page>
  );
};
