/*
 * Draws a band 112 high across the top of the window, which takes no presses. It stays mounted and
 * changes only its opacity, which lets browsers run the 180ms transition. Browsers paint the
 * gradients as the band's CSS background, and other platforms draw them through `GradientFill`.
 */
import { StyleSheet, View } from "react-native";
import { isTizenBuild, isWeb } from "../../ui/metrics/platform";
import { liveBackdrop } from "../../ui/theme/glass";
import { cssGradient, faded, TOPBAR_FADE, TOPBAR_SCRIM } from "../../ui/theme/scrims";
import { fadeMask } from "../../ui/theme/styles";
import { web } from "../../ui/theme/web";
import { LAYERS } from "../layers";
import { GradientFill } from "./GradientFill";

const blurs = isWeb && !isTizenBuild();
// Where nothing blurs what lies below, it takes two layers to hide it.
const SCRIMS = blurs ? [TOPBAR_SCRIM] : [TOPBAR_SCRIM, TOPBAR_SCRIM];
/**
 * Only the native branch draws these, with the fade worked into the gradients themselves; the CSS
 * background takes the plain `SCRIMS`.
 */
const FADED_SCRIMS = SCRIMS.map((scrim) => faded(scrim, TOPBAR_FADE));

/** Keeps the top bar readable over content that has scrolled below it. */
export const TopBarScrim = ({ shown }: { shown: boolean }) => (
  <View testID="topbar-scrim" pointerEvents="none" style={[styles.band, { opacity: shown ? 1 : 0 }]}>
    {!isWeb && <GradientFill gradients={FADED_SCRIMS} />}
  </View>
);

const styles = StyleSheet.create({
  band: {
    position: "absolute",
    left: 0,
    right: 0,
    top: 0,
    height: 112,
    zIndex: LAYERS.scrim,
    ...web({
      backgroundColor: "var(--vm-scrim-fill, transparent)",
      backgroundImage: SCRIMS.map(cssGradient).join(", "),
      transition: "opacity 180ms ease",
    }),
    ...fadeMask(TOPBAR_FADE),
    ...(blurs && liveBackdrop("blur(14px)")),
  },
});
