import { View } from "react-native";
import { web } from "../theme/web";
import type { PulseProps } from "./pulseProps";

// In steps too small to be seen: what changes all the time has the screen drawn anew sixty times a second.
const STEPS = "steps(7)";

/** Content that breathes while `active`. */
export const Pulse = ({ ms, active = true, children }: PulseProps) => (
  <View style={active && web({ animation: `velmoriaPulse ${ms / 1000}s ${STEPS} infinite` })}>{children}</View>
);
