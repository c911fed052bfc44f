/*
 * Draws the account's link key in the top bar, with the name beside the avatar or the avatar
 * alone. The parent chooses by `compact`, and in both forms the name is laid out and its width
 * reported through `onNameWidth`. The bar calculates from that number what the key takes in full,
 * so the report must not stop while the name is hidden.
 */
import { StyleSheet, View } from "react-native";
import { Avatar } from "../../ui/kit/Avatar";
import { Keycap } from "../../ui/kit/Keycap";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";
import { web } from "../../ui/theme/web";

type AccountKeyProps = {
  name: string;
  avatarColor?: string;
  avatarUrl?: string;
  selected: boolean;
  /** Shows the avatar alone. */
  compact: boolean;
  href: string;
  onPress: () => void;
  /** Hears how wide the name is, or would be. */
  onNameWidth: (width: number) => void;
};

export const AccountKey = ({
  name,
  avatarColor,
  avatarUrl,
  selected,
  compact,
  href,
  onPress,
  onNameWidth,
}: AccountKeyProps) => {
  // Shared by both forms, so the hidden copy has the same weight and limit as the visible one and
  // measures the same. A fraction is rounded up, as cutting it off would leave too little room.
  const label = (
    <View onLayout={({ nativeEvent }) => onNameWidth(Math.ceil(nativeEvent.layout.width))}>
      <T weight="700" lines={1} color={selected ? colors.onAccent : colors.text} style={styles.name}>
        {name}
      </T>
    </View>
  );
  return (
    <Keycap
      role="link"
      accessibilityLabel={`Account: ${name}`}
      aria-current={selected || undefined}
      selected={selected}
      square={compact}
      href={href}
      onPress={onPress}
      style={!compact && styles.named}
    >
      {/* Measured even while hidden, so that the bar can tell when there is room for it again. */}
      {compact ? (
        <View style={styles.hidden} aria-hidden pointerEvents="none">
          {label}
        </View>
      ) : (
        label
      )}
      <Avatar name={name} color={avatarColor} image={avatarUrl} />
    </Keycap>
  );
};

/**
 * `hidden` is out of the flow and 400 wide, more than the name's limit of 220, so the square key
 * can't squeeze what is measured.
 */
const styles = StyleSheet.create({
  named: { paddingLeft: 14, paddingRight: 6 },
  name: { maxWidth: 220 },
  hidden: {
    position: "absolute",
    right: 0,
    width: 400,
    flexDirection: "row",
    justifyContent: "flex-end",
    opacity: 0,
    ...web({ visibility: "hidden" }),
  },
});
