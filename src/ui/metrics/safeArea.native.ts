/*
 * Takes the insets from react-native-safe-area-context, whose provider must stand above the
 * caller.
 */
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { Insets } from "./insets";

export const useSafeArea = (): Insets => useSafeAreaInsets();
