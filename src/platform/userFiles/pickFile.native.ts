/*
 * Offers no picker on phones, so callers must check before calling.
 */
import type { PickFile } from "./types";

export const pickFile: PickFile | undefined = undefined;
