import type { DeviceStorage } from "./types";

// Reaching the local storage can itself throw: it happens in each call, where the caller deals with a full one too.
const pageDocuments: DeviceStorage = {
  getItem: (key) => localStorage.getItem(key),
  setItem: (key, text) => localStorage.setItem(key, text),
  removeItem: (key) => localStorage.removeItem(key),
  getAllKeys: () => Array.from({ length: localStorage.length }, (_, index) => localStorage.key(index) ?? ""),
  getMany: (keys) => Object.fromEntries(keys.map((key) => [key, localStorage.getItem(key)])),
};

export const deviceStorage = (): DeviceStorage => pageDocuments;
