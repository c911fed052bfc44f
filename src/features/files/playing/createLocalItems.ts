import type { DeviceFiles } from "../device/createDeviceFiles";
import type { LocalFileItem } from "../LocalFileItem";
import { APP_FILE_KEY, parseShareFileKey } from "../names/fileKeys";
import type { SavedShares } from "../shares/createSavedShares";

type OpenedItem = { item: LocalFileItem; close(): void };

/** The files that were listed since the app started, which is how the player finds them by their keys. */
export const createLocalItems = (
  device: Pick<DeviceFiles, "describeAppFile" | "readSubtitle">,
  savedShares: Pick<SavedShares, "openSavedShareFile" | "readSavedShareSubtitle">,
) => {
  const listed = new Map<string, LocalFileItem>();

  return {
    rememberListed(items: readonly LocalFileItem[]) {
      for (const item of items) listed.set(item.key, item);
    },

    async findLocalItem(key: string): Promise<LocalFileItem | null> {
      const known = listed.get(key);
      if (known || !key.startsWith(APP_FILE_KEY)) return known ?? null;
      return device.describeAppFile(key.slice(APP_FILE_KEY.length));
    },

    /** `close` is to be called when nobody plays it any more. */
    async openLocalItem(item: LocalFileItem): Promise<OpenedItem> {
      if (!item.share) return { item, close: () => {} };
      const { url, close } = await savedShares.openSavedShareFile(item.share.id, item.share.path);
      return { item: { ...item, uri: url }, close };
    },

    readSubtitleFile: (uri: string) =>
      parseShareFileKey(uri) ? savedShares.readSavedShareSubtitle(uri) : device.readSubtitle(uri),
  };
};

export type LocalItems = ReturnType<typeof createLocalItems>;
