import { AppState } from "react-native";

/** Whether nobody looks at a phone's app. */
export const inBackground = () => AppState.currentState === "background";
