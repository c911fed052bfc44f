/**
 * Every file has a key that stays the same from one listing to the next. Saved places stand under it, so its forms don't
 * change.
 */
export const safKey = (uri: string) => `saf:${uri}`;

export const mediaStoreKey = (volume: string, id: string) => `ms:${volume}:${id}`;

export const smbKey = (shareId: string, path: string) => `smb:${shareId}:${path}`;

/** Of files in the app's own folder. */
export const APP_FILE_KEY = "app-file:";

export const parseShareFileKey = (key: string) => {
  const [, shareId, path] = /^smb:([^:]+):([\s\S]+)$/.exec(key) ?? [];
  return shareId && path ? { shareId, path } : null;
};
