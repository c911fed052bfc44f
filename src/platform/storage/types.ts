/** Small text documents by key, kept on the device. A browser answers at once, a phone through promises. */
export type KeyValueStorage = {
  getItem(key: string): string | null | Promise<string | null>;
  setItem(key: string, text: string): void | Promise<void>;
  removeItem(key: string): void | Promise<void>;
};

export type DeviceStorage = KeyValueStorage & {
  getAllKeys(): string[] | Promise<string[]>;
  getMany(keys: string[]): Record<string, string | null> | Promise<Record<string, string | null>>;
};

/** A storage that answers at once, as only a page has one. */
export type PageStorage = {
  getItem(key: string): string | null;
  setItem(key: string, text: string): void;
  removeItem(key: string): void;
};

/** Hears the key of each change made outside this page, or null when everything may have changed. */
export type StorageListener = (key: string | null, text?: string | null) => void;
