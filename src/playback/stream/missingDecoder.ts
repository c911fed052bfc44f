/*
 * Gives a browser user the reason when H.264 can't be shown, judged from the delivery method, the
 * source's codec and the media element's own answer.
 */
import type { JellyfinMediaSource } from "../../jellyfin/items";
import { opensType } from "../../platform/media/decodesType";
import type { PlayingDevice } from "../../platform/media/types";
import type { PlayingAs } from "../../source/contract/playback";
import { videoStreamOf } from "../decision/videoTraits";

const H264 = 'video/mp4; codecs="avc1.42E01E"';
const NO_H264 = "This browser lacks H.264, the format that most films play in. Another browser may have it.";

/** Words for a browser, as some Linux systems have, that can't show what servers convert pictures to. */
export const missingDecoder = (
  device: PlayingDevice,
  source: JellyfinMediaSource,
  method: PlayingAs["method"],
): string | undefined => {
  // An HEVC source counts as H.264 under "transcode" but not under "remux", which keeps its codec.
  const isH264 = method === "transcode" || videoStreamOf(source)?.Codec?.toLowerCase() === "h264";
  // Without canPlayType there is nothing to ask, so no lack is reported.
  const lacksIt = device.kind === "browser" && device.media.canPlayType && !opensType(device.media, H264);
  return isH264 && lacksIt ? NO_H264 : undefined;
};
