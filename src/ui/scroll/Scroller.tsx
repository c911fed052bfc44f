import type { Ref } from "react";
import { ScrollView, type ScrollViewProps } from "react-native";

/** Takes presses while a phone's keyboard is open. React Native's own would only close the keyboard at the first. */
export const Scroller = (view: ScrollViewProps & { ref?: Ref<ScrollView> }) => (
  <ScrollView keyboardShouldPersistTaps="handled" {...view} />
);
