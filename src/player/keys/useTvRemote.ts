import type { TvRemoteInput } from "../contract/keys";

/** The remote of televisions that run the app itself. */
export const useTvRemote = (_input: TvRemoteInput) => {};
