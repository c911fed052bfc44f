/*
 * Joins the server's outline of a book with the device's, and numbers the lines of the contents as
 * chapters.
 */
import type { BookChapter, MergedOutline, ReaderOutline, TocEntry } from "../../../source/contract/books";
import { positiveCount, withPages } from "./readBookOutline";

const tocChapters = (entries: readonly TocEntry[]): BookChapter[] =>
  entries.map(({ title, href, level }, index) => ({ id: `toc-${index}`, name: title, target: href, level }));

/** The server's outline first; what it lacks, the device may know. */
export const mergeOutline = (server: ReaderOutline | null, kept: ReaderOutline | null): MergedOutline => {
  // An empty list from the server gives way to the device's, while its page count may still be
  // used.
  const toc = server?.toc.length ? server.toc : (kept?.toc ?? []);
  return {
    ...withPages(positiveCount(server?.pages) ?? kept?.pages),
    ...(toc.length > 0 && { chapters: tocChapters(toc) }),
  };
};
