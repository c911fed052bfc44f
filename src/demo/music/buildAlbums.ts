import type { Album } from "../../source/contract/music";
import type { Art } from "../frame/Art";
import { type DemoAlbum, DISCOGRAPHY } from "./discography";

/** "Various Artists" gives "various-artists". */
const slug = (text: string) =>
  text
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, "-")
    .replace(/^-|-$/g, "");

const SHORTEST_SEC = 150;

const toAlbum = ({ songs, isFavorite = false, ...facts }: DemoAlbum, art: Art): Album => {
  const artistId = slug(facts.artist);
  const cover = art(`album-${facts.id}.jpg`);
  // Lengths and hearts that look chosen, and are the same each time.
  const spread = facts.id.length;
  return {
    ...facts,
    artistId,
    cover,
    favorite: isFavorite,
    tracks: songs.map((name, place) => ({
      id: `${facts.id}-t${place + 1}`,
      albumId: facts.id,
      albumName: facts.name,
      artistId,
      number: place + 1,
      name,
      artist: facts.artist,
      cover,
      favorite: (place + spread) % 4 === 0,
      durationSec: SHORTEST_SEC + ((place * 53 + spread * 17) % 190),
    })),
  };
};

/** The built-in albums by id, with their songs. */
export const buildAlbums = (art: Art): Record<string, Album> =>
  Object.fromEntries(DISCOGRAPHY.map((album) => [album.id, toAlbum(album, art)]));
