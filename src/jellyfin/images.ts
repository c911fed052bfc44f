import type { Screen } from "../platform/device/types";
import type { FeatureGates } from "./capabilities/featureGates";
import type { JellyfinItem } from "./items";
import { serverPath, withQuery } from "./request/serverPath";

type ImageKind = "Primary" | "Backdrop" | "Thumb" | "Logo";

type ImageItem = Pick<
  JellyfinItem,
  "Id" | "ImageTags" | "BackdropImageTags" | "ParentBackdropItemId" | "ParentBackdropImageTags"
>;

/** What remains of an image's address in storage: where to ask for it again. */
type StoredImage = {
  serverUrl: string;
  itemId: string;
  kind: ImageKind;
  maxWidth: number;
  quality: number;
  tag?: string;
  index?: number;
};

type ImageUrlOptions = {
  gatesOf: (serverUrl: string) => Pick<FeatureGates, "pluginImages">;
  /** Answers none where pictures come at the width asked for. */
  screen?: () => Screen | undefined;
  /** Left out where requests name the formats that the device knows. */
  format?: string;
};

/** Servers give placeholders in place of some tags; those name no version of the image. */
const realImageTag = (tag = "") => (tag.length < 8 || /[^\w-]/.test(tag) ? undefined : tag);

/** Where an item's backdrop is: an episode or a season shows its series'. */
export const backdropOf = (item: ImageItem) => {
  const parent = item.ParentBackdropItemId;
  const tags = parent ? item.ParentBackdropImageTags : item.BackdropImageTags;
  return parent || tags?.length ? { itemId: parent || item.Id, tag: realImageTag(tags?.[0]) } : null;
};

/** A small screen has no use for a large backdrop. */
export const backdropWidth = (wanted: number, screen?: Screen) => {
  if (!screen) return wanted;
  const { width, height, pixelRatio = 1 } = screen;
  const shortSide = Math.min(width ?? Number.POSITIVE_INFINITY, height ?? Number.POSITIVE_INFINITY);
  const longSide = Math.max(width ?? 0, height ?? 0) * pixelRatio;
  const small = shortSide < 600 || (longSide > 0 && longSide < 1440);
  return small ? Math.min(wanted, 1280) : wanted;
};

const baseOf = (serverUrl: string) => serverUrl.replace(/\/+$/, "");

/** The addresses of the server's pictures. It shows them to everybody, so that none carries a token. */
export const createImageUrls = ({ gatesOf, screen, format }: ImageUrlOptions) => {
  const hasPlugin = (serverUrl: string) => gatesOf(serverUrl).pluginImages;

  const buildImageUrl = (image: StoredImage) => {
    const { serverUrl, itemId, kind, index, maxWidth, quality } = image;
    const tag = image.tag || undefined;
    if (hasPlugin(serverUrl)) {
      const path = serverPath`/Velmoria/Image/${itemId}/${kind}`;
      return baseOf(serverUrl) + withQuery(path, { maxWidth, quality, tag, index });
    }
    const path = serverPath`/Items/${itemId}/Images/${kind}` + (index === undefined ? "" : `/${index}`);
    return baseOf(serverUrl) + withQuery(path, { maxWidth, quality, tag, format });
  };

  const ofKind =
    (kind: ImageKind, defaultWidth: number, quality: number) =>
    (serverUrl: string, item: ImageItem, maxWidth = defaultWidth) =>
      buildImageUrl({ serverUrl, itemId: item.Id, kind, maxWidth, quality, tag: item.ImageTags?.[kind] });

  /** None where the item has no such picture. */
  const ofKindIfAny = (kind: ImageKind, defaultWidth: number, quality: number) => {
    const build = ofKind(kind, defaultWidth, quality);
    return (serverUrl: string, item: ImageItem, maxWidth?: number) =>
      item.ImageTags?.[kind] ? build(serverUrl, item, maxWidth) : null;
  };

  return {
    buildPrimaryImageUrl: ofKind("Primary", 640, 88),
    buildLogoImageUrl: ofKindIfAny("Logo", 900, 92),
    buildThumbImageUrl: ofKindIfAny("Thumb", 900, 90),

    buildBackdropImageUrl: (serverUrl: string, item: ImageItem, wantedWidth = 1200) => {
      const backdrop = backdropOf(item);
      if (!backdrop) return null;
      const maxWidth = backdropWidth(wantedWidth, screen?.());
      // Below 90, Jellyfin takes seconds to draw even a picture that fits as it is.
      const quality = maxWidth >= 1920 && !hasPlugin(serverUrl) ? 90 : 84;
      return buildImageUrl({ ...backdrop, serverUrl, kind: "Backdrop", index: 0, maxWidth, quality });
    },

    buildUserPrimaryImageUrl: (serverUrl: string, userId: string, maxWidth = 96) => {
      const path = hasPlugin(serverUrl)
        ? serverPath`/Velmoria/UserImage/${userId}`
        : serverPath`/Users/${userId}/Images/Primary`;
      return baseOf(serverUrl) + withQuery(path, { maxWidth, quality: 90 });
    },

    /** For what is kept on the device. */
    rebuildStoredImageUrl: buildImageUrl,
  };
};

export type ImageUrls = ReturnType<typeof createImageUrls>;
