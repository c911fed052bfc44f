/*
 * Turns the shelf's short entries into full books, keyed by id, with formats, cover and chapters
 * derived from each entry. Whether an entry has `audioMinutes` decides both the audiobook format
 * and the chapter lengths, so the two can't disagree.
 */
import type { Book, BookChapter } from "../../source/contract/books";
import type { Art } from "../frame/Art";
import { FIRST_LIGHT, RECORDED_SEC } from "./firstLight";
import { type DemoBook, SHELF } from "./shelf";

/**
 * Names for the books that have no chapter list of their own.
 */
const CHAPTERS = Array.from({ length: 8 }, (_, place) => `Chapter ${place + 1}`);

/**
 * Only the first chapter of the one recorded book has its real length. The others get made-up ones
 * that grow by two minutes: 1500 seconds, 1620, 1740 and so on.
 */
const lengthOf = (id: string, place: number) =>
  id === FIRST_LIGHT.id && place === 0 ? RECORDED_SEC : 1500 + place * 120;

/**
 * Ids count from 1, as in `longplan-c2`, and places in a chapter are kept under them. Without
 * `audioMinutes` the spread adds nothing, so the chapter has no `durationSec` at all.
 */
const chaptersOf = ({ id, audioMinutes }: DemoBook): BookChapter[] =>
  (id === FIRST_LIGHT.id ? FIRST_LIGHT.chapters : CHAPTERS).map((name, place) => ({
    id: `${id}-c${place + 1}`,
    name,
    ...(audioMinutes && { durationSec: lengthOf(id, place) }),
  }));

/** The built-in books by id. */
export const buildBooks = (art: Art): Record<string, Book> =>
  Object.fromEntries(
    SHELF.map((book) => [
      book.id,
      {
        progress: 0,
        ...book,
        formats: book.audioMinutes ? ["ebook", "audiobook"] : ["ebook"],
        cover: art(`book-${book.id}.jpg`),
        chapters: chaptersOf(book),
      },
    ]),
  );
