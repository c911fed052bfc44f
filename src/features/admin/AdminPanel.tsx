/*
 * Draws the admin area: a header, a strip of tabs and the body of the opened tab. The app's own
 * tabs come from a fixed table and the plugin's from a query, and both are merged into one strip.
 * The server's status and the plugin's list are reloaded at a steady interval and on Refresh. The
 * opened tab follows from the route, so choosing one navigates and the new route decides what is
 * drawn.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { failureReason } from "../../lib/failureReason";
import { useRouter } from "../../navigation/Router";
import { addressOf } from "../../navigation/routes/addressOf";
import { extensionOf, extensionTab } from "../../navigation/routes/adminTabs";
import type { Route } from "../../navigation/routes/Route";
import { extensionsQuery } from "../../source/extensions/extensionsQuery";
import { findExtensionTab } from "../../source/extensions/parseExtensions";
import { useFeatures } from "../../source/hooks/useFeatures";
import { useReloadEvery } from "../../source/hooks/useReloadEvery";
import { forgetAnswers } from "../../source/query/queriesOf";
import { query } from "../../source/query/query";
import { useQuery } from "../../source/query/useQuery";
import { useSource } from "../../source/SourceProvider";
import { Boundary } from "../../ui/boundary/Boundary";
import { Glass } from "../../ui/kit/Glass";
import { Keycap } from "../../ui/kit/Keycap";
import { LoadFailed } from "../../ui/kit/LoadFailed";
import { NotLoaded, Problem } from "../../ui/kit/NotLoaded";
import { useLayout } from "../../ui/metrics/useLayout";
import { Box } from "../../ui/primitives/Box";
import { Heading } from "../../ui/primitives/Heading";
import { ExtensionTab } from "./extensionTab/ExtensionTab";
import type { PageEnd } from "./extensionTab/useDrawnRows";
import { TabStrip } from "./TabStrip";
import { openedTab, TABS } from "./tabs";

const EVERY_MS = 15_000;

/**
 * The load doesn't use the flag; it is a dependency so that an answer got with the feature off
 * isn't kept once it is on.
 */
const statusQuery = (adminPanel: boolean) =>
  query({ key: "admin:status", deps: [adminPanel], load: (source) => source.getAdminStatus() });

const Header = ({ onRefresh }: { onRefresh: () => void }) => {
  const { phone } = useLayout();
  const { back } = useRouter();
  return (
    <Box style={styles.header}>
      <Keycap
        icon="chevronLeft"
        label={phone ? undefined : "Back"}
        accessibilityLabel="Back"
        onPress={() => back({ name: "settings", section: "menu" })}
      />
      <Heading level={1} size={phone ? 28 : 34} style={styles.heading}>
        Admin
      </Heading>
      <Keycap size="sm" icon="refresh" label="Refresh" onPress={onRefresh} />
    </Box>
  );
};

/** A plugin may answer in a way that no tab can be drawn from. The others go on. */
const TabFailed = ({ onRetry }: { onRetry: () => void }) => {
  // The answers are forgotten before the retry; otherwise the tab would be drawn from the same
  // answer that broke it.
  const source = useSource();
  return (
    <LoadFailed inline title="This tab stopped working." onRetry={() => void forgetAnswers(source).then(onRetry)} />
  );
};

/**
 * Serves both the links of the strip and the navigation on a press, so the two can't lead to
 * different places.
 */
const routeTo = (tab: string): Route => ({ name: "admin", tab });

type AdminPanelProps = { tab?: string; section?: string; pageEnd: PageEnd };

export const AdminPanel = ({ tab, section, pageEnd }: AdminPanelProps) => {
  const source = useSource();
  const { navigate } = useRouter();
  const { adminPanel } = useFeatures();
  const { data: status, error, reload: reloadStatus } = useQuery(statusQuery(adminPanel));
  const extensions = useQuery(extensionsQuery(adminPanel));

  // Goes up only when Refresh is pressed, not with the timed reloads. The plugin's tab gets it as
  // its refresh key.
  const [refreshes, setRefreshes] = useState(0);

  useReloadEvery(EVERY_MS, reloadStatus);
  useReloadEvery(EVERY_MS, extensions.reload);
  // True only while no status is known at all. A failure after a good answer leaves that answer in
  // view and shows no problem.
  const unreachable = !status && error !== undefined;
  const refresh = () => {
    reloadStatus();
    extensions.reload();
    setRefreshes((count) => count + 1);
  };

  // A tab without `isFor` is offered to everyone; the others decide by the source.
  const own = TABS.filter(({ isFor }) => !isFor || isFor(source));
  // Depends on the plugin's list as well. Until that has loaded, a route to a plugin's tab matches
  // neither a body nor an extension, and NotLoaded is drawn below.
  const opened = openedTab(tab, own, extensions.data);
  const Body = own.find(({ value }) => value === opened)?.Body;
  const extension = findExtensionTab(extensions.data, opened);
  // Own tabs come first, then the plugin's. A title "Requests" with the badge "3" is labelled
  // "Requests · 3"; without a badge the title stands alone.
  const names = [
    ...own.map(({ value, label }) => ({ value, label })),
    ...(extensions.data ?? []).map(({ id, title, badge }) => ({
      value: extensionTab(id),
      label: badge ? `${title} · ${badge}` : title,
    })),
  ];

  // The boundary is keyed by the opened tab, so a failure in one is gone when another is opened,
  // while header and strip lie outside it and keep working. Changing tabs replaces the route, so
  // Back doesn't step through the tabs visited before. The note about an unreachable server is
  // left out on a plugin's tab, which isn't given the status.
  return (
    <Box style={styles.panel}>
      <Header onRefresh={refresh} />
      <TabStrip
        label="Admin sections"
        tabs={names.map((name) => ({ ...name, href: addressOf(routeTo(name.value)) }))}
        value={opened}
        preferFocus
        onChange={(value) => navigate(routeTo(value), { replace: true })}
      />
      {unreachable && !extensionOf(opened) && (
        <Glass>
          <Problem text={`Couldn't check the server: ${failureReason(error)}.`} />
        </Glass>
      )}
      <Boundary key={opened} fallback={(again) => <TabFailed onRetry={again} />}>
        {Body && <Body status={status} unreachable={unreachable} section={section} />}
        {extension && (
          <ExtensionTab tab={extension} refreshKey={refreshes} pageEnd={pageEnd} onAnswered={extensions.reload} />
        )}
        {!Body && !extension && <NotLoaded error={extensions.error} />}
      </Boundary>
    </Box>
  );
};

const styles = StyleSheet.create({
  panel: { gap: 20 },
  header: { flexDirection: "row", alignItems: "center", gap: 14 },
  heading: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
});
