import { StyleSheet, View } from "react-native";
import { clamp } from "../../../lib/clamp";
import { formatClock } from "../../../lib/clock";
import type { SkipSegment } from "../../../source/contract/playback";
import { Glass } from "../../../ui/kit/Glass";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { ledText } from "../../../ui/theme/styles";
import { colors } from "../../../ui/theme/tokens";
import type { ScrubFrame } from "./ScrubFrame";
import { ScrubPicture } from "./ScrubPicture";

type ScrubPreviewProps = {
  atSec: number;
  x: number;
  barWidth: number;
  frame: ScrubFrame | null;
  segments?: readonly SkipSegment[];
};

const WIDTH = { withPicture: 200, withoutPicture: 86 };

/** An upright picture is as high as others are wide, or it would leave the screen of a phone held sideways. */
const widthOf = ({ crop }: ScrubFrame) =>
  crop ? Math.round(WIDTH.withPicture * Math.min(1, crop.width / crop.height)) : WIDTH.withPicture;

/** The moment that the seek bar is asked about: its picture, its time, and the part of the video that it lies in. */
export const ScrubPreview = ({ atSec, x, barWidth, frame, segments }: ScrubPreviewProps) => {
  const { accent } = useTheme();
  const width = frame ? Math.max(WIDTH.withoutPicture, widthOf(frame)) : WIDTH.withoutPicture;
  const left = clamp(x - width / 2, 0, Math.max(0, barWidth - width));
  const within = segments?.find(({ startSec, endSec }) => startSec <= atSec && atSec < endSec);
  return (
    <Glass
      live
      alpha={0.7}
      radius={14}
      padding={0}
      pointerEvents="none"
      testID="scrub-preview"
      style={[styles.bubble, { width, left, borderColor: accent.glow(0.6) }]}
    >
      {frame && <ScrubPicture frame={frame} width={width} />}
      <View style={styles.texts}>
        <T mono size={13} style={ledText(accent.color)}>
          {formatClock(atSec)}
        </T>
        {within && (
          <T mono size={10} weight="700" color={colors.textSoft}>
            {within.kind.toUpperCase()}
          </T>
        )}
      </View>
    </Glass>
  );
};

const styles = StyleSheet.create({
  bubble: { position: "absolute", bottom: 30, overflow: "hidden" },
  texts: { flexDirection: "row", justifyContent: "center", alignItems: "center", gap: 8, paddingVertical: 6 },
});
