export type FileRequest = {
  name: string;
  url: string;
  /** So many bytes of the file stay; what comes is written behind them, over whatever else it holds. */
  from: number;
  /** Asks for so many bytes; for all there are when absent. */
  most?: number;
  /** The date of the server's file that the kept bytes came from. Nothing is taken of a later one. */
  modified?: string;
  /** The length of that file, where it is known. Nothing is taken of one with another length. */
  total?: number;
  signal?: AbortSignal;
  /** Hears how much the file holds, a few times a second. */
  onProgress?(bytes: number, reply: FileReply): void;
};

export type FileReply = {
  status: number;
  /** False for a reply that isn't what was asked for. The file stays as it was then. */
  taken: boolean;
  /** A hotel's network or a proxy answered with a page of its own, and called that a success. */
  isPage?: boolean;
  /** The length of the server's whole file; null where the server, or the browser, doesn't tell. */
  total: number | null;
  modified?: string;
};

/** What a file holds after a request, and what the server said. */
export type ReceivedFile = FileReply & { bytes: number };

export type FileChange = { at: number; bytes: Uint8Array };

/** One folder of the app's own on this device, for files of any size. None of them is ever held in memory. */
export type DeviceFiles = {
  kind: "native" | "browser";
  /** How much to ask for at a time when a file is kept so far. */
  portion(from: number): number | undefined;
  /** Stops early when the signal fires or the connection breaks, and keeps what had arrived. */
  receive(request: FileRequest): Promise<ReceivedFile>;
  /** 0 for one that isn't there. */
  size(name: string): Promise<number>;
  /** Where players and pictures find the file; null when it isn't there. */
  address(name: string, type: string): Promise<string | null>;
  readText(name: string): Promise<string>;
  /** The bytes between two offsets: for small parts of large files. */
  readBytes(name: string, from: number, to: number): Promise<Uint8Array>;
  writeText(name: string, text: string): Promise<void>;
  /** Puts bytes into a file, each over what stood at its place, in this order. Absent where nobody needs it. */
  change?(name: string, changes: readonly FileChange[]): Promise<void>;
  /** Of all its files. Absent where the system never clears any by itself. */
  names?(): Promise<string[]>;
  /** Fails for a file that isn't there. */
  remove(name: string): Promise<void>;
  /** In bytes. */
  space(): Promise<{ free: number; total: number }>;
};

/** What the browser says of the space that this site has. Never fails. */
export type SiteStorage = {
  estimate(): Promise<{ quota?: number; usage?: number }>;
  /** Whether the browser keeps the site's files when the device runs out of space. */
  persisted(): Promise<boolean>;
  /** Asks it to; answers whether it agreed. */
  persist(): Promise<boolean>;
  userAgent(): string;
};
