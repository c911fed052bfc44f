export type FolderEntry = {
  name: string;
  /** The platform's address, or on a share the path within it. */
  uri: string;
  isFolder: boolean;
  /** Empty where nobody tells it. */
  mimeType: string;
  sizeBytes: number;
  modifiedMs: number;
};

export type FolderListing = { name: string; entries: FolderEntry[] };
