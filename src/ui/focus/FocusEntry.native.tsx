import { TVFocusGuideView, View } from "react-native";
import { nativeTV } from "../metrics/platform";
import type { FocusEntryProps } from "./focusEntryProps";

/** Sends a native TV's focus to one control of the container; elsewhere it is a plain container. */
export const FocusEntry = ({ target, ...view }: FocusEntryProps) =>
  nativeTV() ? <TVFocusGuideView {...view} destinations={target ? [target as never] : []} /> : <View {...view} />;
