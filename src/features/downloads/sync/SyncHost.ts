import type { JellyfinItem } from "../../../jellyfin/items";
import type { KeyValueStorage } from "../../../platform/storage/types";
import type { DownloadItem } from "../../../source/contract/downloads";
import type { OwnDevice } from "./createOwnDevice";

/** What the sync has of this device and its downloads. */
export type SyncHost = {
  device: OwnDevice;
  storage: KeyValueStorage;
  /** Whether this device can download. */
  supported(): Promise<boolean>;
  /** The signed-in user's downloads, with pictures that other devices can show. */
  localItems(): DownloadItem[];
  /** Downloads something here, as the user prefers it. */
  start(titleId: string, episodeId?: string): Promise<void>;
  onLocalChange(listener: () => void): () => void;
  imageOf(item: JellyfinItem): string;
};
