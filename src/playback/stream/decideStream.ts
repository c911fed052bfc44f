import type { PlayingAs } from "../../source/contract/playback";
import type { PlaybackDecision } from "../decision/PlaybackDecision";

type StreamNeeds = {
  video: PlaybackDecision;
  audioConverted: boolean;
  otherAudio: boolean;
  isCapped: boolean;
  /** Subtitles have to be drawn into the picture. */
  burnsIn: boolean;
  /** An address that the server offers for the whole source. */
  serverUrl?: string;
};

type StreamDecision = {
  /** All but "direct" come as HLS. */
  method: PlayingAs["method"];
  /** The server's own address, where it gives what is needed. */
  streamUrl?: string;
};

export const decideStream = (needs: StreamNeeds): StreamDecision => {
  const { video, audioConverted, otherAudio, isCapped, burnsIn, serverUrl } = needs;
  const encodes = video.needsEncode || isCapped || burnsIn;
  const repackages = video.needsRemux || audioConverted || otherAudio || serverUrl !== undefined;
  if (!encodes && !repackages) return { method: "direct" };
  // It is made for the first audio track and without a cap, and may convert a picture that the device shows as it is.
  const isAsNeeded = !otherAudio && !video.remuxInHls && !isCapped && !burnsIn;
  return { method: encodes ? "transcode" : "remux", ...(isAsNeeded && serverUrl && { streamUrl: serverUrl }) };
};
