/*
 * Stacks the controls over the video: the shade first, then the way out at the top, the transport
 * keys in the middle, and the seek bar with clock and panel keys at the bottom. Each part reads
 * the player for itself, so nothing is handed down here. The wrapping views let presses through
 * between the keys, to whatever lies below.
 */
import { StyleSheet, View } from "react-native";
import { formatClock } from "../../../lib/clock";
import { VideoShade } from "../../../navigation/page/VideoShade";
import { VIDEO_LAYERS } from "../../../ui/overVideo/layers";
import { useVideoSize } from "../../../ui/overVideo/useVideoSize";
import { VideoCanvas } from "../../../ui/overVideo/VideoCanvas";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { ledText } from "../../../ui/theme/styles";
import { colors } from "../../../ui/theme/tokens";
import { web } from "../../../ui/theme/web";
import { useAtPlayhead } from "../engine/useAtPlayhead";
import { usePlayer } from "../usePlayer";
import { PanelButtons } from "./PanelButtons";
import { SeekLine } from "./SeekLine";
import { TopButtons } from "./TopButtons";
import { TransportButtons } from "./TransportButtons";

/** The layer of controls over the picture. */
export const PlayerControls = () => {
  const { video } = usePlayer();
  // The bottom margin is the larger of the design's and the device's, not their sum: on a phone
  // with an inset of 34 it is 34, and with none it is 22. A narrow video puts the clock above the
  // panel keys instead of beside them.
  const { phone, narrow, gutter, insets } = useVideoSize();
  return (
    <>
      <VideoShade />
      <VideoCanvas zIndex={VIDEO_LAYERS.controls}>
        <TopButtons />
        {/* A notice with buttons of its own stands there then. */}
        {!video.failed && !video.refused && <TransportButtons />}
        <View
          style={[styles.bottom, { bottom: Math.max(phone ? 22 : 36, insets.bottom), left: gutter, right: gutter }]}
          pointerEvents="box-none"
        >
          <SeekLine />
          <View style={narrow ? styles.stacked : styles.line} pointerEvents="box-none">
            <Clock />
            <PanelButtons />
          </View>
        </View>
      </VideoCanvas>
    </>
  );
};

/**
 * Kept apart from the controls, so that a change of the time redraws these texts and not all the
 * keys.
 */
const Clock = () => {
  const { accent } = useTheme();
  const { phone } = useVideoSize();
  // The duration is 0 while it isn't known, and the part after the slash is left out then.
  const { playhead, duration } = usePlayer().video;
  const time = useAtPlayhead(playhead, formatClock);
  return (
    <T mono size={phone ? 13 : 15} color={colors.textSoft} shadow>
      <T mono size={phone ? 15 : 20} style={ledText(accent.color)}>
        {time}
      </T>
      <T mono size={phone ? 13 : 15} color={colors.textSoft}>
        {duration > 0 && ` / ${formatClock(duration)}`}
      </T>
    </T>
  );
};

const styles = StyleSheet.create({
  // Nothing scrolls here, so that the seek bar keeps a finger that goes astray.
  bottom: { position: "absolute", gap: 14, ...web({ touchAction: "none" }) },
  line: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", gap: 20 },
  stacked: { gap: 12 },
});
