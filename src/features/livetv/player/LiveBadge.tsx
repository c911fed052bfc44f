/*
 * Shows in the top corner whether the channel plays live or how far behind it is. Label and colour
 * both compare with LIVE_SEC, so they change together: at 5 seconds it still says "LIVE" on red,
 * while 75 seconds become 1 minute and 15 seconds, "-1:15", on the pale ground.
 */
import { StyleSheet, View } from "react-native";
import { twoDigits } from "../../../lib/twoDigits";
import { VIDEO_LAYERS } from "../../../ui/overVideo/layers";
import { useVideoSize } from "../../../ui/overVideo/useVideoSize";
import { VideoCanvas } from "../../../ui/overVideo/VideoCanvas";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

/** Up to here, what plays counts as live. */
export const LIVE_SEC = 5;

/** "LIVE", or how far behind it plays: "-1:15". */
const liveLabel = (behindSec: number) =>
  behindSec <= LIVE_SEC ? "LIVE" : `-${Math.floor(behindSec / 60)}:${twoDigits(behindSec % 60)}`;

export const LiveBadge = ({ behindSec }: { behindSec: number }) => {
  const { phone, gutter, insets } = useVideoSize();
  const isLive = behindSec <= LIVE_SEC;
  return (
    <VideoCanvas zIndex={VIDEO_LAYERS.controls} holdsArrows={false}>
      <View
        pointerEvents="none"
        testID="live-badge"
        style={[styles.badge, isLive && styles.live, { top: insets.top + (phone ? 24 : 40), right: gutter }]}
      >
        <T mono size={12} weight="700">
          {liveLabel(behindSec)}
        </T>
      </View>
    </VideoCanvas>
  );
};

/**
 * The live style comes after the badge style in the array, so its background wins.
 */
const styles = StyleSheet.create({
  badge: {
    position: "absolute",
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: 8,
    backgroundColor: "rgba(255,255,255,0.24)",
  },
  live: { backgroundColor: colors.danger },
});
