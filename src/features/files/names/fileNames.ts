import { formatSize } from "../../../lib/formatSize";

const EXTENSION = /\.([a-z\d]{1,5})$/i;

/** In small letters, without its point. */
export const extensionOf = (name: string) => EXTENSION.exec(name)?.[1]?.toLowerCase();

export const withoutExtension = (name: string) => name.replace(EXTENSION, "");

/** "The_Film.2019.mkv" as people would write it. */
export const tidyFileName = (name: string) =>
  withoutExtension(name)
    .replace(/[._\s]+/g, " ")
    .trim() || name;

const KB = 1024;

export const sizeLabel = (bytes: number) =>
  bytes < KB * KB ? `${Math.max(1, Math.round(bytes / KB))} KB` : formatSize(bytes);
