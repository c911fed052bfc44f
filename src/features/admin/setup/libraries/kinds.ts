import type { LibraryKind } from "../../../../source/contract/serverSetup";

/** `type` is the server's word for the kind, `name` what such a library is called first. */
export const LIBRARY_KINDS: Readonly<Record<LibraryKind, { type: string; name: string }>> = {
  movies: { type: "movies", name: "Movies" },
  shows: { type: "tvshows", name: "Shows" },
  music: { type: "music", name: "Music" },
  books: { type: "books", name: "Books" },
};

/** The kind's name, with a number where a library has it already. */
export const libraryName = (kind: LibraryKind, taken: readonly string[]) => {
  const { name } = LIBRARY_KINDS[kind];
  const names = new Set(taken.map((one) => one.toLowerCase()));
  if (!names.has(name.toLowerCase())) return name;
  let number = 2;
  while (names.has(`${name} ${number}`.toLowerCase())) number += 1;
  return `${name} ${number}`;
};
