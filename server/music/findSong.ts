/*
 * Leads from a library item back to the Song behind it, through an index of ids over the albums'
 * songs and the recording's parts.
 */
import { RECORDING } from "../books/shelf";
import { createMemory } from "../createMemory";
import { recordingId } from "../library/books";
import type { LibraryItem } from "../library/Library";
import { albumsOf, songId } from "../library/music";
import { notFound } from "../request/failures";
import type { State } from "../state";
import type { Song } from "./discography";

/**
 * The recording's parts come last, so they would win if an id occurred twice.
 */
const songsOf = createMemory(
  ({ scene }) =>
    new Map<string, Song>([
      ...albumsOf(scene.library).flatMap((album) => album.songs.map((song) => [songId(album, song), song] as const)),
      ...RECORDING.discs.flat().map((part) => [recordingId(part.name), part] as const),
    ]),
);

export const findSong = (state: State, { Id }: LibraryItem): Song => {
  const song = songsOf(state).get(Id);
  // Items that are in neither group end here, so callers get a Song or an exception.
  if (!song) throw notFound();
  return song;
};
