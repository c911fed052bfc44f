import { StyleSheet } from "react-native";

const RIM = 18;

/** What cuts off its content, such as a line that scrolls, leaves room for its buttons' glow, rings and growth. */
export const keyRim = StyleSheet.create({
  outside: { margin: -RIM },
  inside: { padding: RIM },
});
