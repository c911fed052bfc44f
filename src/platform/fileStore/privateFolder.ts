import { tryAgain } from "../../lib/tryAgain";

export type Folder = FileSystemDirectoryHandle;

const NAME = "velmoria-downloads";

export const openFolder = async (): Promise<Folder> => {
  const root = await navigator.storage.getDirectory();
  return root.getDirectoryHandle(NAME, { create: true });
};

/** A file is closed to everybody else while it is written. */
export const whileBusy = <Result>(task: () => Promise<Result>): Promise<Result> =>
  tryAgain(task, {
    pausesMs: Array(40).fill(50),
    mayPass: (error) => (error as Error).name === "NoModificationAllowedError",
  });
