import { Platform } from "react-native";
import { applePlayerCanPlayAudio, exoPlayerCanPlayAudio } from "./nativeAudioFormats";

/** Whether the system's player takes this media type. */
export const canPlayAudio = (): ((type: string) => boolean) =>
  Platform.OS === "ios" ? applePlayerCanPlayAudio : exoPlayerCanPlayAudio(Number(Platform.Version));
