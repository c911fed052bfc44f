export type SavedKind = "album" | "playlist" | "book";

/** An album, a playlist or a book that the device keeps. */
export type SavedMediaEntry = {
  kind: SavedKind;
  id: string;
  name: string;
  bytes: number;
  savedAt: number;
};

export type SavedMediaOperations = {
  savedOffline(): readonly SavedMediaEntry[];
  /** Whether this device can keep any. */
  canSaveOffline(): boolean;
  /** `onProgress` hears the share that is done, from 0 to 1. */
  saveOffline(kind: SavedKind, id: string, onProgress?: (share: number) => void): Promise<void>;
  removeOffline(kind: SavedKind, id: string): Promise<void>;
};

declare module "./Source" {
  interface Source extends SavedMediaOperations {}
}
