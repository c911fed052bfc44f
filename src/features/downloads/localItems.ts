import type { ImageUrls } from "../../jellyfin/images";
import type { JellyfinItem } from "../../jellyfin/items";
import type { OwnDownloads } from "./ownDownloads";
import { toItem } from "./toItem";

const IMAGE_WIDTH = 400;

/** The server's picture of an item, which every device of the user can show. */
export const createItemImage =
  (imageUrls: Pick<ImageUrls, "buildPrimaryImageUrl">) =>
  (serverUrl: string, item: Pick<JellyfinItem, "Id" | "ImageTags">) =>
    imageUrls.buildPrimaryImageUrl(serverUrl, item, IMAGE_WIDTH);

/** The signed-in user's downloads, newest first, each beside its record. */
export const createLocalItems = (own: OwnDownloads, imageOf: ReturnType<typeof createItemImage>) => () =>
  [...own.records()]
    .sort((one, other) => other.createdAt - one.createdAt)
    .map((record) => ({ record, item: toItem(record, imageOf(record.serverUrl, { Id: record.itemId })) }));

export type LocalItems = ReturnType<typeof createLocalItems>;
