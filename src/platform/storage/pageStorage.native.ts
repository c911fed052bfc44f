/*
 * Answers undefined on phones, so callers must manage without page storage.
 */
import type { PageStorage } from "./types";

export const pageStorage = (): PageStorage | undefined => undefined;
