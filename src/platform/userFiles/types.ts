/** Puts files where the user keeps them. */
export type FileSaver = {
  /** Fetches a file from its address. Without a name the server's own is taken. */
  save(url: string, name?: string): void;
  saveBytes(bytes: Uint8Array, name: string): void;
};

type PickedFile = { name: string; bytes: Uint8Array };

/** Asks the user for a file. Nothing happens when they choose none. */
export type PickFile = (accept: string, onPicked: (file: Promise<PickedFile>) => void) => void;
