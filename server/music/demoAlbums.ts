/*
 * Turns the albums that buildAlbums makes into the discography's Album shape, once, when the
 * module loads. Each song gets a score worked out from its album's genre and its place in the
 * track list.
 */
import { buildAlbums } from "../../src/demo/music/buildAlbums";
import type { Score } from "./composeSong";
import type { Album } from "./discography";

/**
 * Spread over the plucked default, so a genre without an entry stays plucked and has no drums.
 */
const STYLES: Readonly<Record<string, Pick<Score, "lead" | "drums">>> = {
  Soundtrack: { lead: "bell" },
  Electronic: { lead: "synth", drums: true },
  "R&B": { lead: "synth", drums: true },
  "Hip-Hop": { lead: "bell", drums: true },
};
/**
 * Chosen by place modulo length: place 5 takes the first entry again, at tempo 72 + 85 % 60 = 97.
 */
const CHORDS = ["1 5 6 4", "6 4 1 5", "1 4 2 5", "2 5 1 6", "1 3 4 5"];

/** A piece of its own for each song. */
const scoreOf = (genre: string, place: number): Score => ({
  lead: "plucked",
  ...STYLES[genre],
  tempo: 72 + ((place * 17) % 60),
  key: 45 + ((place * 5) % 12),
  chords: CHORDS[place % CHORDS.length]!,
});

/** The albums of the app's demo, as files on a server. */
export const DEMO_ALBUMS: readonly Album[] = Object.values(buildAlbums((fileName) => fileName)).map(
  ({ id, name, artist, year, genre, tracks }) => ({
    word: id,
    name,
    artist,
    year,
    genres: [genre],
    songs: tracks.map((track, place) => ({
      name: track.name,
      seconds: track.durationSec,
      score: scoreOf(genre, place),
    })),
  }),
);
