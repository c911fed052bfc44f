import type { PlayerKey } from "./types";

/** Devices have no keyboard of the page, and TVs tell of their remote's keys in another way. */
export const listenToPlayerKeys = (_onKey: (key: PlayerKey) => void) => () => {};
