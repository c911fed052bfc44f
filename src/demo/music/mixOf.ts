/*
 * Builds a radio of up to 25 songs from an album, an artist or a track. The seed gives a genre and
 * some tracks, from which three lists without common songs are made, and the loop takes from them
 * in turn. Nothing is random, so the same shelf and seed give the same mix.
 */
import type { RadioSeed, Track } from "../../source/contract/music";
import type { SongShelf } from "./createSongShelf";

const LENGTH = 25;
/**
 * Ends the loop when the lists can't yield 25 different songs.
 */
const MOST_PICKS = 200;

const seedOf = (shelf: SongShelf, { type, id }: RadioSeed): { genre: string | undefined; tracks: readonly Track[] } => {
  // An album has both a genre and tracks, so it serves as the seed itself.
  if (type === "album") return shelf.album(id);
  if (type === "artist") {
    const { genres, albumIds } = shelf.artist(id);
    // An artist may have several genres; the first stands for the radio.
    return { genre: genres[0], tracks: albumIds.flatMap((albumId) => shelf.album(albumId).tracks) };
  }
  const track = shelf.track(id);
  return { genre: shelf.album(track.albumId).genre, tracks: [track] };
};

/** Songs of the seed, of its genre and of others in turn. */
export const mixOf = (shelf: SongShelf, seed: RadioSeed): Track[] => {
  const { genre, tracks } = seedOf(shelf, seed);
  const seeds = new Set(tracks.map(({ id }) => id));
  const others = shelf.tracks().filter(({ id }) => !seeds.has(id));
  const isAlike = ({ albumId }: Track) => shelf.album(albumId).genre === genre;
  const pools = [tracks, others.filter(isAlike), others.filter((track) => !isAlike(track))];

  const mix = new Set<Track>();
  for (let pick = 0; pick < MOST_PICKS && mix.size < LENGTH; pick += 1) {
    // Picks 0, 3 and 6 go to the seed's own songs. With 25 of them these are the indexes 3, 24 %
    // 25 = 24 and 45 % 25 = 20.
    const pool = pools[pick % pools.length]!;
    // Steps of seven pass through a list without looking like its order.
    const track = pool[(pick * 7 + 3) % Math.max(pool.length, 1)];
    // An empty list gives undefined and its turn passes; a song that was picked before leaves the
    // set as it is.
    if (track) mix.add(track);
  }
  return [...mix];
};
