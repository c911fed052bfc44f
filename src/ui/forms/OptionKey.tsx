/*
 * Draws one pressable row of a single-choice menu: its label, whatever the caller puts below it
 * and, on the chosen row, a check mark. The row keeps no choice of its own: a press just calls
 * `onPress`, and the look changes once the caller renders it with a new `selected`.
 */
import { type ReactNode, useRef } from "react";
import { StyleSheet } from "react-native";
import { useTVPreferredFocus } from "../focus/useTVPreferredFocus";
import { Icon } from "../icons/Icon";
import { isWeb } from "../metrics/platform";
import { Tap } from "../press/Tap";
import type { TapNode } from "../press/types";
import { Box } from "../primitives/Box";
import { T } from "../primitives/T";
import { useTheme } from "../theme/appearance";
import { colors, radii } from "../theme/tokens";
import { wideFocus } from "../theme/wideFocus";

type OptionKeyProps = {
  label: string;
  /**
   * Wins over hover, so a chosen row keeps its accent tint under the mouse. On the web, false
   * leaves `aria-current` out altogether instead of writing "false".
   */
  selected: boolean;
  /**
   * Called for the row that is already selected, too.
   */
  onPress: () => void;
  /** What stands under the label. */
  children?: ReactNode;
};

// A menu's entry has no selected state in a page, but it can be the current one.
const stateOf = (label: string, selected: boolean) =>
  isWeb ? { "aria-current": selected || undefined } : { "aria-selected": selected, accessibilityLabel: label };

/** One option of a list that picks one. */
export const OptionKey = ({ label, selected, onPress, children }: OptionKeyProps) => {
  const { accent } = useTheme();
  const key = useRef<TapNode>(null);
  // Each row calls this, but just the selected one passes true. With a value that no option has,
  // no row asks for the focus.
  useTVPreferredFocus(key, selected);
  return (
    <Tap
      ref={key}
      role="menuitem"
      {...stateOf(label, selected)}
      onPress={onPress}
      style={({ hovered, focused }) => [
        styles.option,
        selected ? { backgroundColor: accent.glow(0.14) } : hovered && styles.hovered,
        // The panel clips what lies outside its options.
        wideFocus(focused, accent.color, "within"),
      ]}
    >
      <Box style={styles.texts}>
        <T weight="700" color={selected ? accent.color : colors.text}>
          {label}
        </T>
        {children}
      </Box>
      {selected && <Icon name="check" size={16} color={accent.color} />}
    </Tap>
  );
};

const styles = StyleSheet.create({
  option: {
    minHeight: 44,
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: radii.sm,
  },
  hovered: { backgroundColor: "rgba(255,255,255,0.08)" },
  texts: { flexGrow: 1, flexShrink: 1, gap: 2 },
});
