import type { NowPlaying } from "./types";

/** What the system shows of the page's music beside its own keys: on a lock screen, in a menu, on a watch. */
export const showNowPlaying = (song: NowPlaying | undefined, playing: boolean) => {
  const session = typeof navigator === "undefined" ? undefined : navigator.mediaSession;
  if (!session) return;
  if (typeof MediaMetadata !== "undefined") {
    session.metadata = song
      ? new MediaMetadata({
          title: song.title,
          artist: song.artist,
          artwork: song.cover ? [{ src: new URL(song.cover, location.href).href }] : [],
        })
      : null;
  }
  session.playbackState = song ? (playing ? "playing" : "paused") : "none";
};

/** Where the song stands. Of one that is converted the browser knows neither its length nor where it began. */
export const showPosition = (position: number, duration: number) => {
  const session = typeof navigator === "undefined" ? undefined : navigator.mediaSession;
  session?.setPositionState?.(duration > 0 ? { duration, position: Math.min(position, duration) } : undefined);
};
