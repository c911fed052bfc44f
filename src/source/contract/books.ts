import type { SoundWish } from "./music";

/** A part of a book, to be heard or to open the reader at. */
export type BookChapter = {
  id: string;
  name: string;
  durationSec?: number;
  /** How deep it stands in the table of contents; 0 is the top. */
  level?: number;
  /** The place in the book's file that the reader opens at. */
  target?: string;
  /** How much of it was heard, where it is a file of its own. */
  progress?: number;
};

export type Book = {
  id: string;
  title: string;
  /** Empty when nobody is named. */
  author: string;
  /** 0 when it isn't known. */
  year: number;
  cover: string;
  genre: string;
  overview: string;
  /** How much of it was read or heard: 0 is not begun, 1 finished. */
  progress: number;
  formats: readonly ("ebook" | "audiobook")[];
  audioMinutes?: number;
  /** What can be heard. */
  chapters?: readonly BookChapter[];
  pages?: number;
  narrator?: string;
};

export type BookFileType = "epub" | "pdf" | "other";

/** What the reader opens: a file, or the text itself. */
export type BookText = {
  title: string;
  author: string;
  /** Where the text comes from. */
  source: string;
  chapters: readonly { name: string; paragraphs: readonly string[] }[];
  fileUrl?: string;
  fileType?: BookFileType;
};

/** A line of a table of contents. */
export type TocEntry = { title: string; href: string; level: number };

/** What the reader learns of a book when it opens it. */
export type ReaderOutline = { pages?: number; toc: readonly TocEntry[] };

/** What is known of a book's length and contents, from the server and from this device. */
export type MergedOutline = { pages?: number; chapters?: readonly BookChapter[] };

/** `listening`: it goes on, so that nothing has to hear of this place. */
export type ChapterPlace = { positionSec: number; durationSec: number; listening: boolean };

export type BookOperations = {
  getBooks(): Promise<Book[]>;
  getBook(id: string): Promise<Book>;
  getBookText(id: string): Promise<BookText>;
  /** Without a chapter, the first is meant. */
  getAudiobookUrl(id: string, chapterId?: string, wish?: SoundWish): Promise<string>;
  /** Where a chapter was left, in seconds; 0 for one that was heard to its end. */
  getChapterStart(chapterId: string): Promise<number>;
  /** Never fails. `told` is the report of the same moment, which brings the server to an idea of its own. */
  setChapterPlace(chapterId: string, place: ChapterPlace, told?: Promise<void>): Promise<void>;
  /** `reading`: another page follows soon, so that nothing has to hear of this one. */
  setBookProgress(id: string, progress: number, options?: { reading?: boolean }): Promise<void>;
  getBookOutline(id: string): Promise<MergedOutline>;
  saveBookOutline(id: string, outline: ReaderOutline): Promise<void>;
};

declare module "./Source" {
  interface Source extends BookOperations {}
}
