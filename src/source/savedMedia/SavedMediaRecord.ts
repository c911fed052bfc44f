import type { SavedKind, SavedMediaEntry } from "../contract/savedMedia";

type SavedFile = { kind: "track" | "art" | "book"; id: string };

/** `url` answers nothing for what has no file. */
export type FileSource = SavedFile & { url: () => Promise<string | undefined> | string | undefined };

/** What is kept of an album, a playlist or a book. */
export type SavedMediaRecord<Data = unknown> = SavedMediaEntry & {
  /** Server and user in one key. */
  owner: string;
  data: Data;
  /** Pictures that couldn't be had are missing. */
  files: readonly SavedFile[];
};

export type MediaToSave = { name: string; data: unknown; files: readonly FileSource[] };

/** How each kind is read from the server to be saved. Every feature brings its own. */
export type SavedKinds = { readonly [Kind in SavedKind]?: (id: string) => Promise<MediaToSave> };
