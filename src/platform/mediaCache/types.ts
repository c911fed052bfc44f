/** Whole files that the browser keeps, each under a name. */
export type MediaCache = {
  /** How large a kept file is; undefined for one that isn't there. */
  size(name: string): Promise<number | undefined>;
  /** Reads a file whole. `onProgress` hears how much of it has come; the total is 0 where the server doesn't tell it. */
  fetch(url: string, onProgress: (bytes: number, total: number) => void): Promise<Blob>;
  put(name: string, file: Blob): Promise<void>;
  get(name: string): Promise<Blob | undefined>;
  delete(name: string): Promise<void>;
  /** All that is kept, and since when. */
  list(): Promise<{ name: string; keptAt: number }[]>;
};
