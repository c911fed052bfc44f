import type { RefObject } from "react";
import type { ScrollView } from "react-native";

/** Keys that scroll a page are a browser's. */
export const useScrollKeys = (_scroller: RefObject<ScrollView | null>) => {};
