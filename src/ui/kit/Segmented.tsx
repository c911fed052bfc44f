import { StyleSheet } from "react-native";
import { useLayout } from "../metrics/useLayout";
import { Box } from "../primitives/Box";
import { Keycap } from "./Keycap";
import type { KeySize } from "./keyLook";

type SegmentedProps<Value extends string | number> = {
  options: readonly { value: Value; label: string }[];
  value: Value | undefined;
  onChange: (value: Value) => void;
  label: string;
  size?: KeySize;
  /** Long labels get more room than short ones, where equal buttons would cut them. */
  fitted?: boolean;
  /** On a television, the chosen button takes the focus when it is shown. */
  focusSelected?: boolean;
};

/** A row of buttons, one of which is chosen. */
export const Segmented = <Value extends string | number>({
  options,
  value,
  onChange,
  label,
  size = "md",
  fitted = false,
  focusSelected = false,
}: SegmentedProps<Value>) => {
  const { phone } = useLayout();
  // On a phone, equal buttons would cut the longest label beside short ones that have room to spare.
  const isFitted = fitted || phone;
  return (
    <Box role="radiogroup" aria-label={label} style={[styles.row, isFitted && styles.lines]}>
      {options.map((option) => {
        const selected = option.value === value;
        return (
          <Keycap
            key={option.value}
            role="radio"
            aria-checked={selected}
            label={option.label}
            size={size}
            selected={selected}
            grow
            style={[styles.key, isFitted && styles.fitted]}
            preferFocus={focusSelected && selected}
            onPress={() => onChange(option.value)}
          />
        );
      })}
    </Box>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: 8 },
  // What still doesn't fit begins another line.
  lines: { flexWrap: "wrap" },
  // The buttons share the row's width, so their own side space would only cut labels short.
  key: { paddingHorizontal: 6 },
  fitted: { flexBasis: "auto" },
});
