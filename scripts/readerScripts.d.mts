/*
 * Types the packed reader scripts, as module text and as Vite's plugin.
 */
import type { Plugin } from "vite";

export const packReaderScripts: () => Promise<string>;
export const READER_PACKAGES: string[];
export const readerScripts: () => Plugin;
