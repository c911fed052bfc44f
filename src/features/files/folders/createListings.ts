/*
 * Builds the rows of a folder from three sources: a picked folder, the platform's index and a
 * saved share. Each loader fetches its entries together with the known positions, makes rows of
 * them and passes the result through one shared step. That step hands the videos to `items`, so a
 * listing must go through it before one of its videos is played by key.
 */
import type { DeviceFiles } from "../device/createDeviceFiles";
import { FolderUnavailableError } from "../device/FolderUnavailableError";
import type { DeviceVideo } from "../device/groupDeviceVideos";
import type { LocalFileItem } from "../LocalFileItem";
import { safKey, smbKey } from "../names/fileKeys";
import { tidyFileName } from "../names/fileNames";
import type { LocalItems } from "../playing/createLocalItems";
import type { SavedShares } from "../shares/createSavedShares";
import { shareLabel } from "../shares/NetworkShare";
import type { createLocalFolders } from "../stores/createLocalFolders";
import type { LocalPositions } from "../stores/createLocalPositions";
import { type ListRow, listRows, videoRow } from "./listRows";

/** A folder as its screen shows it. */
export type Listing = { name: string; drive?: string; rows: ListRow[] };

type ListingNeeds = {
  device: Pick<DeviceFiles, "listFolder" | "listDeviceVideos">;
  folders: Pick<ReturnType<typeof createLocalFolders>, "find">;
  shares: Pick<SavedShares, "listSavedShare">;
  positions: Pick<LocalPositions, "all">;
  items: Pick<LocalItems, "rememberListed">;
};

/**
 * An unknown length, or one of 0, leaves the member out.
 */
const toItem = ({ key, name, uri, sizeBytes, durationSec, subtitles = [] }: DeviceVideo, folder: string) => {
  const item: LocalFileItem = { key, name: tidyFileName(name), folder, uri, sizeBytes, subtitles };
  return durationSec ? { ...item, durationSec } : item;
};

/** Lists folders, and remembers their videos for the player. */
export const createListings = ({ device, folders, shares, positions, items }: ListingNeeds) => {
  // Rows without an item, such as folders, add nothing: their default is an empty list, which
  // flatMap drops.
  const listed = (listing: Listing) => {
    items.rememberListed(listing.rows.flatMap(({ item = [] }) => item));
    return listing;
  };

  return {
    /** A folder that the user picked, or with `path` one within it. */
    async loadFolder(place: string, path?: string) {
      // Looked up even when `path` has an address of its own, so a place that was removed doesn't
      // open by an old route.
      const folder = await folders.find(place);
      if (!folder) throw new FolderUnavailableError();
      const [found, known] = await Promise.all([device.listFolder(path ?? folder.uri), positions.all()]);
      // The name told by the platform goes first; the saved one serves where that is empty.
      const name = found.name || folder.name;
      const rows = listRows(found.entries, name, known, ({ uri }) => ({ key: safKey(uri), uri, subtitleUri: uri }));
      return listed({ name, rows });
    },

    /** A folder of the platform's index, which may have gone with its drive. */
    async loadDeviceFolder(key: string) {
      // The index is listed anew for each folder, since a drive may have come or gone in the
      // meantime.
      const [drives, known] = await Promise.all([device.listDeviceVideos(), positions.all()]);
      for (const drive of drives) {
        // The drive's key isn't needed here, because a folder's key already contains its volume or
        // bucket.
        const folder = drive.folders.find((one) => one.key === key);
        if (!folder) continue;
        const rows = folder.videos.map((video) => videoRow(toItem(video, folder.label), known));
        return listed({ name: folder.label, drive: drive.label, rows });
      }
      // Reached when no drive has the folder, be it moved, emptied of videos or taken out with its
      // drive.
      throw new FolderUnavailableError();
    },

    async loadShareFolder(shareId: string, path?: string) {
      const [found, known] = await Promise.all([shares.listSavedShare(shareId, path), positions.all()]);
      // "Films/Old" gives "Old". The top of a share has an empty path, which leaves an empty name
      // and so brings in the share's label.
      const name = found.path.split("/").at(-1) || shareLabel(found.share);
      const rows = listRows(found.entries, name, known, ({ uri }) => {
        // A path is unique only within its share, so the key joins it with the share's id.
        // Subtitles use such a key as their address for the same reason.
        const key = smbKey(shareId, uri);
        return { key, uri: "", share: { id: shareId, path: uri }, subtitleUri: key };
      });
      return listed({ name, rows });
    },
  };
};
