/*
 * Draws a labelled track with a bar and a thumb at the value's place, and turns input into new
 * values. `useSlider` reports steps and touched places, the slider rules make values within the
 * range of them, and `onChange` hands these to the owner. No value is kept here, so the thumb
 * moves only when the owner passes the new one back.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { FocusTrap } from "../focus/FocusTrap";
import { Box } from "../primitives/Box";
import { T } from "../primitives/T";
import { useTheme } from "../theme/appearance";
import { focusColor } from "../theme/focusLook";
import { colors } from "../theme/tokens";
import { web } from "../theme/web";
import { sliderAccessibilityValue, sliderFraction, sliderValueAfter, sliderValueAt } from "./sliderRules";
import { useSlider } from "./useSlider";

type SliderProps = {
  label: string;
  value: number;
  min: number;
  /**
   * Must be greater than `min`, since the thumb's place is divided by their difference.
   */
  max: number;
  /**
   * A touched place is rounded to multiples of this counted from zero, not from `min`, so both
   * ends should be such multiples, as 0.3 and 2 are for 0.05.
   */
  step?: number;
  onChange: (value: number) => void;
  /** The value as it is shown. */
  format?: (value: number) => string;
};

const twoDecimals = (value: number) => value.toFixed(2);

/** A value between two ends: dragged, or moved by a remote's Left and Right. */
export const Slider = ({ label, value, min, max, step = 0.05, onChange, format = twoDecimals }: SliderProps) => {
  const { accent } = useTheme();
  const [width, setWidth] = useState(1);
  const range = { min, max, step };
  const { focused, props } = useSlider({
    // `by` may be infinite: End sends positive infinity, which the clamp turns into `max`.
    onStep: (by) => onChange(sliderValueAfter(value, by, range)),
    // `locationX` counts from the left of the touched view. The bar and the thumb take no pointer
    // events, so that view stays the track.
    onSlide: ({ nativeEvent }) => onChange(sliderValueAt(nativeEvent.locationX, width, range)),
  });

  const text = format(value);
  const spoken = sliderAccessibilityValue(value, min, max, text);
  // For 1 between 0.3 and 2 this is 0.7 / 1.7, about 41%. A value out of range is clamped and
  // stays on the track.
  const place = `${100 * sliderFraction(value, range)}%` as const;

  return (
    <Box style={styles.slider}>
      <Box style={styles.head}>
        <T aria-hidden size={13} weight="700">
          {label}
        </T>
        <T aria-hidden mono size={11} color={accent.color}>
          {text}
        </T>
      </Box>
      <FocusTrap ways={SIDEWAYS}>
        <View
          {...props}
          role="slider"
          accessibilityLabel={label}
          aria-valuemin={spoken.min}
          aria-valuemax={spoken.max}
          aria-valuenow={spoken.now}
          aria-valuetext={spoken.text}
          testID={`slider-${label.toLowerCase().replace(/\s+/g, "-")}`}
          onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
          style={[styles.track, web({ outlineColor: focusColor(accent.color) })]}
        >
          <View pointerEvents="none" style={styles.bar}>
            <View style={[styles.level, { width: place, backgroundColor: accent.color }]} />
          </View>
          <View
            pointerEvents="none"
            style={[styles.thumb, { left: place }, focused && { borderColor: accent.color }]}
          />
        </View>
      </FocusTrap>
    </Box>
  );
};

const SIDEWAYS = ["left", "right"] as const;
/**
 * Half of it is taken back as a margin, so the thumb's middle stands at the value, not its left
 * edge.
 */
const THUMB = 18;

const styles = StyleSheet.create({
  slider: { flexGrow: 1, flexShrink: 1, flexBasis: 200, gap: 6 },
  head: { flexDirection: "row", justifyContent: "space-between", alignItems: "baseline" },
  track: {
    height: 26,
    justifyContent: "center",
    ...web({ cursor: "pointer", touchAction: "pan-y", userSelect: "none", outlineOffset: 4, borderRadius: 6 }),
  },
  bar: { height: 6, borderRadius: 3, overflow: "hidden", backgroundColor: "rgba(255,255,255,0.14)" },
  level: { height: 6, borderRadius: 3 },
  thumb: {
    position: "absolute",
    width: THUMB,
    height: THUMB,
    marginLeft: -THUMB / 2,
    borderRadius: 6,
    borderWidth: 3,
    borderColor: colors.text,
    backgroundColor: colors.text,
    ...web({ boxShadow: "0 2px 6px rgba(0,0,0,0.5)" }),
  },
});
