import { View } from "react-native";
import { web } from "../theme/web";
import type { PulseProps } from "./pulseProps";

/** Content that breathes while `active`. */
export const Pulse = ({ ms, active = true, children }: PulseProps) => (
  <View style={active && web({ animation: `velmoriaPulse ${ms / 1000}s ease-in-out infinite` })}>{children}</View>
);
