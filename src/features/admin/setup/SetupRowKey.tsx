/*
 * Draws one section as a single pressable line with icon, name, reason and a status chip. It keeps
 * no open state: `SetupGroups` says whether it is open and whether it should take the focus, and
 * hears of presses through `onPress`.
 */
import { useRef } from "react";
import { StyleSheet } from "react-native";
import type { SetupStatus } from "../../../source/contract/serverSetup";
import { useTVPreferredFocus } from "../../../ui/focus/useTVPreferredFocus";
import { Icon } from "../../../ui/icons/Icon";
import { Chip } from "../../../ui/kit/Chip";
import { Glass } from "../../../ui/kit/Glass";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Tap } from "../../../ui/press/Tap";
import type { TapNode } from "../../../ui/press/types";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { focusRing } from "../../../ui/theme/focusLook";
import { colors, radii } from "../../../ui/theme/tokens";
import type { SetupRow } from "./rows/setupRows";

/**
 * Complete over `SetupStatus`, so a new status won't compile without a look. "off" and
 * "unavailable" share a colour and differ only by their label.
 */
const STATUS_LOOKS: Readonly<Record<SetupStatus, { label: string; color: string }>> = {
  ready: { label: "Ready", color: colors.success },
  "needs-setup": { label: "Needs setup", color: colors.warning },
  off: { label: "Off", color: colors.muted },
  unavailable: { label: "Not available", color: colors.muted },
};

type SetupRowKeyProps = {
  row: SetupRow;
  open: boolean;
  /**
   * Set for the row whose panel was just closed by going back, so that the focus returns to where
   * it came from.
   */
  preferFocus: boolean;
  onPress: () => void;
};

/** A section in one line; a press opens it. */
export const SetupRowKey = ({ row, open, preferFocus, onPress }: SetupRowKeyProps) => {
  // A phone's narrow line gives the reason two lines; elsewhere it is cut to one.
  const { phone } = useLayout();
  const { accent } = useTheme();
  // The node of the pressable itself, since that is what has to take the focus, not the glass
  // inside it.
  const key = useRef<TapNode>(null);
  useTVPreferredFocus(key, preferFocus);
  // The same label goes into the chip and the spoken name, as in "Music: Ready", so the two can't
  // differ.
  const { label, color } = STATUS_LOOKS[row.status];
  // `name` and `testID` use the row's key, which doesn't depend on the displayed name.
  // `aria-expanded` tells what the eye sees from the denser glass, 0.6 when open against 0.45.
  return (
    <Tap
      ref={key}
      role="button"
      name={row.key}
      accessibilityLabel={`${row.name}: ${label}`}
      aria-expanded={open}
      testID={`setup-row-${row.key}`}
      onPress={onPress}
      style={({ focused }) => [styles.key, focusRing(focused, accent.color)]}
    >
      <Glass alpha={open ? 0.6 : 0.45} radius={radii.lg} padding={14} style={styles.face}>
        <Icon name={row.icon} size={20} color={colors.textSoft} />
        <Box style={styles.texts}>
          <T size={15} weight="700" lines={1}>
            {row.name}
          </T>
          <T size={12} color={colors.muted} lines={phone ? 2 : 1}>
            {row.reason}
          </T>
        </Box>
        <Box style={styles.chip}>
          <Chip label={label} color={color} />
        </Box>
      </Glass>
    </Tap>
  );
};

/**
 * The texts start from a width of zero and take what the icon and the chip leave. The chip may not
 * shrink, so a long name is cut before the status is.
 */
const styles = StyleSheet.create({
  key: { borderRadius: radii.lg },
  face: { flexDirection: "row", alignItems: "center", gap: 14 },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 2 },
  chip: { flexShrink: 0 },
});
