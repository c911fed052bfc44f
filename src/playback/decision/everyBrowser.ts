import type { PlayingDevice } from "../../platform/media/types";

/** The device as one that plays only what every browser does: for streams that are made while they play. */
export const everyBrowser = (device: PlayingDevice): PlayingDevice => {
  if (device.kind === "native") return device;
  return { kind: "browser", media: {}, distrustsAudio: device.kind === "browser" && device.distrustsAudio };
};
