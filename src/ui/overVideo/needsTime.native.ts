import { systemSwitch } from "../metrics/systemSwitch.native";

/** Whether somebody goes from one control to the next by keys. A remote has nothing else, and needs no more time. */
export const usesKeys = () => false;

/** Whether somebody hears what is on screen. */
export const useScreenReader = systemSwitch("screenReaderChanged", "isScreenReaderEnabled");
