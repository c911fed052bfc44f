import { SafeAreaProvider } from "react-native-safe-area-context";
import { AppRoot } from "./AppRoot";

/** What a phone or TV starts. */
export const NativeRoot = () => (
  <SafeAreaProvider>
    <AppRoot />
  </SafeAreaProvider>
);
