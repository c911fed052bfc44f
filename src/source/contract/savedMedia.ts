/** An album, a playlist or a book that the device keeps. */
export type SavedMediaEntry = {
  kind: "album" | "playlist" | "book";
  id: string;
  name: string;
  bytes: number;
  savedAt: number;
};

export type SavedMediaOperations = {
  savedOffline(): readonly SavedMediaEntry[];
  removeOffline(kind: SavedMediaEntry["kind"], id: string): Promise<void>;
};

declare module "./Source" {
  // Only where something can be saved.
  interface Source extends Partial<SavedMediaOperations> {}
}
