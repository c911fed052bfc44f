import type { FetchedSound } from "./types";

/** The system's players take no file out of the app's memory. */
export const fetchSound = async (_url: string, _signal: AbortSignal): Promise<FetchedSound | undefined> => undefined;
