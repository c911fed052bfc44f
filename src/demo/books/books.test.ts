/*
 * Checks the demo's books through their public operations, on a test frame that records which
 * changes were announced. The cases cover what the shelf contains, whose text a book shows, and
 * how places in books and chapters are kept. Each case opens its own set of books, so a place
 * saved in one isn't seen by the next.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { openFrame } from "../testing/openFrame";
import { createMockBooks } from "./createMockBooks";
import { firstLightText } from "./firstLightText";

beforeEach(() => localStorage.clear());
afterEach(() => vi.unstubAllGlobals());

/**
 * `heard` is the frame's list of announced changes, handed out next to the operations so that a
 * case can check both.
 */
const openBooks = () => {
  const { frame, heard } = openFrame();
  return { ...createMockBooks(frame), heard };
};

test("what can be heard tells how long, and the rest only what it holds", async () => {
  const books = await openBooks().getBooks();
  expect(books).toHaveLength(11);
  for (const { formats, narrator, chapters = [] } of books) {
    const isHeard = formats.includes("audiobook");
    // A narrator and the chapter lengths must both be there for an audiobook and both be missing
    // otherwise. `every` is true for an empty list, so an ebook without chapters would fail here
    // too.
    expect([!!narrator, chapters.every(({ durationSec }) => !!durationSec)]).toEqual([isHeard, isHeard]);
  }
  expect(books[0]?.chapters?.map(({ name }) => name)).toEqual(firstLightText.chapters.map(({ name }) => name));
});

test("every book opens, and says whose text it shows", async () => {
  // The text is normally fetched from the demo's media; here the reply is the text from the
  // source, so no server is needed.
  vi.stubGlobal("fetch", async () => Response.json(firstLightText));
  const { getBookText } = openBooks();
  expect(await getBookText("firstlight")).toEqual(firstLightText);
  expect((await getBookText("winterglass")).source).toMatch(/^Stand-in text for “Winterglass”: First Light, /);
});

// Places outside 0 to 1 are pulled to the nearer end, and one within stays as it is.
test.each([
  [1.5, 1],
  [-1, 0],
  [0.4, 0.4],
])("a place of %d is kept as %d", async (progress, kept) => {
  const { setBookProgress, getBook, heard } = openBooks();
  // While somebody is still reading, the place is kept but not announced; the same call without
  // the flag announces it once.
  await setBookProgress("longplan", progress, { reading: true });
  expect([(await getBook("longplan")).progress, heard]).toEqual([kept, []]);
  await setBookProgress("longplan", progress);
  expect(heard).toEqual(["books"]);
});

test("a chapter goes on where it was left, and one heard whole begins anew", async () => {
  const { setChapterPlace, getChapterStart, getBook } = openBooks();
  await setChapterPlace("longplan-c2", { positionSec: 300, durationSec: 1200, listening: true });
  // 1195 of 1200 seconds lies within the last ten, so it counts as heard whole: progress 1, but
  // the next start is at 0. The other chapter keeps 300 seconds, a progress of 0.25, and the third
  // was never touched.
  await setChapterPlace("longplan-c1", { positionSec: 1195, durationSec: 1200, listening: false });
  expect([await getChapterStart("longplan-c2"), await getChapterStart("longplan-c1")]).toEqual([300, 0]);
  const { chapters = [] } = await getBook("longplan");
  expect(chapters.slice(0, 3).map(({ progress }) => progress)).toEqual([1, 0.25, undefined]);
});
