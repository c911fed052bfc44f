/*
 * Shows the current option on a trigger and opens a list of OptionKey rows: on the web in a
 * Popover at the trigger's measured place, elsewhere inline below the trigger. The states `anchor`
 * and `inline` tell which of the two is open, and `open` is derived from them. Choosing a row
 * calls `onChange` and then closes the list, while the value itself stays with the caller.
 */
import { useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { FocusScope } from "../focus/FocusScope";
import { useTVPreferredFocus } from "../focus/useTVPreferredFocus";
import { Icon } from "../icons/Icon";
import { isWeb } from "../metrics/platform";
import { type AnchorRect, measureAnchor } from "../overlays/anchor";
import { useCloseOnBack } from "../overlays/closing";
import { Popover } from "../overlays/Popover";
import { Tap } from "../press/Tap";
import type { TapNode } from "../press/types";
import { Box } from "../primitives/Box";
import { T } from "../primitives/T";
import { useTheme } from "../theme/appearance";
import { focusRing } from "../theme/focusLook";
import { glass } from "../theme/glass";
import { colors, radii } from "../theme/tokens";
import { OptionKey } from "./OptionKey";
import { sharedRow } from "./sharedRow";

type SelectOption<V> = {
  /**
   * Compared with `===`, so an object must be the very same one to count as chosen. Its string
   * form is the row's React key, so 1 and "1" in one list would clash.
   */
  value: V;
  label: string;
  /** A second, smaller line. */
  detail?: string;
};

type SelectProps<V> = {
  label: string;
  value: V;
  options: readonly SelectOption<V>[];
  onChange: (value: V) => void;
  /** Shares a row evenly with its neighbours. */
  inRow?: boolean;
};

/** Picks one of several values from a list that opens at the control: above the page, or on native devices below it. */
export const Select = <V,>({ label, value, options, onChange, inRow = false }: SelectProps<V>) => {
  const { accent } = useTheme();
  const trigger = useRef<TapNode>(null);
  // Measured anew at each opening; null means that no popover is shown.
  const [anchor, setAnchor] = useState<AnchorRect | null>(null);
  const [inline, setInline] = useState(false);
  // Set at the first opening and never taken back. Without it, `!open` alone would be true from
  // the first render, and a Select would ask for the focus as soon as it is mounted.
  const [wasOpen, setWasOpen] = useState(false);
  const open = inline || anchor !== null;

  // Resets both states, so callers needn't know which way the list was opened.
  const close = () => {
    setAnchor(null);
    setInline(false);
  };
  const toggle = () => {
    if (open) return close();
    setWasOpen(true);
    if (isWeb) setAnchor(measureAnchor(trigger.current));
    else setInline(true);
  };
  // Active for the inline list alone; the popover is handed `close` as its `onClose`.
  useCloseOnBack(close, inline);
  useTVPreferredFocus(trigger, wasOpen && !open);

  // A value without an option is shown as its own text, "xyz" as "xyz", rather than as a blank
  // trigger.
  const chosen = options.find((option) => option.value === value)?.label ?? String(value);
  // Just an element so far: its rows mount when one of the two places below renders it.
  const list = (
    <View role="menu" accessibilityLabel={label} style={styles.list}>
      {options.map((option) => (
        <OptionKey
          key={String(option.value)}
          label={option.label}
          selected={option.value === value}
          onPress={() => {
            // Not compared with the current value, so picking the same option again calls it, too.
            onChange(option.value);
            close();
          }}
        >
          {option.detail && (
            <T mono size={10} color={colors.muted}>
              {option.detail}
            </T>
          )}
        </OptionKey>
      ))}
    </View>
  );

  return (
    <View style={[styles.select, inRow && sharedRow]}>
      <Tap
        ref={trigger}
        name={label}
        role="button"
        accessibilityLabel={`${label}: ${chosen}`}
        aria-haspopup="menu"
        aria-expanded={open}
        onPress={toggle}
        style={({ focused }) => [
          styles.trigger,
          { borderColor: open ? accent.color : colors.line },
          focusRing(focused, accent.color),
        ]}
      >
        <Box style={styles.texts}>
          <T mono size={9} weight="700" color={colors.muted}>
            {label.toUpperCase()}
          </T>
          <T weight="700" lines={1}>
            {chosen}
          </T>
        </Box>
        <Icon name={open ? "chevronUp" : "chevronDown"} size={18} color={colors.muted} />
      </Tap>
      {anchor && (
        <Popover anchor={anchor} onClose={close} testID={`select-${label.toLowerCase().replace(/\s+/g, "-")}`}>
          {list}
        </Popover>
      )}
      {inline && (
        <FocusScope>
          <View style={styles.inline}>{list}</View>
        </FocusScope>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  select: { minWidth: 200, flexGrow: 1, flexShrink: 1 },
  trigger: {
    height: 54,
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: radii.md,
    backgroundColor: colors.well,
  },
  texts: { flexGrow: 1, flexShrink: 1, gap: 2 },
  list: { padding: 6, gap: 2 },
  inline: { marginTop: 6, borderRadius: radii.md, overflow: "hidden", ...glass(0.9, 30) },
});
