import { isRecord } from "../../../lib/isRecord";
import { asText } from "../../../lib/valueReaders";
import type { TocEntry } from "../../../source/contract/books";

type BookOutline = { kind: "epub" | "pdf" | "other"; pages?: number; chapters: readonly TocEntry[] };

export const positiveCount = (value: unknown): number | undefined =>
  Number.isInteger(value) && (value as number) > 0 ? (value as number) : undefined;

/** `pages` is left out where it isn't known, so that records can be compared and stored as they are. */
export const withPages = (value: unknown): { pages?: number } => {
  const pages = positiveCount(value);
  return pages === undefined ? {} : { pages };
};

/** White space as a line of text shows it. */
export const tidyText = (value: unknown) => asText(value).replaceAll(/\s+/g, " ").trim();

const chapterFrom = (value: unknown): TocEntry[] => {
  if (!isRecord(value) || typeof value.href !== "string") return [];
  const title = tidyText(value.title);
  const href = value.href.trim();
  return title && href ? [{ title, href, level: positiveCount(value.level) ?? 0 }] : [];
};

/** An outline from outside; null when it isn't one. */
export const readBookOutline = (value: unknown): BookOutline | null => {
  if (!isRecord(value)) return null;
  const { kind, pages, chapters } = value;
  return {
    kind: kind === "epub" || kind === "pdf" ? kind : "other",
    ...withPages(pages),
    chapters: Array.isArray(chapters) ? chapters.flatMap(chapterFrom) : [],
  };
};
