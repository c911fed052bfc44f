/*
 * Turns an item's remote trailers into playable ones, dropping unrecognised addresses before the
 * limit is applied.
 */
import type { JellyfinItem } from "../../jellyfin/items";
import type { Trailer } from "../../source/contract/titles";

const MOST = 6;
/**
 * Captures eleven characters after the marker: `watch?v=abcdefghi-1&t=4` gives `abcdefghi-1`.
 */
const VIDEO_ID = /(?:v=|embed\/|youtu\.be\/)([\w-]{11})/;

/** Trailers elsewhere can't be played, and are left out. */
export const youtubeTrailers = (item: Pick<JellyfinItem, "RemoteTrailers"> | null | undefined): Trailer[] =>
  (item?.RemoteTrailers ?? [])
    .flatMap(({ Url = "", Name }) => {
      const video = VIDEO_ID.exec(Url)?.[1];
      return video ? [{ id: `yt:${video}`, name: Name || "Trailer", image: thumbnail(video), durationSec: 0 }] : [];
    })
    .slice(0, MOST);

const thumbnail = (video: string) => `https://i.ytimg.com/vi/${video}/hqdefault.jpg`;
