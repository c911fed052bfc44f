/*
 * Turns a trailer id that begins with "yt:" into a playback for the embedded player page, and
 * takes only the poster from the title.
 */
import { EMBED_ORIGIN } from "../../lib/outsideLinks";
import type { Playback } from "../../source/contract/playback";
import type { Title } from "../../source/contract/titles";

const VIDEO_ID = "yt:";
const EMBED_OPTIONS = "autoplay=1&rel=0&modestbranding=1&playsinline=1";

/** None for a trailer that isn't at the video service. */
export const trailerPlayback = (trailerId: string | undefined, title: Title | undefined): Playback | undefined => {
  if (!trailerId?.startsWith(VIDEO_ID)) return undefined;
  // Encoding keeps a slash or a question mark in the id from changing the path or the options
  // after it.
  const video = encodeURIComponent(trailerId.slice(VIDEO_ID.length));
  return {
    url: `${EMBED_ORIGIN}/embed/${video}?${EMBED_OPTIONS}`,
    kind: "youtube",
    poster: title?.backdrop ?? "",
    label: "TRAILER · YOUTUBE",
    subtitles: [],
    audioTracks: [],
  };
};
