/*
 * Lays out the controls in two canvases: a shade that takes no presses, and above it the keys, the
 * seek line and the clock. The parts read the player through usePlayer instead of being handed its
 * state. The transport keys give way when the video has failed or was refused, while the top keys
 * and the bottom block remain.
 */
import { StyleSheet, View } from "react-native";
import { formatClock } from "../../lib/clock";
import { GradientFill } from "../../navigation/page/GradientFill";
import { T } from "../../ui/primitives/T";
import { useTheme } from "../../ui/theme/appearance";
import type { Stop } from "../../ui/theme/scrims";
import { ledText } from "../../ui/theme/styles";
import { colors } from "../../ui/theme/tokens";
import { useAtPlayhead } from "../engine/useAtPlayhead";
import { usePlayer } from "../usePlayer";
import { PLAYER_LAYERS } from "./layers";
import { PanelKeys } from "./PanelKeys";
import { PlayerCanvas } from "./PlayerCanvas";
import { SeekLine } from "./SeekLine";
import { TopKeys } from "./TopKeys";
import { TransportKeys } from "./TransportKeys";
import { usePlayerSize } from "./usePlayerSize";

/** The layer of controls over the picture. */
export const PlayerControls = () => {
  const { video } = usePlayer();
  // The bottom block keeps its own margin unless the device's inset is larger: a phone with an
  // inset of 34 gets 34 and not 22, and a larger screen without one gets 36.
  const { phone, narrow, gutter, insets } = usePlayerSize();
  return (
    <>
      <Shade />
      <PlayerCanvas zIndex={PLAYER_LAYERS.controls}>
        <TopKeys />
        {/* A notice with keys of its own stands there then. */}
        {!video.failed && !video.refused && <TransportKeys />}
        <View
          style={[styles.bottom, { bottom: Math.max(phone ? 22 : 36, insets.bottom), left: gutter, right: gutter }]}
          pointerEvents="box-none"
        >
          <SeekLine />
          <View style={narrow ? styles.stacked : styles.line} pointerEvents="box-none">
            <Clock />
            <PanelKeys />
          </View>
        </View>
      </PlayerCanvas>
    </>
  );
};

/** Lets the controls stand out from a bright picture. */
const Shade = () => (
  <PlayerCanvas zIndex={PLAYER_LAYERS.shade} holdsArrows={false}>
    {/* Devices draw the gradients as pictures, which would take the presses. */}
    <View pointerEvents="none" style={styles.shade}>
      <GradientFill gradients={TOP_SHADE} style={styles.topShade} />
      <GradientFill gradients={BOTTOM_SHADE} style={styles.bottomShade} />
    </View>
  </PlayerCanvas>
);

/**
 * Follows the playhead in a component of its own, so that redraws caused by the passing time stay
 * within the clock and spare the rest of the controls. Until the duration is above 0, the elapsed
 * time stands alone.
 */
const Clock = () => {
  const { accent } = useTheme();
  const { phone } = usePlayerSize();
  const { playhead, duration } = usePlayer().video;
  const time = useAtPlayhead(playhead, formatClock);
  return (
    <T mono size={phone ? 13 : 15} color={colors.textSoft} shadow>
      <T mono size={phone ? 15 : 20} style={ledText(accent.color)}>
        {time}
      </T>
      {duration > 0 && ` / ${formatClock(duration)}`}
    </T>
  );
};

const DARK = "#000000";
/** Softer at its end than a straight fade, which shows as an edge on a bright picture. */
const FADE: readonly Stop[] = [
  [0.84, 0],
  [0.7, 22],
  [0.46, 45],
  [0.2, 68],
  [0.06, 86],
  [0, 100],
];
/**
 * Each stop is an opacity and its place in percent, so this one is darkest at the upper edge and
 * gone at 100.
 */
const TOP_SHADE = [{ angle: 180, color: DARK, stops: FADE }];
/**
 * The same fade mirrored: [0.84, 0] becomes [0.84, 100] and [0.7, 22] becomes [0.7, 78]. Mirroring
 * leaves the places descending, so reverse puts them back in rising order, from [0, 0] to [0.84,
 * 100]. It works on the new array from map, and FADE stays as it is for the top.
 */
const BOTTOM_SHADE = [{ angle: 180, color: DARK, stops: FADE.map(([alpha, at]): Stop => [alpha, 100 - at]).reverse() }];

/**
 * The percentages keep the shades from covering a low picture: at a height of 400 the upper one
 * shrinks from 180 to 160 and the lower from 260 to 200.
 */
const styles = StyleSheet.create({
  shade: { flex: 1 },
  topShade: { height: 180, maxHeight: "40%", bottom: "auto" },
  bottomShade: { height: 260, maxHeight: "50%", top: "auto" },
  bottom: { position: "absolute", gap: 14 },
  line: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", gap: 20 },
  stacked: { gap: 12 },
});
