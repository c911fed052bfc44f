/*
 * Describes the sample server's music as plain data. A song carries a score and a length instead
 * of a sound file; songFile composes the sound from them when it is asked for. Albums group the
 * songs, and playlists refer to songs by title. Between them the albums use each optional field at
 * least once: lyrics with and without times, a second container, artists per song, folders per
 * disc.
 */
import type { Score } from "./composeSong";

/**
 * Name, score and seconds together make the name of the cached sound file. Songs equal in all
 * three share one file, as the two entries of Thaw do, although their containers differ.
 */
export type Song = {
  /**
   * Titles may repeat, even within an album. In the sound file's name, runs of other characters
   * than letters, digits and underscores become a hyphen: Harbour Lights gives Harbour-Lights.
   */
  name: string;
  /**
   * Timed lyrics are spread over seconds - 8, so a song that has them must be longer than 8
   * seconds for its lines to move forward.
   */
  seconds: number;
  /**
   * Its values enter the file name in the order they are written: tempo 84, key 50, chords 1 5 6 4
   * and lead plucked give 84-50-1564-plucked. The same values in another order would make a second
   * file.
   */
  score: Score;
  /** The file that the server holds; some need a conversion before browsers play them. */
  container?: "mp3" | "ape";
  /**
   * One entry per line. An empty string is a line as well and takes its share of the time, so it
   * works as a pause between verses. Where the field is missing, the lyrics route answers not
   * found.
   */
  lyrics?: readonly string[];
  /** Lyrics that don't know when they are sung. */
  plain?: true;
  /** Where the artist isn't the album's. */
  artist?: string;
  /** A folder of its own within the album's. */
  folder?: string;
};

/**
 * A song holds no link back to its album, which is why songId is handed the pair of them.
 */
export type Album = {
  /** A word to name it by, in tests as well. */
  word: string;
  /** Empty for songs that belong to no album. */
  name: string;
  /** Empty where its tags name none: the server then takes those of the songs. */
  artist: string;
  year: number;
  /**
   * A list, since an album may have several: Lantern Street has two, while the demo albums wrap
   * their single genre.
   */
  genres: readonly string[];
  /**
   * The demo albums are built without one.
   */
  overview?: string;
  /**
   * For the demo albums, a song's index here also decides its tempo, key and chords, so moving a
   * track changes how it sounds.
   */
  songs: readonly Song[];
};

/**
 * Order matters beyond the song itself: Kettle Song borrows slice(8, 12), the verse from "The
 * ferry hums" to "kettle on for two". A line put in above that verse would shift the borrowed
 * part.
 */
const HARBOUR = [
  "The harbour lights are counting down",
  "There's rain on every roof in town",
  "I kept your letter, kept it dry",
  "A folded boat, a paper sky",
  "",
  "Low tide, low tide, carry me over",
  "Low tide, low tide, nobody's older",
  "",
  "The ferry hums a borrowed tune",
  "The gulls are arguing with the moon",
  "And if you wake before I do",
  "Then leave the kettle on for two",
  "",
  "Low tide, low tide, carry me over",
  "Low tide, low tide, the night is sober",
];

/**
 * Five lines in a song of 82 seconds get (82 - 8) / 5 = 14.8 seconds each.
 */
const NIGHT_BUS = [
  "Last stop, last light, last coin in the slot",
  "The driver knows the words that I forgot",
  "Window seat, city in reverse",
  "Every green light is another verse",
  "Ride on, ride on",
];

