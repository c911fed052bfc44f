/*
 * Joins the store of shares with the calls that read their files. Its methods go through `open`,
 * which looks up the share and its password anew each time, so a share that has been removed fails
 * before its files are asked for.
 */
import { parseShareFileKey } from "../names/fileKeys";
import type { NetworkShares } from "../stores/createNetworkShares";
import type { ShareFiles } from "./createShareFiles";
import { ShareError } from "./ShareError";

/** The files of saved shares, by the share's id. */
export const createSavedShares = (networkShares: NetworkShares, files: ShareFiles) => {
  const open = async (id: string) => {
    const share = await networkShares.find(id);
    if (!share) throw new ShareError("E_REMOVED");
    return { share, password: share.guest ? null : await networkShares.password(id) };
  };

  return {
    /** Without a path, the folder that was saved with the share. */
    async listSavedShare(id: string, path?: string) {
      const { share, password } = await open(id);
      // Needs `??`, not `||`: an empty path is the top of the share, and only a missing one means
      // the saved folder.
      const listed = path ?? share.path;
      return { share, path: listed, entries: await files.listShareFolder(share, password, listed) };
    },

    async openSavedShareFile(id: string, path: string) {
      const { share, password } = await open(id);
      const { url } = await files.openShareFile(share, password, path);
      // `close` doesn't wait and drops a failure, so callers needn't handle one.
      return { url, close: () => void files.closeShareFile(url).catch(() => {}) };
    },

    async readSavedShareSubtitle(key: string) {
      const file = parseShareFileKey(key);
      if (!file) throw new ShareError("E_NO_FILE");
      const { share, password } = await open(file.shareId);
      return files.readShareSubtitle(share, password, file.path);
    },
  };
};

export type SavedShares = ReturnType<typeof createSavedShares>;
