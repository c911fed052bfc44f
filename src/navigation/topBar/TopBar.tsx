/*
 * Lays out the bar across the page's top: logo, sections and the right-hand keys. `useBarDisplay`
 * gathers the window's width, session, settings and measured widths, and has `navDisplay` choose
 * mode, level and placement from them. The children draw that choice, and their real widths are
 * noted in the store, which can lead to another choice. Having no props, the memoised bar is drawn
 * again only when one of its own hooks asks for it.
 */
import { memo } from "react";
import { type LayoutChangeEvent, StyleSheet, View } from "react-native";
import { useShallow } from "zustand/react/shallow";
import { page } from "../../platform/page";
import { useFeatures } from "../../source/hooks/useFeatures";
import { useSession } from "../../source/hooks/useSession";
import { useSettings } from "../../source/SettingsProvider";
import { FocusTrap } from "../../ui/focus/FocusTrap";
import { useLineWays } from "../../ui/focus/useLineWays";
import { useLayout, useTvSafeArea } from "../../ui/metrics/useLayout";
import { Brand } from "../Brand";
import { LAYERS } from "../layers";
import { useFeatureParts } from "../parts/useFeatureParts";
import type { Section } from "../sections";
import { useNavItems } from "../useNavItems";
import { useUserName } from "../useUserName";
import { estimatedNameWidth, navGroupWidth, type RightGroup, rightGroupWidths, spacingFor } from "./barWidths";
import { navDisplay } from "./navDisplay";
import { PrimaryNav } from "./PrimaryNav";
import { RightButtons } from "./RightButtons";
import { type MeasuredWidths, noteWidth, useMeasuredWidths } from "./useMeasuredWidths";

/** The bar's width and margin, and what fits into it. */
const useBarDisplay = (sections: readonly Section[]) => {
  const { tv, width, gutter } = useLayout();
  const settings = useSettings();
  const { downloads } = useFeatures();
  const { DownloadIndicator, CastStatusButton } = useFeatureParts();
  const signedIn = useSession() !== null;
  const name = useUserName();
  // Without a session, or with `tv` set, there are no smaller levels to try, and the right-hand
  // keys stay at "full".
  const shrinks = signedIn && !tv;
  const rightGroup = (measured: MeasuredWidths): RightGroup => {
    const group = rightGroupWidths({
      downloads: !tv && DownloadIndicator && downloads ? measured.downloadKey : 0,
      cast: CastStatusButton !== undefined,
      nameWidth: measured.names[name] ?? estimatedNameWidth(name),
    });
    // The group's measured width serves only where it can't shrink. While it can, that number
    // depends on the level last drawn, and taking it for the full width would make the choice
    // depend on itself.
    const full = measured.rightGroup ?? group.full;
    return shrinks ? group : { full, accountSaves: 0, downloadsSaves: 0, keys: 1 };
  };
  const bar = { width, gutter };
  // While there are no settings the style is undefined, and `navDisplay` then tries icons with
  // text, next text alone, and last icons alone.
  const style = tv ? "icons" : settings?.navStyle;
  const labels = sections.map(({ label }) => label);
  // Most of what is measured leaves the bar as it is.
  const display = useMeasuredWidths(
    useShallow((measured) => {
      // `navDisplay` builds a new object each time, but its fields are plain values, so the
      // shallow comparison can keep the old one.
      const { longerLabels } = measured;
      return navDisplay({ ...bar, style, labels, longerLabels, right: rightGroup(measured), compact: shrinks });
    }),
  );
  const noteLabels = ({ nativeEvent }: LayoutChangeEvent) => {
    // The group was drawn in this mode and at this level, so its expected width has to be
    // calculated with the same two.
    const { mode, compact } = display;
    // What stands there in another font until the app's own has come tells nothing.
    if (mode === "icons" || page.document?.fonts?.status === "loading") return;
    // The expected width leaves out `longerLabels`, so the difference is the whole excess and not
    // an addition to the last one. A group expected at 442 and drawn at 470 gives 28 each time,
    // and the second time nothing is stored.
    const longer = Math.round(nativeEvent.layout.width - navGroupWidth(labels, mode, compact));
    // Each page begins in English again.
    if (longer > useMeasuredWidths.getState().longerLabels) noteWidth("longerLabels", longer);
  };
  return { ...bar, ...display, noteLabels };
};

export const TOP_BAR_HEIGHT = 60;
/**
 * With `tv` set, the safe area's y takes its place. Elsewhere the bar ends at 18 + 60 = 78, and
 * `UNDER_TOP_BAR` comes to 90.
 */
const TOP = 18;

/** How much of a page the bar covers, on all but televisions, with some room below it. */
export const UNDER_TOP_BAR = TOP + TOP_BAR_HEIGHT + 12;

/** The bar over every page, on all but phones. */
export const TopBar = memo(() => {
  const { tv } = useLayout();
  const safeArea = useTvSafeArea();
  const sections = useNavItems();
  // `compact` is a level here, not the yes or no that `navDisplay` takes under the same name.
  const { width, gutter, mode, centred, compact, branded, noteLabels } = useBarDisplay(sections);
  const spacing = spacingFor(compact);
  // A centred group lies in a layer stretched by the gutter on both sides, so its middle is that
  // of the whole width, as `placement` calculates. That layer is out of the flow, so an empty
  // flexible view has to push the right-hand keys to the end. `box-none` lets presses through to
  // the logo beneath the layer.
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
        {sections.length > 0 && <PrimaryNav sections={sections} mode={mode} spacing={spacing} onLayout={noteLabels} />}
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
