import type { Book, BookChapter, MergedOutline } from "../../../source/contract/books";

export const readLabel = (progress: number) => {
  if (progress >= 1) return "Read again";
  return progress > 0 ? "Continue reading" : "Start reading";
};

const audioLabel = (minutes = 0) => `AUDIO ${Math.floor(minutes / 60)}H ${minutes % 60}M`;

/** What stands on a book's chips, the last of them lit for what can be heard. */
export const bookChips = ({ author, year, formats, audioMinutes }: Book, pages: number | undefined) => ({
  plain: [author.toUpperCase(), year > 0 ? String(year) : "", pages ? `${pages} PAGES` : ""].filter(Boolean),
  audio: formats.includes("audiobook") ? audioLabel(audioMinutes) : undefined,
});

/** The book's own table of contents goes before what can be heard of it. */
export const bookContents = (
  book: Book,
  outline: MergedOutline = {},
): { pages?: number; chapters: readonly BookChapter[] } => ({
  pages: outline.pages ?? (book.pages || undefined),
  chapters: outline.chapters ?? book.chapters ?? [],
});
