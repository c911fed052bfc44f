import type { Reachability } from "./types";

/** Phones and TVs count as online: nothing there tells of a lost connection. */
export const watchReachability = (_server: Reachability) => {};
