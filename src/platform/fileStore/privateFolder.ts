import { pause } from "../../lib/pause";

export type Folder = FileSystemDirectoryHandle;

const NAME = "velmoria-downloads";
const PATIENCE_MS = 2000;
const PAUSE_MS = 50;

export const openFolder = async (): Promise<Folder> => {
  const root = await navigator.storage.getDirectory();
  return root.getDirectoryHandle(NAME, { create: true });
};

/** A file is closed to everybody else while it is written. */
export const whileBusy = async <Result>(task: () => Promise<Result>): Promise<Result> => {
  const end = Date.now() + PATIENCE_MS;
  for (;;) {
    try {
      return await task();
    } catch (error) {
      if ((error as Error).name !== "NoModificationAllowedError" || Date.now() > end) throw error;
      await pause(PAUSE_MS);
    }
  }
};
