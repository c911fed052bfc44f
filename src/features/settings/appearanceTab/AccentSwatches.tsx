/*
 * Draws a radio group with one swatch per preset accent and a last one for a custom colour. What
 * is selected comes from `settings`, and a press only calls `save`, so the mark moves once new
 * settings come back in. The shared `look` adds the selection and focus styles on top of each
 * swatch's own background, and it must come last in the style list to win over them.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { KeyStrip } from "../../../ui/forms/KeyStrip";
import { Icon } from "../../../ui/icons/Icon";
import { Tap } from "../../../ui/press/Tap";
import { useTheme } from "../../../ui/theme/appearance";
import { focusOutline, nativeFocus } from "../../../ui/theme/focusLook";
import { accents, colors } from "../../../ui/theme/tokens";
import { web } from "../../../ui/theme/web";
import type { TabProps } from "../TabProps";

const RAINBOW = "linear-gradient(100deg, #ff6b6b, #ffcf33, #39ff9f, #00d2ff, #b98cff, #ff5fa2)";

/** The accent colours to choose from, and the user's own. */
export const AccentSwatches = ({ settings, save }: Pick<TabProps, "settings" | "save">) => {
  // This is the accent in use, whether preset or custom. It colours the focus outline and gives
  // the custom accent its first value.
  const { accent } = useTheme();

  const look = (selected: boolean, focused: boolean): StyleProp<ViewStyle> => {
    // A selected swatch already has a border in the text colour, so its focus border takes the
    // background colour instead; otherwise focus would not show on it.
    const focus = nativeFocus(focused, selected ? colors.bg : colors.text);
    return [
      styles.swatch,
      { transform: [{ scale: focus.scale }] },
      selected && styles.selected,
      focus.borderColor && { borderWidth: 3, borderColor: focus.borderColor },
      focusOutline(focused, accent.color),
    ];
  };

  return (
    <KeyStrip gap={10} role="radiogroup" accessibilityLabel="Accent colour">
      {accents.map(({ name, color, deep }) => {
        const selected = settings.accent === name;
        return (
          <Tap
            key={name}
            role="radio"
            accessibilityLabel={`${name} accent`}
            aria-checked={selected}
            onPress={() => save({ accent: name })}
            style={({ focused }) => [
              { backgroundColor: color },
              web({ boxShadow: `0 4px 0 ${deep}` }),
              look(selected, focused),
            ]}
          />
        );
      })}
      <Tap
        role="radio"
        accessibilityLabel="custom accent"
        aria-checked={settings.accent === "custom"}
        // A first colour of one's own begins as the one in use.
        onPress={() => save({ accent: "custom", customAccent: settings.customAccent ?? accent.color })}
        style={({ focused }) => [styles.custom, look(settings.accent === "custom", focused)]}
      >
        <Icon name="plus" size={20} color={colors.text} />
      </Tap>
    </KeyStrip>
  );
};

/**
 * In `custom`, the translucent black gradient is listed before the rainbow because CSS paints the
 * first background layer on top, which darkens the colours behind the plus icon. Its border of 1
 * gives way to the 3 of `selected`, since `look` is applied after it.
 */
const styles = StyleSheet.create({
  swatch: { width: 52, height: 46, borderRadius: 12, alignItems: "center", justifyContent: "center" },
  selected: { borderWidth: 3, borderColor: colors.text },
  custom: {
    borderWidth: 1,
    borderColor: colors.lineStrong,
    ...web({ backgroundImage: `linear-gradient(rgba(0,0,0,0.25), rgba(0,0,0,0.25)), ${RAINBOW}` }),
  },
});
