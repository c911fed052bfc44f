/*
 * Picks the content type that a receiver is told for a stream: HLS by kind or ending, then WebM,
 * otherwise MP4.
 */
import { HLS_TYPE } from "../../../platform/receivers/castValues";
import type { Playback } from "../../../source/contract/playback";

const endsIn = (address: string, ending: string) => new RegExp(`\\.${ending}(\\?|$)`, "i").test(address);

export const castContentType = (url: string, kind: Playback["kind"]) => {
  if (kind === "hls" || endsIn(url, "m3u8")) return HLS_TYPE;
  return endsIn(url, "webm") ? "video/webm" : "video/mp4";
};
