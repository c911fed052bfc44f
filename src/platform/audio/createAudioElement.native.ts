import { AppState, Platform } from "react-native";
import { NativeAudioElement } from "./NativeAudioElement";
import type { AudioElement } from "./types";

/** Apple's phones go on with timers and views while they are locked. */
const restsNow = () => Platform.OS === "android" && AppState.currentState === "background";

export const createAudioElement = (): AudioElement | undefined => new NativeAudioElement(restsNow);
