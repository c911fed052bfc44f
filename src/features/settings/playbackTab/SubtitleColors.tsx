/*
 * Offers the subtitle colours as a strip of round swatches that act as a radio group. The parent
 * holds the chosen colour: value marks the matching swatch, and a press hands that swatch's colour
 * to onChange. The style of a swatch is worked out anew from its selected and focused state.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { KeyStrip } from "../../../ui/forms/KeyStrip";
import { Tap } from "../../../ui/press/Tap";
import { SUBTITLE_COLORS } from "../../../ui/subtitles/subtitleStyle";
import { useTheme } from "../../../ui/theme/appearance";
import { focusOutline, nativeFocus } from "../../../ui/theme/focusLook";
import { colors } from "../../../ui/theme/tokens";
import { web } from "../../../ui/theme/web";

type SubtitleColorsProps = { value: string; onChange: (color: string) => void };

export const SubtitleColors = ({ value, onChange }: SubtitleColorsProps) => {
  const { accent } = useTheme();
  // The accent is offered as a plain colour, so what gets saved is its present value and not a
  // link to the theme.
  const swatches = [...SUBTITLE_COLORS, { value: accent.color, label: "Accent" }];

  // Later entries win: where there is a focus border, its width of 2 replaces the 4 that marks the
  // selected swatch.
  const look = (color: string, selected: boolean, focused: boolean): StyleProp<ViewStyle> => {
    const focus = nativeFocus(focused, colors.text);
    return [
      styles.swatch,
      { backgroundColor: color, transform: [{ scale: focus.scale }] },
      selected && [styles.selected, { borderColor: accent.color }, web({ boxShadow: `0 0 14px ${accent.glow(0.6)}` })],
      focus.borderColor && { borderWidth: 2, borderColor: focus.borderColor },
      focusOutline(focused, accent.color),
    ];
  };

  return (
    <KeyStrip gap={12} role="radiogroup" accessibilityLabel="Subtitle color">
      {swatches.map(({ value: color, label }) => {
        // Letter case is ignored, so a saved #FFFFFF still marks a swatch given as #ffffff.
        const selected = color.toLowerCase() === value.toLowerCase();
        return (
          <Tap
            key={label}
            role="radio"
            accessibilityLabel={label}
            aria-checked={selected}
            onPress={() => onChange(color)}
            style={({ focused }) => look(color, selected, focused)}
          />
        );
      })}
    </KeyStrip>
  );
};

const styles = StyleSheet.create({
  swatch: { width: 40, height: 40, borderRadius: 20, borderWidth: 1, borderColor: colors.lineStrong },
  selected: { borderWidth: 4 },
});
