/*
 * Shapes the fetched music lists into what the home shows. The newest albums are parted by genre
 * into albums and soundtracks, while the recent row and the artist radios are both drawn from one
 * list, so that they agree. The remaining lists pass through as they came.
 */
import type { Album, MusicAlbums, MusicHome, RadioMix } from "../../../source/contract/music";

const NEWEST_AS_RECENT = 8;
const MIXES = 4;

/** A radio for each artist who was heard lately, with the cover of the last album met. */
const mixesOf = (recent: readonly Album[]): RadioMix[] => {
  const byArtist = new Map<string, Album>();
  // A Map keeps a key's first place but takes its latest value: albums by A, B, A give the order
  // A, B, with A's second album. Albums without an artist id can seed no radio and drop out.
  for (const album of recent) if (album.artistId) byArtist.set(album.artistId, album);
  return [...byArtist.values()].slice(0, MIXES).map(({ artistId, artist, cover }) => ({
    id: `mix-${artistId}`,
    name: `${artist} Radio`,
    seed: { type: "artist", id: artistId },
    covers: cover ? [cover] : [],
  }));
};

const isSoundtrack = ({ genre }: Album) => /soundtrack/i.test(genre);

export const partAlbums = (albums: readonly Album[]): MusicAlbums => ({
  albums: albums.filter((album) => !isSoundtrack(album)),
  soundtracks: albums.filter(isSoundtrack),
});

type MusicLists = Pick<MusicHome, "playlists" | "artists" | "hasGaps"> & { played: Album[]; newest: Album[] };

export const arrangeMusicHome = ({ played, newest, ...lists }: MusicLists): MusicHome => {
  // With nothing played yet, the first eight of the newest stand in, which also gives the radios
  // something to start from.
  const recent = played.length ? played : newest.slice(0, NEWEST_AS_RECENT);
  return { ...lists, ...partAlbums(newest), recent, mixes: mixesOf(recent) };
};
