/*
 * Answers undefined on phones, so callers must manage without tab storage.
 */
import type { PageStorage } from "./types";

export const tabStorage = (): PageStorage | undefined => undefined;
