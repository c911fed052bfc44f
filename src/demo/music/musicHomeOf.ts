/*
 * Puts together the music home screen from the shelf and the playlists handed in. Without a
 * showcase, soundtracks are split from the other albums by genre, and the recent albums and mixes
 * are a fixed choice by id. With one, its albums stay in a single list and it names its own recent
 * albums and mixes.
 */
import type { Album, MusicHome, Playlist, RadioMix } from "../../source/contract/music";
import type { DemoShowcase } from "../frame/DemoShowcase";
import type { SongShelf } from "./createSongShelf";

/**
 * These ids have to be on the shelf, because shelf.album throws for one that isn't.
 */
const RECENT = ["glow-ost", "orb", "softsignal", "driftway"];

const isSoundtrack = ({ genre }: Album) => genre === "Soundtrack";

const mixesOf = ({ album }: SongShelf): RadioMix[] => {
  // This takes album ids and gives one cover for each, unlike the shared function of the same
  // name, which takes tracks and drops repeats.
  const coversOf = (...ids: string[]) => ids.map((id) => album(id).cover);
  // The id names an album, but the radio is seeded with that album's artist.
  const radioOf = (id: string, covers: string[]): RadioMix => {
    const { artist, artistId } = album(id);
    return { id: `mix-${id}`, name: `${artist} Radio`, seed: { type: "artist", id: artistId }, covers };
  };
  return [
    radioOf("orb", coversOf("orb", "driftway", "velvet")),
    radioOf("glow-ost", coversOf("glow-ost", "longhorizons-ost", "embers-ost")),
    {
      id: "mix-softsignal",
      name: `${album("softsignal").name} Mix`,
      seed: { type: "album", id: "softsignal" },
      covers: coversOf("softsignal", "farorbit", "porches"),
    },
  ];
};

export const musicHomeOf = (shelf: SongShelf, playlists: Playlist[], showcase: DemoShowcase | undefined): MusicHome => {
  const albums = Object.values(shelf.albums);
  const shared = { playlists, artists: Object.values(shelf.artists) };
  // This returns before the fixed ids are looked up, since a showcase's albums needn't include
  // them.
  if (showcase)
    return {
      ...shared,
      recent: showcase.music?.recent.map(shelf.album) ?? [],
      albums,
      soundtracks: [],
      mixes: showcase.music?.mixes(shelf.albums) ?? [],
    };
  return {
    ...shared,
    recent: RECENT.map(shelf.album),
    albums: albums.filter((album) => !isSoundtrack(album)),
    soundtracks: albums.filter(isSoundtrack),
    mixes: mixesOf(shelf),
  };
};
