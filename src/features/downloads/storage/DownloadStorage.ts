export type TransferRequest = {
  url: string;
  fileKey: string;
  /** The bytes that earlier runs have brought; 0 starts anew. */
  resumeFrom: number;
  /** The length and the date that the server told of the file when it began. */
  totalBytes?: number;
  modified?: string;
  /** Asks for the file in parts. What is made while it is sent has none. */
  inParts?: boolean;
  signal: AbortSignal;
  onProgress(bytes: number, totalBytes: number | null, modified: string | undefined): void;
};

/** Where the files of downloads lie. Only `download` and `writeText` fail. */
export type DownloadStorage = {
  kind: "native" | "browser" | "none";
  supported: boolean;
  /** Why there is no place for downloads, in words for people. */
  reason?: string;
  /** Answers how many bytes the whole file has. */
  download(request: TransferRequest): Promise<number>;
  size(key: string): Promise<number>;
  /** When the last piece of a converted film begins, in seconds; null where the file doesn't tell. */
  lastFragmentStart(key: string): Promise<number | null>;
  /** Makes a converted film quick to open, where the device lets it be changed. Answers how many bytes it has now. */
  index(key: string): Promise<number>;
  getPlaybackUrl(key: string, mimeType: string): Promise<string | null>;
  writeText(key: string, text: string): Promise<void>;
  readText(key: string): Promise<string | null>;
  /** Answers whether the file is there now. */
  saveUrl(key: string, url: string, signal?: AbortSignal): Promise<boolean>;
  remove(key: string): Promise<void>;
  /** Removes the films and subtitles that aren't among these. */
  removeUnlisted(keys: readonly string[]): Promise<void>;
  estimate(): Promise<{ usage: number | null; quota: number | null }>;
  requestPersistence(): Promise<boolean>;
};