/** What the sample server has to listen to. All of it was written for it. */
export const DISCOGRAPHY: readonly Album[] = [
  {
    word: "low-tide-letters",
    name: "Low Tide Letters",
    artist: "Marrow & Pine",
    year: 2019,
    genres: ["Folk"],
    overview: "Written in a boathouse over one winter, with the door open.",
    songs: [
      {
        name: "Harbour Lights",
        seconds: 96,
        score: { tempo: 84, key: 50, chords: "1 5 6 4", lead: "plucked" },
        lyrics: HARBOUR,
      },
      { name: "Paper Boats", seconds: 78, score: { tempo: 102, key: 55, chords: "1 4 1 5", lead: "plucked" } },
      { name: "The Long Causeway", seconds: 110, score: { tempo: 66, key: 45, chords: "6 4 1 5", lead: "bell" } },
      {
        name: "Kettle Song",
        seconds: 64,
        score: { tempo: 118, key: 57, chords: "1 6 2 5", lead: "plucked", drums: true },
        lyrics: HARBOUR.slice(8, 12),
        plain: true,
      },
    ],
  },
  {
    word: "night-bus-radio",
    name: "Night Bus Radio",
    artist: "Juno Ferrant",
    year: 2023,
    genres: ["Electronic"],
    songs: [
      { name: "Terminus", seconds: 88, score: { tempo: 122, key: 48, chords: "6 4 1 5", lead: "synth", drums: true } },
      {
        name: "Window Seat",
        seconds: 82,
        score: { tempo: 110, key: 52, chords: "1 3 6 4", lead: "synth", drums: true },
        lyrics: NIGHT_BUS,
      },
      {
        name: "Neon Puddles",
        seconds: 92,
        score: { tempo: 96, key: 47, chords: "2 5 1 6", lead: "bell", drums: true },
        container: "ape",
      },
    ],
  },
  {
    word: "postcards",
    name: "Postcards",
    artist: "The Tin Weathervanes",
    year: 2021,
    genres: ["Jazz"],
    overview: "Four greetings, none of them longer than a breath.",
    songs: [
      { name: "From the Pier", seconds: 6, score: { tempo: 120, key: 60, chords: "1 5", lead: "bell" } },
      { name: "From the Station", seconds: 6, score: { tempo: 132, key: 53, chords: "2 5", lead: "plucked" } },
      { name: "From the Roof", seconds: 6, score: { tempo: 144, key: 57, chords: "4 1", lead: "synth" } },
      { name: "From Home", seconds: 6, score: { tempo: 108, key: 48, chords: "5 1", lead: "plucked" } },
    ],
  },
  {
    word: "northlight-score",
    name: "Northlight: Meridian (Original Score)",
    artist: "Ilse Verhoeven",
    year: 2024,
    genres: ["Soundtrack"],
    songs: [
      { name: "First Light", seconds: 90, score: { tempo: 60, key: 43, chords: "1 6 4 5", lead: "bell" } },
      { name: "The Ice Road", seconds: 104, score: { tempo: 72, key: 41, chords: "6 3 4 5", lead: "synth" } },
    ],
  },
  {
    word: "lantern-street",
    name: "Lantern Street: Songs from a Very Small Room with a Very Large Window",
    artist: "Various Artists",
    year: 2022,
    genres: ["Folk", "Jazz"],
    songs: [
      {
        name: "Upstairs Neighbour",
        artist: "The Tin Weathervanes",
        seconds: 70,
        score: { tempo: 126, key: 58, chords: "2 5 1 6", lead: "plucked", drums: true },
      },
      {
        name: "Curtains",
        artist: "Marrow & Pine",
        seconds: 74,
        score: { tempo: 76, key: 52, chords: "4 1 5 6", lead: "bell" },
      },
      {
        name: "Doorbell",
        artist: "Nell Quay",
        seconds: 62,
        score: { tempo: 112, key: 55, chords: "1 2 5 1", lead: "plucked" },
      },
    ],
  },
  {
    word: "two-winters",
    name: "Two Winters",
    artist: "Marrow & Pine",
    year: 2016,
    genres: ["Folk"],
    overview: "Two discs that only their folders tell apart. One song lies there in two formats.",
    songs: [
      {
        name: "First Snow",
        folder: "CD1",
        seconds: 61,
        score: { tempo: 70, key: 50, chords: "1 4 5 1", lead: "bell" },
      },
      { name: "Salt", folder: "CD1", seconds: 66, score: { tempo: 88, key: 52, chords: "6 4 1 5", lead: "plucked" } },
      { name: "Thaw", folder: "CD2", seconds: 63, score: { tempo: 96, key: 48, chords: "1 5 4 5", lead: "plucked" } },
      {
        name: "Thaw",
        folder: "CD2",
        container: "ape",
        seconds: 63,
        score: { tempo: 96, key: 48, chords: "1 5 4 5", lead: "plucked" },
      },
      {
        name: "Open Water",
        folder: "CD2",
        seconds: 68,
        score: { tempo: 104, key: 53, chords: "4 1 5 6", lead: "bell" },
      },
    ],
  },
  {
    word: "ferry-mixtape",
    name: "Ferry Mixtape",
    artist: "",
    year: 2020,
    genres: ["Folk"],
    songs: ["Marrow & Pine", "Juno Ferrant", "Ilse Verhoeven", "The Tin Weathervanes"].map((artist, place) => ({
      name: `Crossing ${place + 1}`,
      artist,
      seconds: 60,
      score: { tempo: 90 + 8 * place, key: 47 + place, chords: "1 5 6 4", lead: "synth" },
    })),
  },
  {
    word: "found-tape",
    name: "",
    artist: "Nell Quay",
    year: 2018,
    genres: ["Folk"],
    songs: [{ name: "Found Tape", seconds: 60, score: { tempo: 80, key: 49, chords: "2 5 1 4", lead: "plucked" } }],
  },
];

/** Playlists that are there from the start. Harbour Lights stands in the first one twice. */
export const PLAYLISTS = [
  {
    word: "rain-on-the-roof",
    name: "Rain on the Roof",
    owner: "Ada",
    isPublic: true,
    songs: ["Harbour Lights", "Curtains", "Harbour Lights", "Neon Puddles"],
  },
  { word: "greetings", name: "Greetings", owner: "Ben", isPublic: true, songs: ["From the Pier", "From Home"] },
];
