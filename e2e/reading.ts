import type { Page } from "@playwright/test";
import { idOf } from "../server/formats";
import { expect } from "./fixtures";
import { open } from "./playing";

/** A chapter's frame, within that of the reader's page. */
export const chapterOf = (page: Page) =>
  page.frames().find((frame) => frame.parentFrame()?.parentFrame() === page.mainFrame());

/** The first words on the page that the reader shows; empty while it shows none. */
export const firstWords = async (page: Page) => {
  const words = chapterOf(page)?.evaluate(() => {
    // The whole chapter lies there, and moves behind the page's window.
    const moved = window.frameElement!.getBoundingClientRect().left;
    const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    while (texts.nextNode()) {
      const text = texts.currentNode as Text;
      for (const { index } of text.data.matchAll(/\S+/g)) {
        const word = document.createRange();
        word.setStart(text, index);
        word.setEnd(text, index + 1);
        const left = word.getBoundingClientRect().left + moved;
        if (left >= 0 && left < parent.innerWidth) return text.data.slice(index, index + 60);
      }
    }
    return "";
  });
  // The frame goes when another chapter comes.
  return (await words?.catch(() => "")) ?? "";
};

/** Opens a book, named by its word on the sample server's shelf, at the place that was reached. */
export const readBook = async (page: Page, word: string) => {
  await open(page, `#/books/${idOf(word)}`);
  await page.getByRole("button", { name: /^(Start reading|Continue reading|Read again)$/ }).click();
  await isOpen(page);
};

export const isOpen = async (page: Page) => {
  await expect(page.getByText("OPENING THE BOOK")).toBeHidden();
  await expect.poll(() => firstWords(page)).not.toBe("");
};

/** Closes the book, and waits until the browser has gone back. */
export const closeBook = async (page: Page) => {
  await page.getByRole("button", { name: "Close book" }).click();
  await expect(page).not.toHaveURL(/#\/read\//);
};

/** Turns a page, by its key if not otherwise, and waits for the other one. */
export const turn = async (page: Page, act = () => page.getByRole("button", { name: "Next page" }).click()) => {
  const before = await firstWords(page);
  await act();
  // There are no words while another chapter is on its way.
  await expect.poll(async () => ["", before].includes(await firstWords(page))).toBe(false);
};

export const progress = async (page: Page) =>
  Number.parseInt(await page.getByTestId("reader-progress").innerText(), 10);
