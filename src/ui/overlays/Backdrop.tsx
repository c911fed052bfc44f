import { useState } from "react";
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { Tap } from "../press/Tap";
import { fill } from "../theme/fill";
import { web } from "../theme/web";

type BackdropProps = {
  label: string;
  onPress: () => void;
  /** The press that opened a layer must not close it, so those of its first moments don't count. */
  ignoreMs?: number;
  style?: StyleProp<ViewStyle>;
};

/** What lies behind an open layer; a press on it closes the layer. */
export const Backdrop = ({ label, onPress, ignoreMs = 400, style }: BackdropProps) => {
  const [openedAt] = useState(Date.now);
  const press = () => {
    if (Date.now() - openedAt > ignoreMs) onPress();
  };
  return <Tap role="button" accessibilityLabel={label} tabIndex={-1} onPress={press} style={[styles.fill, style]} />;
};

const styles = StyleSheet.create({
  fill: { ...fill, ...web({ cursor: "default" }) },
});
