import { NativeAudioElement } from "./NativeAudioElement";
import type { AudioElement } from "./types";

export const createAudioElement = (): AudioElement | undefined => new NativeAudioElement();
