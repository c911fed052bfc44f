/*
 * Answers the book operations from memory, starting with the showcase's books or the built-in
 * ones. Progress lives in the `books` record, and the second at which a chapter goes on lives in
 * `places`; both last as long as this object. Setters swap in changed copies of a book and then
 * announce "books", except while reading or listening is still under way. Text and sound come from
 * the same two media files for whichever book is asked for.
 */
import { clamp } from "../../lib/clamp";
import type { BookOperations, BookText } from "../../source/contract/books";
import type { DemoFrame } from "../frame/DemoFrame";
import { known } from "../frame/known";
import { buildBooks } from "./buildBooks";
import { FIRST_LIGHT } from "./firstLight";

/** So close to its end, a chapter was heard whole. */
const END_SEC = 10;

/** The demo's books. All have the text and the voice of one. */
export const createMockBooks = ({ showcase, art, media, respond, emit }: DemoFrame): BookOperations => {
  // A showcase brings its own builder, which is called with the same `art`; the built-in shelf is
  // used when it has none.
  const books = (showcase?.books ?? buildBooks)(art);
  /** In seconds, by chapter. */
  const places = new Map<string, number>();
  const book = (id: string) => known(books, id, "book");

  return {
    getBooks: async () => respond(Object.values(books)),
    getBook: async (id) => respond(book(id)),

    async getBookText(id) {
      const reply = await fetch(media("book.json"));
      const text: BookText = await reply.json();
      // The file holds this book's own text, so it goes out unchanged. For other books `source` is
      // rewritten to say whose text is really shown.
      if (id === FIRST_LIGHT.id) return text;
      // `hasOwn` keeps an id such as "constructor" from finding something inherited. An unknown id
      // still gets the text, with the id in place of a title.
      const title = Object.hasOwn(books, id) ? books[id]!.title : id;
      return { ...text, source: `Stand-in text for “${title}”: ${text.title}, ${text.source}` };
    },
    getBookOutline: async () => ({}),
    async saveBookOutline() {
      // The built-in books know their chapters.
    },
    async setBookProgress(id, progress, { reading = false } = {}) {
      // The book is replaced and not changed in place, so an object handed out earlier keeps its
      // old progress.
      books[id] = { ...book(id), progress: clamp(progress, 0, 1) };
      // Saves made during reading stay quiet, so that listeners to "books" aren't called for each
      // of them.
      if (!reading) emit("books");
    },

    getAudiobookUrl: async () => media("chapter.mp3"),
    getChapterStart: async (chapterId) => places.get(chapterId) ?? 0,
    async setChapterPlace(chapterId, { positionSec, durationSec, listening }) {
      // Written this way round so that NaN is turned away as well as zero and negative lengths;
      // the division below needs a real length.
      if (!(durationSec > 0)) return;
      // With 1200 seconds, 1190 and later count as heard whole. A chapter of ten seconds or less
      // counts so from its start.
      const isHeard = positionSec >= durationSec - END_SEC;
      // A finished chapter goes back to 0, so that playing it again begins anew, while its
      // progress below stays at 1.
      places.set(chapterId, isHeard ? 0 : positionSec);
      const progress = isHeard ? 1 : positionSec / durationSec;
      // The call names only the chapter, so its book is found by searching. The progress of the
      // book itself isn't touched.
      for (const { id, chapters = [] } of Object.values(books)) {
        if (!chapters.some((chapter) => chapter.id === chapterId)) continue;
        const heard = chapters.map((chapter) => (chapter.id === chapterId ? { ...chapter, progress } : chapter));
        books[id] = { ...book(id), chapters: heard };
      }
      if (!listening) emit("books");
    },
  };
};
