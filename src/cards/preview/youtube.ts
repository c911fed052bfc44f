import { EMBED_ORIGIN } from "../../lib/outsideLinks";
import type { Trailer } from "../../source/contract/titles";

const EMBED_HOSTS = [EMBED_ORIGIN, "https://i.ytimg.com", "https://www.google.com"];

const VIDEO_ID = /^[\w-]{11}$/;

/** The video service's own id of a trailer. */
export const trailerId = ({ id }: Pick<Trailer, "id">) => {
  const video = id.replace(/^yt:/, "");
  return video !== id || VIDEO_ID.test(id) ? video : undefined;
};

/** The service's player without its controls, muted and past the first seconds of logos. */
export const embedAddress = (video: string, pageOrigin: string) => {
  const settings =
    "autoplay=1&mute=1&controls=0&disablekb=1&fs=0&iv_load_policy=3&modestbranding=1&playsinline=1&rel=0&start=4" +
    "&cc_load_policy=0&enablejsapi=1";
  return `${EMBED_ORIGIN}/embed/${encodeURIComponent(video)}?${settings}&origin=${encodeURIComponent(pageOrigin)}`;
};

let preconnected = false;

/** Opens connections that the embed is about to need. */
export const preconnectYouTube = () => {
  if (preconnected || typeof document === "undefined") return;
  preconnected = true;
  for (const host of EMBED_HOSTS) {
    const link = document.createElement("link");
    link.rel = "preconnect";
    link.href = host;
    link.crossOrigin = "anonymous";
    document.head.append(link);
  }
};
