import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { useFeatures } from "../../source/hooks/useFeatures";
import { useSession } from "../../source/hooks/useSession";
import { Keycap } from "../../ui/kit/Keycap";
import { useLayout, useTvMetrics } from "../../ui/metrics/useLayout";
import { useTheme } from "../../ui/theme/appearance";
import { Brand } from "../Brand";
import { useFrameParts } from "../frameParts";
import { onCanvas } from "../onCanvas";
import { useAccountKeyRoute } from "../profiles";
import { useRouter } from "../Router";
import { isAccountPage } from "../sections";
import { useNavItems } from "../useNavItems";
import { AccountKey } from "./AccountKey";
import { estimatedNameWidth, rightGroupWidths, spacingFor } from "./barWidths";
import { navDisplay } from "./navDisplay";
import { PrimaryNav } from "./PrimaryNav";
import { noteNameWidth, useMeasuredWidths } from "./useMeasuredWidths";

export const TOP_BAR_HEIGHT = 60;

/** The bar over every page, on all but phones. */
export const TopBar = memo(() => {
  const { route, navigate } = useRouter();
  const { tv, tvUnit, ...layout } = useLayout();
  const { safeArea } = useTvMetrics();
  const { settings } = useTheme();
  const session = useSession();
  const sections = useNavItems();
  const accountRoute = useAccountKeyRoute({ name: "settings", section: "appearance" });
  const { downloads } = useFeatures();
  const { DownloadKey, CastKey } = useFrameParts();
  const measured = useMeasuredWidths();

  const name = session?.userName || "Guest";
  const shrinks = session !== null && !tv;
  const width = layout.width / tvUnit;
  const gutter = layout.gutter / tvUnit;
  const { mode, centred, compact } = navDisplay({
    style: tv ? "icons" : settings?.navStyle,
    labels: sections.map(({ label }) => label),
    width,
    gutter,
    right: shrinks
      ? rightGroupWidths({
          downloads: DownloadKey && downloads ? measured.downloadKey : 0,
          cast: CastKey !== undefined,
          nameWidth: measured.names[name] ?? estimatedNameWidth(name),
        })
      : { full: measured.rightGroup, accountSaves: 0, downloadsSaves: 0, keys: 1 },
    compact: shrinks,
  });
  const spacing = spacingFor(compact);

  return (
    <View
      role="banner"
      testID="top-bar"
      pointerEvents="box-none"
      style={[
        styles.bar,
        { top: tv ? safeArea.y : 18, left: layout.gutter, width: width - 2 * gutter, gap: spacing.barGap },
        onCanvas(tvUnit),
      ]}
    >
      <Brand />
      <View
        pointerEvents="box-none"
        style={centred ? [styles.wholeBar, { left: -gutter, right: -gutter }] : styles.roomLeft}
      >
        {sections.length > 0 && <PrimaryNav sections={sections} mode={mode} spacing={spacing} tagged={tv} />}
      </View>
      {centred && <View pointerEvents="none" style={styles.space} />}
      <View
        style={[styles.keys, { gap: spacing.rightGap }]}
        onLayout={({ nativeEvent }) =>
          shrinks || useMeasuredWidths.setState({ rightGroup: Math.round(nativeEvent.layout.width) })
        }
      >
        {session ? (
          <>
            {DownloadKey && !tv && (
              <DownloadKey
                compact={compact === "keys" || compact === "tight"}
                onFullWidth={(downloadKey) => useMeasuredWidths.setState({ downloadKey })}
              />
            )}
            {CastKey && <CastKey />}
            <Keycap
              icon="search"
              role="link"
              accessibilityLabel="Search"
              aria-current={route.name === "search" || undefined}
              selected={route.name === "search"}
              onPress={() => navigate({ name: "search", query: "" })}
            />
            <AccountKey
              name={name}
              avatarColor={session.avatarColor}
              avatarUrl={session.avatarUrl}
              selected={isAccountPage(route)}
              compact={compact !== "full"}
              onPress={() => navigate(accountRoute)}
              onNameWidth={(width) => noteNameWidth(name, width)}
            />
          </>
        ) : (
          <Keycap
            icon="user"
            label="Sign in"
            role="link"
            testID="top-bar-sign-in"
            onPress={() => navigate({ name: "login" })}
          />
        )}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  bar: { position: "absolute", height: TOP_BAR_HEIGHT, flexDirection: "row", alignItems: "center", zIndex: 20 },
  wholeBar: { position: "absolute", top: 0, bottom: 0, alignItems: "center", justifyContent: "center" },
  roomLeft: { flex: 1, alignItems: "center" },
  space: { flex: 1 },
  keys: { flexDirection: "row", alignItems: "center" },
});
