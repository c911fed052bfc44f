/*
 * Draws one row of the side bar: a button that is always there and, while the bar is open, its
 * label to the right. The row keeps no state; the bar says whether it is lit and open, and gets
 * the button itself through `keyRef`.
 */
import type { ReactNode, Ref } from "react";
import { StyleSheet, View } from "react-native";
import type { IconName } from "../../ui/icons/Icon";
import { Keycap } from "../../ui/kit/Keycap";
import { TV_SIDE_BAR } from "../../ui/metrics/tvMetrics";
import type { TapNode } from "../../ui/press/types";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";

type SideBarRowProps = {
  label: string;
  /** Read out in place of the label. */
  accessibilityLabel?: string;
  icon?: IconName;
  /** Stands for the section on screen. */
  lit: boolean;
  open: boolean;
  onPress: () => void;
  /** The button itself. */
  keyRef?: Ref<TapNode>;
  /** Drawn on the button in place of an icon. */
  children?: ReactNode;
};

/**
 * The button already carries the name that is read out, so the label is hidden from screen
 * readers, which would otherwise say it twice. `aria-current` is undefined and not false on an
 * unlit row, which leaves the attribute out.
 */
export const SideBarRow = ({
  label,
  accessibilityLabel = label,
  icon,
  lit,
  open,
  onPress,
  keyRef,
  children,
}: SideBarRowProps) => (
  <View style={styles.row}>
    <Keycap
      ref={keyRef}
      size="sm"
      role="link"
      accessibilityLabel={accessibilityLabel}
      aria-current={lit || undefined}
      selected={lit}
      icon={icon}
      style={styles.key}
      onPress={onPress}
    >
      {children}
    </Keycap>
    {open && (
      <View style={styles.label} aria-hidden>
        <T size={14} weight="700" lines={1} color={lit ? colors.text : colors.textSoft}>
          {label}
        </T>
      </View>
    )}
  </View>
);

const { keys, key, open } = TV_SIDE_BAR;

/**
 * The button is 16 narrower than the row, which leaves 8 on either side. The label begins where
 * the row ends, outside its flow, and stops 8 short of the open bar's width.
 */
const styles = StyleSheet.create({
  row: { width: keys, height: key, alignItems: "center" },
  key: { width: keys - 16, height: key, paddingHorizontal: 0 },
  label: { position: "absolute", left: keys, width: open - keys - 8, height: key, justifyContent: "center" },
});
