import type { JellyfinMediaSource } from "../../jellyfin/items";

/** The HLS address that the server itself offers for a source. `segments` names the container that a player needs. */
export const serverStreamUrl = (
  { TranscodingUrl = "", TranscodingSubProtocol }: JellyfinMediaSource,
  segments: string | undefined,
): string | undefined => {
  const url = TranscodingUrl.trim();
  const isHls = TranscodingSubProtocol === "hls" || /\.m3u8/i.test(url);
  if (!url || !isHls) return undefined;
  return segments ? withSegmentContainer(url, segments) : url;
};

const withSegmentContainer = (url: string, container: string) => {
  const named = /([?&]SegmentContainer=)[^&]*/i;
  if (named.test(url)) return url.replace(named, `$1${container}`);
  return `${url}${url.includes("?") ? "&" : "?"}SegmentContainer=${container}`;
};
