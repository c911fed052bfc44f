/*
 * Draws the phone's main navigation as a glass bar that floats above the lower edge, for signed-in
 * users only. The bar goes through `PHONE_TABS`, drops those whose feature is off and hands the
 * others to `Tab`, which compares the current route with the tab's own list to light it and
 * navigates when pressed.
 */
import { StyleSheet } from "react-native";
import { useFeatures } from "../../source/hooks/useFeatures";
import { useSession } from "../../source/hooks/useSession";
import { Icon } from "../../ui/icons/Icon";
import { Glass } from "../../ui/kit/Glass";
import { selectedState } from "../../ui/kit/selectedState";
import { Tap } from "../../ui/press/Tap";
import { T } from "../../ui/primitives/T";
import { useTheme } from "../../ui/theme/appearance";
import { focusOutline } from "../../ui/theme/focusLook";
import { alphaOverText } from "../../ui/theme/glass";
import { colors } from "../../ui/theme/tokens";
import { web } from "../../ui/theme/web";
import { LAYERS } from "../layers";
import { useFeatureParts } from "../parts/useFeatureParts";
import { useRouter } from "../Router";
import { PHONE_TABS, type PhoneTab } from "./phoneTabs";
import { TAB_BAR_HEIGHT, useTabBarBottom } from "./useTabBarTop";

const RESTING = "#c1c9d6";

const Tab = ({ tab }: { tab: PhoneTab }) => {
  const { route, navigate } = useRouter();
  const { accent } = useTheme();
  const { DownloadTabBadge } = useFeatureParts();
  // A tab can be lit on routes it doesn't lead to: on "album" the Library tab is lit, and pressing
  // it goes to the library's films.
  const active = tab.on.includes(route.name);
  const ink = active ? colors.onAccent : RESTING;
  return (
    <Tap
      role="link"
      accessibilityLabel={tab.label}
      {...selectedState("link", active)}
      aria-current={active || undefined}
      testID={tab.testID}
      onPress={() => navigate(tab.route)}
      style={({ focused }) => [
        styles.tab,
        active && [
          { backgroundColor: accent.color },
          web({ boxShadow: `0 3px 0 ${accent.deep}, inset 0 1px 0 rgba(255,255,255,0.5)` }),
        ],
        focusOutline(focused, accent.color),
      ]}
    >
      <Icon name={tab.icon} size={18} color={ink} />
      <T size={10} weight="700" lines={1} color={ink}>
        {tab.label}
      </T>
      {tab.feature === "downloads" && DownloadTabBadge && <DownloadTabBadge active={active} />}
    </Tap>
  );
};

/** The floating bar at the bottom of a phone's pages. Half of its line may be another bar's. */
export const PhoneTabBar = ({ half }: { half: boolean }) => {
  const signedIn = useSession() !== null;
  const features = useFeatures();
  // With a safe area of 34 the bar spans from 34 to 100 above the window's edge; without one, from
  // 14 to 80.
  const bottom = useTabBarBottom();
  // Stays below the hooks, since their number must not change when somebody signs in or out.
  if (!signedIn) return null;
  return (
    <Glass
      live
      alpha={alphaOverText(0.75)}
      blur={28}
      radius={22}
      padding={7}
      role="navigation"
      accessibilityLabel="Primary"
      style={[styles.bar, half && styles.half, { bottom }]}
    >
      {PHONE_TABS.filter(({ feature }) => !feature || features[feature]).map((tab) => (
        <Tab key={tab.label} tab={tab} />
      ))}
    </Glass>
  );
};

/**
 * `half` replaces only the bar's right edge, so that it ends 5 short of the middle and leaves the
 * other side free.
 */
const styles = StyleSheet.create({
  bar: {
    position: "absolute",
    left: 12,
    right: 12,
    height: TAB_BAR_HEIGHT,
    flexDirection: "row",
    gap: 4,
    zIndex: LAYERS.phoneTabs,
  },
  half: { right: "50%", marginRight: 5 },
  tab: { flex: 1, alignItems: "center", justifyContent: "center", gap: 4, borderRadius: 15 },
});
