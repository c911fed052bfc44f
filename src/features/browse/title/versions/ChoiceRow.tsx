/*
 * Draws the frame that downloaded copies and server versions share in the list of choices: a wide
 * radio area around the caller's cells, and a small switch beside it. The row keeps no state. Both
 * controls call the same `onChoose`, and the row lights up when the parent passes `chosen` back as
 * true.
 */
import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { Switch } from "../../../../ui/kit/Switch";
import { Tap } from "../../../../ui/press/Tap";
import { Box } from "../../../../ui/primitives/Box";
import { useTheme } from "../../../../ui/theme/appearance";
import { wideFocus } from "../../../../ui/theme/wideFocus";
import { SWITCH_CELL, useVersionColumns } from "./VersionCells";

type ChoiceRowProps = {
  chosen: boolean;
  /** The user's accent, unless it says otherwise. */
  chosenLook?: StyleProp<ViewStyle>;
  label: string;
  switchLabel: string;
  /**
   * Also runs when the switch of the chosen row is turned off: the row is then chosen again, never
   * cleared.
   */
  onChoose: () => void;
  children: ReactNode;
};

/** One of several things that Play can start, with a switch for it at its end. */
export const ChoiceRow = ({ chosen, chosenLook, label, switchLabel, onChoose, children }: ChoiceRowProps) => {
  const hasColumns = useVersionColumns();
  const { accent } = useTheme();
  // A given look replaces the accent's as a whole and isn't merged with it, so it has to bring
  // both a border and a background colour.
  const lit = chosenLook ?? { borderColor: accent.color, backgroundColor: accent.glow(0.12) };
  return (
    <Box style={[styles.row, chosen && lit]}>
      <Tap
        role="radio"
        aria-checked={chosen}
        accessibilityLabel={label}
        onPress={onChoose}
        style={({ hovered, focused }) => [
          styles.main,
          { minHeight: hasColumns ? 48 : 54 },
          hovered && !chosen && styles.hovered,
          wideFocus(focused, accent.color),
        ]}
      >
        {children}
      </Tap>
      <Box style={styles.switch}>
        <Switch small value={chosen} onChange={onChoose} label={switchLabel} />
      </Box>
    </Box>
  );
};

/**
 * The inner radius of 13 is the row's 14 less its border of 1.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    borderWidth: 1,
    borderRadius: 14,
    borderColor: "rgba(255,255,255,0.1)",
  },
  main: { flexGrow: 1, flexShrink: 1, flexBasis: 0, justifyContent: "center", paddingHorizontal: 14, borderRadius: 13 },
  hovered: { backgroundColor: "rgba(255,255,255,0.06)" },
  switch: { width: SWITCH_CELL, alignItems: "center" },
});
