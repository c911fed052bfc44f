/*
 * Offers no saver on phones, so callers must handle undefined.
 */
import type { FileSaver } from "./types";

export const fileSaver = (): FileSaver | undefined => undefined;
