import type { StorageListener } from "./types";

/** Nobody else writes to a phone's storage. */
export const watchStorage = (_listener: StorageListener) => () => {};
