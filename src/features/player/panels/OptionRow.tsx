/*
 * Draws one choice as a radio button: a label, a shorter detail beside it and a check mark when
 * selected. The detail is first stripped of what the label says already, and the same shortened
 * text is used on screen and for screen readers.
 */
import { useRef } from "react";
import { StyleSheet } from "react-native";
import { useTVPreferredFocus } from "../../../ui/focus/useTVPreferredFocus";
import { Icon } from "../../../ui/icons/Icon";
import { Tap } from "../../../ui/press/Tap";
import type { TapNode } from "../../../ui/press/types";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { focusRing } from "../../../ui/theme/focusLook";
import { colors } from "../../../ui/theme/tokens";

type OptionRowProps = {
  label: string;
  detail?: string;
  selected: boolean;
  /** On a television, takes the focus when it is shown. */
  preferFocus?: boolean;
  onPress(): void;
};

/**
 * `ChoiceList` computes its opening position from this height. A label of two lines takes 2 * 18 =
 * 36 and still fits, so rows keep to it at the default text size.
 */
export const OPTION_ROW_HEIGHT = 48;

/** Servers name many tracks by their format, too. */
const besides = (label: string, detail = "") =>
  detail
    .split(" · ")
    .filter((part) => !label.toLowerCase().includes(part.toLowerCase()))
    .join(" · ");

/** One choice of several in a panel. */
export const OptionRow = ({ label, selected, preferFocus = false, onPress, ...given }: OptionRowProps) => {
  // Compares part by part, ignoring case: the label "English AAC" with the detail "aac · Stereo"
  // leaves "Stereo". A detail that is absent or wholly repeated becomes an empty string, and then
  // no second text is drawn.
  const detail = besides(label, given.detail);
  const { accent } = useTheme();
  const row = useRef<TapNode>(null);
  useTVPreferredFocus(row, preferFocus);
  return (
    <Tap
      ref={row}
      role="radio"
      aria-checked={selected}
      accessibilityLabel={detail ? `${label}, ${detail}` : label}
      onPress={onPress}
      style={({ hovered, focused }) => [
        styles.row,
        hovered && styles.hovered,
        selected && { backgroundColor: accent.glow(0.16) },
        focusRing(focused, colors.text),
      ]}
    >
      <T lines={2} weight="700" style={styles.label}>
        {label}
      </T>
      {detail ? (
        <T mono lines={1} size={11} color={colors.textSoft} style={styles.detail}>
          {detail}
        </T>
      ) : null}
      {selected && <Icon name="check" size={18} strokeWidth={2.6} color={accent.color} />}
    </Tap>
  );
};

/**
 * The label takes the width that is left, while the detail may shrink and stops at 60% of the row,
 * so a long one can't crowd the label out.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: OPTION_ROW_HEIGHT,
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    paddingHorizontal: 15,
    borderWidth: 1,
    borderRadius: 13,
    borderColor: colors.line,
    backgroundColor: "rgba(255,255,255,0.04)",
  },
  hovered: { backgroundColor: "rgba(255,255,255,0.1)" },
  label: { flexGrow: 1, flexShrink: 1, flexBasis: 0, lineHeight: 18 },
  detail: { maxWidth: "60%", flexShrink: 1 },
});
