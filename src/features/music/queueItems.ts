/*
 * Turns songs into entries for the audio queue, with the function that finds a song's address
 * handed in by the caller.
 */
import type { AudioQueueItem } from "../../source/audio/AudioEngine";
import type { MusicOperations, Track } from "../../source/contract/music";

type UrlOf = MusicOperations["getTrackUrl"];

/**
 * Empty parts leave no stray dot in the subtitle: without an album name it is just the artist.
 */
export const trackItem = (track: Track, urlOf: UrlOf): AudioQueueItem => ({
  id: track.id,
  trackId: track.id,
  artistId: track.artistId,
  title: track.name,
  subtitle: [track.artist, track.albumName].filter(Boolean).join(" · "),
  cover: track.cover,
  durationSec: track.durationSec,
  // The address is asked for when the entry is resolved, not when the queue is built, so a long
  // list costs no requests up front.
  resolveUrl: (wish) => urlOf(track.id, wish),
  kind: "track",
  parent: { type: "album", id: track.albumId },
});

export const tracksQueue = (tracks: readonly Track[], urlOf: UrlOf): AudioQueueItem[] =>
  tracks.map((track) => trackItem(track, urlOf));
