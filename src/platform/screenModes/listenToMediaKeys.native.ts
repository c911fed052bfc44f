import type { MediaKeys } from "./types";

/** The native video view answers the system's keys itself. */
export const listenToMediaKeys = (_keys: MediaKeys) => () => {};
