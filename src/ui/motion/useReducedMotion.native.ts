import { systemSwitch } from "../metrics/systemSwitch.native";

/** Whether the system asks for less motion. */
export const useReducedMotion = systemSwitch("reduceMotionChanged", "isReduceMotionEnabled");
