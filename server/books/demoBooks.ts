import { buildBooks } from "../../src/demo/books/buildBooks";
import { FIRST_LIGHT } from "../../src/demo/books/firstLight";
import { firstLightText } from "../../src/demo/books/firstLightText";
import type { Chapter, SampleBook } from "./SampleBook";
import { writeProse } from "./writeProse";

const CHAPTER_LETTERS = 9000;

/** The books of the app's demo, as files on a server. Only one of them was ever written. */
export const DEMO_BOOKS: readonly SampleBook[] = Object.values(buildBooks((fileName) => fileName)).map(
  ({ id, title, author, year, genre, overview, cover, chapters = [] }, index) => ({
    // A film has the name of a book.
    word: `book-${id}`,
    cover,
    name: title,
    author,
    year,
    genre,
    overview,
    format: "epub",
    chapters: (): readonly Chapter[] =>
      id === FIRST_LIGHT.id
        ? firstLightText.chapters
        : chapters.map(({ name }, place) => ({
            name,
            paragraphs: writeProse(200 + index * 10 + place, CHAPTER_LETTERS),
          })),
  }),
);
