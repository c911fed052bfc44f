/*
 * Draws a seek bar from times alone; it answers no touch or key and holds no state of its own.
 * `percent` turns each time into a share of the length, so no width in pixels is needed. The thumb
 * and the ring lie beside the track, not in it, because the track cuts off what is taller than
 * itself.
 */
import { StyleSheet, View } from "react-native";
import { clamp } from "../../lib/clamp";
import { useTheme } from "../theme/appearance";
import { focusColor } from "../theme/focusLook";
import { colors } from "../theme/tokens";
import { web } from "../theme/web";

export type SeekSpan = { startSec: number; endSec: number };

type SeekTrackProps = {
  /** In seconds, as all of these. */
  position: number;
  duration: number;
  /** Where the playhead would go. */
  previewSec?: number;
  /**
   * Each needs a start of its own, which serves as its key. An end past the video is cut: 180 to
   * 230 of 200 seconds begins at 90% and is 10% wide.
   */
  spans?: readonly SeekSpan[];
  focused: boolean;
};

/**
 * 63 of 200 gives 31.5%. Without a length it gives 0%, where a division would end in an invalid
 * style.
 */
const percent = (part: number, whole: number): `${number}%` => `${whole > 0 ? clamp(part / whole, 0, 1) * 100 : 0}%`;

/** What a seek bar shows of a video: how much has played, and what can be skipped. */
export const SeekTrack = ({ position, duration, previewSec, spans = [], focused }: SeekTrackProps) => {
  const { accent } = useTheme();
  // Shared by the played part's width and the thumb's place, so that the two can't drift apart.
  const played = percent(position, duration);
  return (
    <>
      <View style={[styles.track, focused && [styles.focused, { borderColor: focusColor(accent.color) }]]}>
        {duration > 0 &&
          spans.map(({ startSec, endSec }) => (
            <View
              key={startSec}
              style={[
                styles.span,
                { left: percent(startSec, duration), width: percent(Math.min(duration, endSec) - startSec, duration) },
              ]}
            />
          ))}
        <View
          style={[
            styles.played,
            { width: played, backgroundColor: accent.color },
            web({ boxShadow: `0 0 12px ${accent.glow(0.6)}` }),
          ]}
        />
      </View>
      <View style={[styles.thumb, { left: played }]} />
      {previewSec !== undefined && duration > 0 && (
        <View style={[styles.ring, { left: percent(previewSec, duration), borderColor: accent.color }]} />
      )}
    </>
  );
};

export const SEEK_BAR_HEIGHT = 24;

/**
 * Centres a circle on its place: 18 wide, it starts 3 from the top of the 24 high bar, and the
 * negative margin moves it left by 9.
 */
const knob = (size: number) => ({
  position: "absolute" as const,
  top: (SEEK_BAR_HEIGHT - size) / 2,
  width: size,
  height: size,
  marginLeft: -size / 2,
  borderRadius: size / 2,
});

/**
 * `focused` comes after `track` in the style list and so overrides its height. Its border takes 2
 * above and below, which leaves the same 8 inside.
 */
const styles = StyleSheet.create({
  track: { height: 8, borderRadius: 4, overflow: "hidden", backgroundColor: "rgba(255,255,255,0.26)" },
  focused: { height: 12, borderRadius: 6, borderWidth: 2 },
  span: { position: "absolute", top: 0, bottom: 0, backgroundColor: "rgba(255,191,64,0.55)" },
  played: { position: "absolute", left: 0, top: 0, bottom: 0 },
  thumb: { ...knob(18), backgroundColor: colors.text, ...web({ boxShadow: "0 1px 6px rgba(0,0,0,0.6)" }) },
  ring: { ...knob(22), borderWidth: 3, backgroundColor: "rgba(0,0,0,0.35)" },
});
