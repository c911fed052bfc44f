import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { FocusTrap } from "../../ui/focus/FocusTrap";
import { useLineWays } from "../../ui/focus/useLineWays";
import { useLayout, useTvSafeArea } from "../../ui/metrics/useLayout";
import { Brand } from "../Brand";
import { LAYERS } from "../layers";
import { useNavItems } from "../useNavItems";
import { spacingFor } from "./barWidths";
import { PrimaryNav } from "./PrimaryNav";
import { RightButtons } from "./RightButtons";
import { useBarDisplay } from "./useBarDisplay";

export const TOP_BAR_HEIGHT = 60;
const TOP = 18;

/** How much of a page the bar covers, on all but televisions, with some room below it. */
export const UNDER_TOP_BAR = TOP + TOP_BAR_HEIGHT + 12;

/** The bar over every page, on all but phones. */
export const TopBar = memo(() => {
  const { tv } = useLayout();
  const safeArea = useTvSafeArea();
  const sections = useNavItems();
  const { width, gutter, mode, centred, compact, branded } = useBarDisplay(sections);
  const spacing = spacingFor(compact);
  return (
    <FocusTrap
      ways={useLineWays()}
      role="banner"
      testID="top-bar"
      pointerEvents="box-none"
      style={[styles.bar, { top: tv ? safeArea.y : TOP, left: gutter, width: width - 2 * gutter, gap: spacing.barGap }]}
    >
      {branded && <Brand />}
      <View
        pointerEvents="box-none"
        style={
          centred ? [styles.wholeBar, { left: -gutter, right: -gutter }] : [styles.roomLeft, branded && styles.middle]
        }
      >
        {sections.length > 0 && <PrimaryNav sections={sections} mode={mode} spacing={spacing} tagged={tv} />}
      </View>
      {centred && <View pointerEvents="none" style={styles.space} />}
      <RightButtons level={compact} />
    </FocusTrap>
  );
});

const styles = StyleSheet.create({
  bar: {
    position: "absolute",
    height: TOP_BAR_HEIGHT,
    flexDirection: "row",
    alignItems: "center",
    zIndex: LAYERS.bar,
  },
  wholeBar: { position: "absolute", top: 0, bottom: 0, alignItems: "center", justifyContent: "center" },
  roomLeft: { flex: 1, alignItems: "flex-start" },
  middle: { alignItems: "center" },
  space: { flex: 1 },
});
