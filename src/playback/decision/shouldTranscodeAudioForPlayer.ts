import type { DeviceFormats, PlayingDevice } from "../../platform/media/types";

const PLAYED_EVERYWHERE = ["aac", "mp3", "opus", "vorbis"];

/** Whether the server has to convert the audio. A source without any has no codec. */
export const shouldTranscodeAudioForPlayer = (codec: string | undefined, device: PlayingDevice): boolean => {
  if (device.kind === "native") return false;
  if (device.kind === "browser" && device.distrustsAudio) return true;
  const name = (codec ?? "").trim().toLowerCase();
  if (!name) return false;
  return !(device.kind === "formats" ? decodesAudio(name, device.formats) : PLAYED_EVERYWHERE.includes(name));
};

const decodesAudio = (codec: string, { ac3, eac3 }: DeviceFormats) =>
  PLAYED_EVERYWHERE.includes(codec) || (codec === "ac3" && ac3) || (codec === "eac3" && eac3);
