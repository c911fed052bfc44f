/*
 * Shows the available themes as a radio group, each with a small preview, a name, a note and a
 * light that marks the one in use. On a TV they form a column of wide lines with the preview at
 * the side; elsewhere they are cards that wrap or fill a grid. The component keeps no selection of
 * its own: a press reports the id through `onChoose`, and the mark follows `settings.theme`.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import type { Settings } from "../../../source/contract/settings";
import { Led } from "../../../ui/kit/Led";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Tap } from "../../../ui/press/Tap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { focusOutline, nativeFocus } from "../../../ui/theme/focusLook";
import { themeVars } from "../../../ui/theme/themes";
import { colors, radii } from "../../../ui/theme/tokens";
import { web } from "../../../ui/theme/web";
import { THEME_CHOICES } from "./lookNames";
import { ThemePreview } from "./ThemePreview";

/**
 * `settings` supplies the chosen id as well as the custom theme, which the previews need to draw
 * the user's own colours.
 */
type ThemeChoicesProps = { settings: Settings; onChoose: (theme: string) => void };

export const ThemeChoices = ({ settings, onChoose }: ThemeChoicesProps) => {
  const { tv } = useLayout();
  const { accent } = useTheme();

  const look = (selected: boolean, focused: boolean): StyleProp<ViewStyle> => {
    // The selected choice already has an accent border, so focus on it switches to the text
    // colour; the others get the accent colour on focus.
    const focus = nativeFocus(focused, selected ? colors.text : accent.color);
    // Later entries win, so a focus border replaces the selection border. Both are 2 wide with a
    // margin of -1, which takes up the same 1 as the plain border (2 - 1 = 1), so neighbours don't
    // shift when selection or focus moves.
    return [
      styles.choice,
      tv ? styles.line : styles.card,
      selected && { borderWidth: 2, margin: -1, borderColor: accent.color },
      focus.borderColor && { borderWidth: 2, margin: -1, borderColor: focus.borderColor },
      focusOutline(focused, accent.color),
      tv && focused && styles.focused,
    ];
  };

  return (
    <Box role="radiogroup" aria-label="Theme" testID="theme-choices" style={tv ? styles.column : styles.row}>
      {THEME_CHOICES.map(({ id, name, note }) => {
        // A saved theme id that isn't among the choices leaves each of them unmarked.
        const selected = settings.theme === id;
        return (
          <Tap
            key={id}
            role="radio"
            accessibilityLabel={name}
            aria-checked={selected}
            onPress={() => onChoose(id)}
            style={({ focused }) => look(selected, focused)}
          >
            <Box style={tv && styles.beside}>
              <ThemePreview vars={themeVars(id, settings.customTheme)} accent={accent} height={tv ? 64 : 96} />
            </Box>
            <Box style={styles.about}>
              <Box style={styles.texts}>
                <T size={15} weight="700" lines={1}>
                  {name}
                </T>
                <T size={11} lines={1} color={colors.muted}>
                  {note}
                </T>
              </Box>
              <Led on={selected} />
            </Box>
          </Tap>
        );
      })}
    </Box>
  );
};

/**
 * On the web `row` becomes a grid, and the flex sizes in `card` then have no effect; they serve
 * the flex layout elsewhere. With a gap of 14 and columns of at least 200, three columns need 3 ×
 * 200 + 2 × 14 = 628 pixels, and anything narrower drops to two.
 */
const styles = StyleSheet.create({
  column: { gap: 10 },
  row: {
    flexDirection: "row",
    flexWrap: "wrap",
    gap: 14,
    ...web({ display: "grid", gridTemplateColumns: "repeat(auto-fill, minmax(200px, 1fr))" }),
  },
  choice: {
    overflow: "hidden",
    borderWidth: 1,
    borderRadius: radii.lg,
    borderColor: "rgba(255,255,255,0.1)",
    backgroundColor: "rgba(255,255,255,0.04)",
  },
  // The choice in use has a border of the same colour.
  focused: { backgroundColor: "rgba(255,255,255,0.18)" },
  line: { flexDirection: "row", alignItems: "center" },
  card: { flexGrow: 1, flexShrink: 1, flexBasis: 200 },
  beside: { width: 128 },
  about: {
    flexGrow: 1,
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    paddingHorizontal: 14,
    paddingVertical: 10,
  },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 2 },
});
