/*
 * Puts the settings page together: a header, the list of sections and the body of the opened one.
 * The route's `section` is resolved by `openedTab` against the tabs this viewer may see, and the
 * result picks a component from `tabBodies`. That body receives the settings with `save` and
 * `signOut`, which are defined here. A wide window shows list and body side by side, a phone only
 * one of them, with the section "menu" standing for the list.
 */
import { StyleSheet } from "react-native";
import { Page } from "../../navigation/Page";
import { usePageTop } from "../../navigation/page/usePageTop";
import { useFeatureParts } from "../../navigation/parts/useFeatureParts";
import { useRouter } from "../../navigation/Router";
import type { Settings } from "../../source/contract/settings";
import { useFeatures } from "../../source/hooks/useFeatures";
import { useSaveSettings } from "../../source/hooks/useSaveSettings";
import { useSession } from "../../source/hooks/useSession";
import { useSettings } from "../../source/SettingsProvider";
import { useSource } from "../../source/SourceProvider";
import { asset } from "../../ui/assets/asset";
import { Keycap } from "../../ui/kit/Keycap";
import { Led } from "../../ui/kit/Led";
import { useLayout } from "../../ui/metrics/useLayout";
import { Box } from "../../ui/primitives/Box";
import { Heading } from "../../ui/primitives/Heading";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";
import { SideList } from "./SideList";
import { ScreenEdgesScreen } from "./screenEdges/ScreenEdgesScreen";
import { tabBodies } from "./tabBodies";
import { openedTab, settingsTabs } from "./tabs";
import { useCountVisit } from "./useCountVisit";

const SavedBadge = () => (
  <Box style={styles.badge}>
    <Led on size={7} color={colors.success} />
    <T mono size={11} weight="700" color={colors.success}>
      SAVED TO YOUR ACCOUNT
    </T>
  </Box>
);

/**
 * `isPart` is true only on a phone with a section open. The list isn't on the page then, so the
 * header offers the way back to it.
 */
const Header = ({ heading, isPart }: { heading: string; isPart: boolean }) => {
  const { phone } = useLayout();
  const { navigate } = useRouter();
  return (
    <Box style={styles.header}>
      {isPart && (
        <Keycap
          icon="chevronLeft"
          accessibilityLabel="All settings"
          onPress={() => navigate({ name: "settings", section: "menu" })}
        />
      )}
      <Heading level={1} size={phone ? 28 : 34} style={styles.heading}>
        {heading}
      </Heading>
      {!phone && <SavedBadge />}
    </Box>
  );
};

/** The list of sections beside one of them; on a phone, one or the other. */
export const SettingsScreen = ({ section }: { section: string }) => {
  const { phone, tv, gutter } = useLayout();
  const { navigate } = useRouter();
  const source = useSource();
  const features = useFeatures();
  const session = useSession();
  const parts = useFeatureParts();
  const settings = useSettings();
  const saveSettings = useSaveSettings();
  const pageTop = usePageTop();
  // This and the hooks above must stay ahead of the early returns below, since React needs the
  // same hooks in the same order on each render.
  useCountVisit();

  // These two have the whole page.
  if (section === "screen-edges" && tv) return <ScreenEdgesScreen />;
  // Needs both the server's feature and the page itself; if either is absent, "requests" goes on
  // to `openedTab` like other section names.
  if (section === "requests" && features.requests && parts.MyRequestsPage) return <parts.MyRequestsPage />;

  const bodies = tabBodies(parts);
  // Without a session `isAdmin` is false, so the admin's tabs aren't given out before it is known
  // who is signed in.
  const viewer = { isAdmin: session?.isAdmin === true, features, memberTvSource: parts.MemberTvSettings !== undefined };
  // Tabs without a body are dropped, so the list offers no section that would open empty.
  const tabs = settingsTabs(viewer).filter((id) => bodies[id]);
  const opened = openedTab(section, tabs);
  // An opened entry may name a `page` of its own, which then supplies the body, while the list
  // still marks `opened.tab`.
  const Body = bodies[opened.page ?? opened.tab];
  // Only a phone treats "menu" as the list alone; elsewhere it is resolved by `openedTab`, and a
  // section stands beside the list.
  const isMenu = phone && section === "menu";
  const isPart = phone && !isMenu;
  const heading = isPart ? opened.label : "Settings";

  // What was still to be saved when somebody else took over is not theirs.
  const save = (changes: Partial<Settings>) => {
    // Compares the source's user at the time of the call with the one this render was made for,
    // and drops the change if they differ.
    if (source.getSession()?.userId === session?.userId) saveSettings(changes);
  };

  // Music is stopped while the session still exists, and the login page opens only once signing
  // out has finished. If that fails, the user stays here. The login page replaces this one in the
  // history.
  const signOut = async () => {
    parts.stopMusic?.();
    await source.signOut();
    navigate({ name: "login" }, { replace: true });
  };

  // The content stays empty until the settings have loaded, so a body can rely on having them.
  return (
    <Page name={heading} view={section} testID="settings-screen" glow={asset("settings.jpg")}>
      <Box style={{ paddingTop: pageTop, paddingHorizontal: gutter }}>
        <Box style={styles.page}>
          <Header heading={heading} isPart={isPart} />
          <Box style={styles.halves}>
            {!isPart && <SideList tabs={tabs} opened={opened.tab} onSignOut={signOut} />}
            {!isMenu && (
              <Box testID="settings-content" style={styles.content}>
                {settings && Body && <Body settings={settings} save={save} onSignOut={signOut} />}
              </Box>
            )}
          </Box>
        </Box>
      </Box>
    </Page>
  );
};

const styles = StyleSheet.create({
  page: { gap: 22 },
  header: { flexDirection: "row", alignItems: "center", gap: 14 },
  heading: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
  badge: { flexDirection: "row", alignItems: "center", gap: 8 },
  halves: { flexDirection: "row", alignItems: "flex-start", gap: 20 },
  content: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 16 },
});
