import { StyleSheet, View } from "react-native";
import { isTizenBuild, isWeb } from "../../ui/metrics/platform";
import { useLayout } from "../../ui/metrics/useLayout";
import { liveBackdrop } from "../../ui/theme/glass";
import { cssGradient, faded, TOPBAR_FADE, TOPBAR_SCRIM } from "../../ui/theme/scrims";
import { fadeMask } from "../../ui/theme/styles";
import { web } from "../../ui/theme/web";
import { LAYERS } from "../layers";
import { GradientFill } from "./GradientFill";

const HEIGHT = 112;
const FADED = [faded(TOPBAR_SCRIM, TOPBAR_FADE)];

/** Keeps the top bar readable over content that has scrolled below it. */
export const TopBarScrim = ({ shown }: { shown: boolean }) => {
  const { tvUnit } = useLayout();
  return (
    <View
      testID="topbar-scrim"
      pointerEvents="none"
      style={[styles.band, { height: Math.round(HEIGHT * tvUnit), opacity: shown ? 1 : 0 }]}
    >
      {!isWeb && <GradientFill gradients={FADED} />}
    </View>
  );
};

const styles = StyleSheet.create({
  band: {
    position: "absolute",
    left: 0,
    right: 0,
    top: 0,
    zIndex: LAYERS.scrim,
    ...web({
      backgroundColor: "var(--vm-scrim-fill, transparent)",
      backgroundImage: cssGradient(TOPBAR_SCRIM),
      transition: "opacity 180ms ease",
    }),
    ...fadeMask(TOPBAR_FADE),
    ...(!isTizenBuild() && liveBackdrop("blur(14px)")),
  },
});
