import { View } from "react-native";
import type { FocusTrapProps } from "./focusTrapProps";

/** Keeps a native TV's focus inside; pages keep it inside open layers by themselves. */
export const FocusTrap = ({ ways: _ways, ...view }: FocusTrapProps) => <View {...view} />;
