/*
 * Draws an upright volume slider that works by keys and by pointer. useSlider turns both into
 * callbacks, which compute a new level and hand it to onChange; the level drawn is the value prop,
 * so the slider moves when its parent passes the new one. The same HEIGHT scales the drawing and
 * the pointer's position, which keeps the thumb under the finger.
 */
import { StyleSheet, View } from "react-native";
import { clamp } from "../../../lib/clamp";
import { FocusTrap } from "../../../ui/focus/FocusTrap";
import { useSlider } from "../../../ui/forms/useSlider";
import { useTheme } from "../../../ui/theme/appearance";
import { focusColor } from "../../../ui/theme/focusLook";
import { colors } from "../../../ui/theme/tokens";
import { web } from "../../../ui/theme/web";

type VolumeSliderProps = {
  /** From 0 to 1. */
  value: number;
  /**
   * Receives a level already clamped to the range from 0 to 1.
   */
  onChange(value: number): void;
};

const HEIGHT = 150;
/**
 * A tenth of the whole range for one step.
 */
const STEP = 0.1;

export const VolumeSlider = ({ value, onChange }: VolumeSliderProps) => {
  const { accent } = useTheme();
  const { focused, props } = useSlider({
    // Clamping holds the ends: a step up from 0.95 gives 1, a step down from 0 stays 0.
    onStep: (by) => onChange(clamp(value + by * STEP, 0, 1)),
    // locationY counts from the top while volume grows from the bottom, hence the subtraction: 45
    // of 150 gives 0.7. The track and thumb take no pointer events, so the position is measured
    // against the slider and not against one of them.
    onSlide: ({ nativeEvent }) => onChange(clamp(1 - nativeEvent.locationY / HEIGHT, 0, 1)),
    upright: true,
  });

  return (
    <FocusTrap ways={SIDEWAYS}>
      <View
        {...props}
        role="slider"
        accessibilityLabel="Volume level"
        aria-valuemin={0}
        aria-valuemax={100}
        aria-valuenow={Math.round(value * 100)}
        aria-orientation="vertical"
        testID="volume-slider"
        style={[styles.slider, web({ outlineColor: focusColor(accent.color) })]}
      >
        <View pointerEvents="none" style={styles.track}>
          <View style={[styles.level, { height: value * HEIGHT, backgroundColor: accent.color }]} />
        </View>
        <View
          pointerEvents="none"
          style={[styles.thumb, { bottom: value * HEIGHT - THUMB / 2 }, focused && { borderColor: accent.color }]}
        />
      </View>
    </FocusTrap>
  );
};

const SIDEWAYS = ["left", "right"] as const;
const THUMB = 18;

/**
 * The track aligns its level to the bottom, so it fills upwards. At 0.6 the level is 90 high and
 * the thumb reaches from 81 to 99, centred on its edge. Without touchAction "none" a browser could
 * take a drag for scrolling.
 */
const styles = StyleSheet.create({
  slider: {
    width: 36,
    height: HEIGHT,
    alignItems: "center",
    ...web({ cursor: "pointer", touchAction: "none", userSelect: "none", outlineOffset: 6, borderRadius: 10 }),
  },
  track: {
    width: 8,
    height: HEIGHT,
    borderRadius: 4,
    overflow: "hidden",
    justifyContent: "flex-end",
    backgroundColor: "rgba(255,255,255,0.24)",
  },
  level: { width: 8, borderRadius: 4 },
  thumb: {
    position: "absolute",
    width: 26,
    height: THUMB,
    borderRadius: 7,
    borderWidth: 3,
    borderColor: colors.text,
    backgroundColor: colors.text,
  },
});
