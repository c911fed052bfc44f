import type { RefObject } from "react";
import type { ScrollView } from "react-native";

/** Only pages are scrolled by a wheel. */
export const useWheelOverBars = (_scroller: RefObject<ScrollView | null>) => {};
