import { useRef } from "react";
import type { ScrollView } from "react-native";
import type { PageScroll } from "./focusScroll";

/** Lets a native TV's page follow the focus. In browsers the page does that itself. */
export const usePageScroll = (_on: boolean, _inset: number): PageScroll => ({ ref: useRef<ScrollView>(null) });
