import { Platform } from "react-native";
import { inBackground } from "../inBackground";
import { NativeAudioElement } from "./NativeAudioElement";
import type { AudioElement } from "./types";

/** Apple's phones go on with timers and views while they are locked. */
const restsNow = () => Platform.OS === "android" && inBackground();

export const createAudioElement = (): AudioElement | undefined => new NativeAudioElement(restsNow);
