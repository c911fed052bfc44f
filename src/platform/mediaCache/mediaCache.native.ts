import type { MediaCache } from "./types";

/** Installed apps have no browser to keep files for them. */
export const mediaCache = (): MediaCache | undefined => undefined;
