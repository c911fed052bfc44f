import { StyleSheet } from "react-native";
import { SafeAreaProvider } from "react-native-safe-area-context";
import { colors } from "../ui/theme/tokens";
import { AppRoot } from "./AppRoot";

/** What a phone or TV starts. It has its colour at once: the rest is drawn when the device has told its safe area. */
export const NativeRoot = () => (
  <SafeAreaProvider style={styles.root}>
    <AppRoot />
  </SafeAreaProvider>
);

const styles = StyleSheet.create({ root: { backgroundColor: colors.bg } });
