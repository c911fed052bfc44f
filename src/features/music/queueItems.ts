import type { AudioQueueItem } from "../../navigation/audio/AudioEngine";
import type { Album, Track } from "../../source/contract/music";

type UrlOf = (trackId: string) => Promise<string>;

export const trackItem = (track: Track, resolveUrl: () => Promise<string>): AudioQueueItem => ({
  id: track.id,
  trackId: track.id,
  artistId: track.artistId,
  title: track.name,
  subtitle: [track.artist, track.albumName].filter(Boolean).join(" · "),
  cover: track.cover,
  durationSec: track.durationSec,
  resolveUrl,
  kind: "track",
  parent: { type: "album", id: track.albumId },
});

export const tracksQueue = (tracks: readonly Track[], urlOf: UrlOf): AudioQueueItem[] =>
  tracks.map((track) => trackItem(track, () => urlOf(track.id)));

export const albumQueue = ({ tracks }: Album, urlOf: UrlOf): AudioQueueItem[] => tracksQueue(tracks, urlOf);
