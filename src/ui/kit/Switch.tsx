/*
 * Draws a pill with a sliding knob and reports presses on it. It keeps no state of its own: a
 * press hands the opposite of `value` to onChange, and the knob moves only when the parent passes
 * the new value back. Tap supplies the focus state from which both the pill's look and the knob's
 * offset are worked out.
 */
import type { Ref } from "react";
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { isWeb } from "../metrics/platform";
import { fingerReach } from "../press/fingerReach";
import { Tap } from "../press/Tap";
import type { PressState, TapNode } from "../press/types";
import { Box } from "../primitives/Box";
import { useTheme } from "../theme/appearance";
import { focusOutline, focusRing } from "../theme/focusLook";
import { colors } from "../theme/tokens";
import { web } from "../theme/web";

type SwitchProps = {
  ref?: Ref<TapNode>;
  value: boolean;
  onChange: (value: boolean) => void;
  label: string;
  small?: boolean;
  disabled?: boolean;
};

const MARGIN = 4;
/**
 * Has to match the width of the native focus ring, or the knob shifts when the focus comes.
 */
const RING = 2;

export const Switch = ({ ref, value, onChange, label, small = false, disabled = false }: SwitchProps) => {
  const { accent } = useTheme();
  const width = small ? 44 : 52;
  const height = small ? 24 : 28;
  // Leaves the margin above and below: 28 - 8 = 20, or 24 - 8 = 16 when small.
  const knob = height - 2 * MARGIN;

  // A pill that is on has the accent colour already, so its ring takes the text colour to stand
  // out from it.
  const look = ({ focused }: PressState): StyleProp<ViewStyle> => [
    styles.pill,
    { width, height, borderRadius: height / 2, backgroundColor: value ? accent.color : "rgba(255,255,255,0.16)" },
    web({
      boxShadow: value ? `0 0 10px ${accent.glow(0.45)}` : "inset 0 1px 2px rgba(0,0,0,0.4)",
      cursor: disabled ? "default" : "pointer",
    }),
    focusRing(focused, value ? colors.text : accent.color),
    focusOutline(focused, accent.color),
    disabled && styles.disabled,
  ];

  return (
    // It keeps the focus while disabled, so that a remote's way through a list doesn't skip it.
    <Tap
      ref={ref}
      role="switch"
      aria-label={label}
      aria-checked={value}
      aria-disabled={disabled}
      onPress={disabled ? undefined : () => onChange(!value)}
      hitSlop={fingerReach(height)}
      style={look}
    >
      {({ focused }) => {
        // The native focus ring lies inside the pill and would push the knob to the right.
        const ring = focused && !isWeb ? RING : 0;
        // At full size the knob rests at 4 when off and at 52 - 4 - 20 = 28 when on. With the
        // native ring these become 2 and 26, and the ring's own 2 make up the difference.
        const left = (value ? width - MARGIN - knob : MARGIN) - ring;
        return (
          <Box
            style={[
              styles.knob,
              { width: knob, height: knob, borderRadius: knob / 2, transform: [{ translateX: left }] },
            ]}
          />
        );
      }}
    </Tap>
  );
};

const styles = StyleSheet.create({
  pill: { justifyContent: "center", alignItems: "flex-start", ...web({ transition: "background-color 140ms ease" }) },
  knob: { backgroundColor: colors.text, ...web({ transition: "transform 140ms ease" }) },
  disabled: { opacity: 0.45 },
});
