/** The one player of the running app. */
import { createAudioStore } from "./createAudioStore";

export const audio = createAudioStore();
