/*
 * Draws one receiver as a key with an icon, its name, a line of detail and a word for its state.
 * The caller says whether the row is selected and what a press does; the row holds no state of the
 * cast itself. Selection changes the colours, the word and the state told to assistive technology
 * together.
 */
import { useRef } from "react";
import { StyleSheet } from "react-native";
import type { CastDevice } from "../../source/contract/cast";
import { useTVPreferredFocus } from "../../ui/focus/useTVPreferredFocus";
import { Icon, type IconName } from "../../ui/icons/Icon";
import { selectedState } from "../../ui/kit/selectedState";
import { Tap } from "../../ui/press/Tap";
import type { PressState, TapNode } from "../../ui/press/types";
import { Box } from "../../ui/primitives/Box";
import { T } from "../../ui/primitives/T";
import { useTheme } from "../../ui/theme/appearance";
import { focusOutline, focusRing } from "../../ui/theme/focusLook";
import { colors, radii } from "../../ui/theme/tokens";

/**
 * Being a Record over each `kind`, this stops compiling when a kind is added without an icon.
 */
const ICONS: Record<CastDevice["kind"], IconName> = { tv: "tv", computer: "laptop", display: "display" };

/**
 * Being selected is looked at first. A "session" device thus reads "CONNECTED" when selected and
 * "READY" otherwise, while this device reads "PLAYING HERE" or "AVAILABLE".
 */
const stateWord = ({ protocol }: CastDevice, selected: boolean) => {
  if (selected) return protocol === "local" ? "PLAYING HERE" : "CONNECTED";
  return protocol === "session" ? "READY" : "AVAILABLE";
};

type CastRowProps = {
  device: CastDevice;
  selected: boolean;
  /** On a television, takes the focus when it is shown. */
  preferFocus: boolean;
  onPress(): void;
};

/** One receiver to choose. */
export const CastRow = ({ device, selected, preferFocus, onPress }: CastRowProps) => {
  const { accent } = useTheme();
  const row = useRef<TapNode>(null);
  // The hook needs the mounted node to give it the focus, hence the ref that Tap fills below.
  useTVPreferredFocus(row, preferFocus);
  const color = selected ? accent.color : colors.text;
  // Tap calls this with its press state, and later entries win over earlier ones. The lifted
  // background is therefore held back from a selected row: coming after the accent tint, it would
  // cover it whenever the row is hovered or pressed.
  const look = ({ pressed, hovered, focused }: PressState) => [
    styles.row,
    selected && { borderColor: accent.glow(0.5), backgroundColor: accent.glow(0.12) },
    (hovered || pressed) && !selected && styles.lifted,
    focusRing(focused, colors.text),
    focusOutline(focused, accent.color),
  ];
  return (
    <Tap
      ref={row}
      role="button"
      accessibilityLabel={`${device.name}, ${device.detail}`}
      {...selectedState("button", selected)}
      onPress={onPress}
      style={look}
    >
      <Icon name={ICONS[device.kind]} size={22} color={color} />
      <Box style={styles.words}>
        <T size={15} weight="700" lines={1} color={color}>
          {device.name}
        </T>
        <T size={12} lines={1} color={colors.muted}>
          {device.detail}
        </T>
      </Box>
      <T mono size={10} weight="700" color={selected ? accent.color : colors.muted}>
        {stateWord(device, selected)}
      </T>
    </Tap>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 14,
    minHeight: 60,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderRadius: radii.lg,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: "rgba(255,255,255,0.04)",
  },
  lifted: { backgroundColor: "rgba(255,255,255,0.09)" },
  words: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 2 },
});
