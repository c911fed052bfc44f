/*
 * Checks the text reader's progress with a book of twelve chapters that was read to 0.1. Chapters
 * are opened and scrolled, and the calls to `setBookProgress` show what was reported and when.
 */
import { act, fireEvent, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { drawInApp } from "../../../navigation/testing/drawInApp";
import type { Book, BookText } from "../../../source/contract/books";
import { TextReader } from "./TextReader";

const book = { id: "book", title: "Tides", cover: "", progress: 0.1 } as Book;
const text: BookText = {
  title: "Tides",
  author: "Maren Holt",
  source: "",
  chapters: Array.from({ length: 12 }, (_, index) => ({ name: `Chapter ${index + 1}`, paragraphs: ["Low water."] })),
};

/** Scrolls through so much of a chapter of 1,000 points. */
const scrollTo = (share: number) => {
  // The test's DOM has no layout, so the sizes are put in by hand: 1500 − 500 leaves 1000 to
  // scroll, and a share of 0.1 is 100. `writable` lets a later call set them again.
  const scroller = screen.getByText("Low water.").closest("[data-testid='text-reader'] > *") as HTMLElement;
  const sizes = { scrollHeight: 1500, offsetHeight: 500, clientHeight: 500, scrollTop: 1000 * share };
  for (const [name, value] of Object.entries(sizes)) Object.defineProperty(scroller, name, { value, writable: true });
  // The wait is longer than the reader's scroll throttle of 64 ms.
  return act(async () => {
    fireEvent.scroll(scroller);
    await new Promise((done) => setTimeout(done, 150));
  });
};

test("the place in a chapter counts for the whole book, and never goes back", async () => {
  const setBookProgress = vi.fn(async () => {});
  const { unmount } = await drawInApp(<TextReader id="book" book={book} text={text} />, {
    source: { setBookProgress },
  });
  fireEvent.click(screen.getByRole("button", { name: "Next chapter" }));
  expect(setBookProgress).not.toHaveBeenCalled();
  await scrollTo(0.1);
  fireEvent.click(screen.getByRole("button", { name: "Next chapter" }));
  // This is the second of twelve chapters, so a tenth of it is 1.1 / 12, about 0.092. That lies
  // below the 0.1 already reached, and 0.1 is reported.
  expect(setBookProgress).toHaveBeenLastCalledWith("book", 0.1);
  await scrollTo(0.5);
  expect(screen.getByText("50%")).toBeDefined();
  unmount();
  // Two chapters and half of the third make 2.5 / 12, about 0.208. Leaving the reader is enough to
  // report it.
  expect(setBookProgress).toHaveBeenLastCalledWith("book", 2.5 / 12);
});
