/*
 * Makes the same ten placeholder lines for a song, with its name and artist filled in and evenly
 * spaced start times, or null for soundtracks.
 */
import type { Lyrics, Track } from "../../source/contract/music";

const FIRST_SEC = 2;
const LINE_SEC = 4.5;

/** Lines that tell what lyrics do. Soundtracks have none. */
export const buildLyrics = ({ name, artist }: Track, genre: string): Lyrics | null => {
  if (genre === "Soundtrack") return null;
  const lines = [
    "♪",
    "Synced lyrics from your server scroll here",
    "line by line, in time with the music",
    "Jellyfin reads .lrc files next to each song",
    "or embedded lyrics in the audio file",
    "♪",
    `This is “${name}”`,
    `by ${artist}`,
    "Tap any line to jump to it",
    "♪",
  ];
  // Starts don't depend on the song's length: the first line comes at 2 seconds, the third at 11
  // and the tenth at 42.5.
  return {
    synced: true,
    source: "DEMO PLACEHOLDER · REAL LYRICS COME FROM .LRC / EMBEDDED TAGS",
    lines: lines.map((text, place) => ({ text, start: FIRST_SEC + place * LINE_SEC })),
  };
};
