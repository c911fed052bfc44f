import { NativeModules } from "react-native";

/** Whether the device shows the time in 24 hours; undefined where only the language tells. */
export const uses24Hours = async (): Promise<boolean | undefined> => NativeModules.VelmoriaTimeFormat?.is24Hour();
