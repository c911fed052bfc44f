import { Platform } from "react-native";
import type { PlayingDevice } from "./types";

/** Apple's player takes few containers, unlike the one on Android. */
const IOS: PlayingDevice = {
  kind: "formats",
  unasked: true,
  formats: { mp4: true, mkv: false, ts: false, h264: true, hevc: true, hevcMain10: true, ac3: true, eac3: true },
};

export const playingDevice = (): PlayingDevice => (Platform.OS === "ios" ? IOS : { kind: "native" });
