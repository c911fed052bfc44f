/*
 * Words the short lines, chips and readouts that describe albums, artists and playlists. Unknown
 * values arrive as empty texts or zeros and are filtered out before anything is joined or shown.
 */
import { counted } from "../../lib/counted";
import type { Album, Playlist, Track } from "../../source/contract/music";

/** What the server doesn't know leaves no gap. */
const joined = (...parts: (string | number | false | undefined)[]) => parts.filter(Boolean).join(" · ");

/**
 * A year of 0 means unknown and disappears: "Marrow" and 2019 give "Marrow · 2019", without the
 * year just "Marrow".
 */
export const albumLine = ({ artist, year, tracks }: Album, withTracks = false) =>
  joined(artist, year, withTracks && tracks.length > 0 && counted(tracks.length, "track"));

/** The server's playlists don't tell their owner. */
export const playlistLine = ({ kind, owner, trackIds, songCount = trackIds.length }: Playlist) =>
  joined(kind === "user" && owner && `By ${owner}`, counted(songCount, "song"));

/**
 * Sums first and rounds once: two songs of 40 seconds make 80, thus 1 minute. Under 30 seconds it
 * comes to 0, which albumReadouts shows as "0M" and playlistChips leaves out.
 */
const minutes = (tracks: readonly Track[]) =>
  Math.round(tracks.reduce((sum, { durationSec }) => sum + durationSec, 0) / 60);

export const albumChips = ({ artist, year, genre }: Album) =>
  [artist.toUpperCase(), year ? String(year) : "", genre.toUpperCase()].filter(Boolean);

export const albumReadouts = (tracks: readonly Track[]) => [
  { label: "TRACKS", value: tracks.length },
  { label: "LENGTH", value: `${minutes(tracks)}M` },
];

export const artistChips = (genres: readonly string[], albums: number) => [
  ...genres.map((genre) => genre.toUpperCase()),
  counted(albums, "album").toUpperCase(),
];

export const playlistChips = ({ owner, trackIds }: Playlist, tracks: readonly Track[]) =>
  [
    owner && `BY ${owner.toUpperCase()}`,
    counted(trackIds.length, "song").toUpperCase(),
    minutes(tracks) ? `${minutes(tracks)} MIN` : "",
  ].filter(Boolean);
