import { View } from "react-native";
import type { FocusEntryProps } from "./focusEntryProps";

/** Sends a native TV's focus to one control of the container; in pages it is a plain container. */
export const FocusEntry = ({ target: _target, ...view }: FocusEntryProps) => <View {...view} />;
