import type { Page } from "@playwright/test";
import { idOf } from "../../server/formats";
import type { Measure } from "../Measure";
import { median } from "../median";

const RUNS = 11;

type Stopwatch = { answer?: Promise<number> };

/** Starts to wait for the first page of the book that the next press opens. */
const watchOpening = (page: Page) =>
  page.evaluate(() => {
    (globalThis as Stopwatch).answer = new Promise((done) => {
      let pressedAt = 0;
      addEventListener("click", () => (pressedAt = performance.now()), { capture: true, once: true });
      const look = setInterval(() => {
        const reader = document.querySelector("[data-testid='epub-reader']");
        if (!reader || reader.querySelector("[role='status']")) return;
        clearInterval(look);
        requestAnimationFrame((now) => done(now - pressedAt));
      }, 1);
    });
  });

/** A big novel shows its first page about as soon as a short book does. */
export const measure: Measure = async (stage) => {
  const { page, url, signIn, close } = await stage.open();
  const times = { long: [] as number[], short: [] as number[] };
  const open = async (word: string) => {
    await page.goto(`${url}#/books/${idOf(word)}`);
    const read = page.getByRole("button", { name: /reading$/ });
    await read.waitFor();
    await page.waitForTimeout(500);
    await watchOpening(page);
    await read.click();
    return page.evaluate(() => (globalThis as Stopwatch).answer!);
  };
  try {
    await signIn("Cleo");
    // The sample server makes its books, and the browser compiles the reader.
    for (const word of ["winter-road", "lamplighter"]) await open(word);
    for (let run = 0; run < RUNS; run++) {
      times.long.push(await open("winter-road"));
      times.short.push(await open("lamplighter"));
    }
  } finally {
    await close();
  }
  return [
    {
      what: "From Read to a novel's first page",
      value: median(times.long),
      beside: "a short book",
      base: median(times.short),
      unit: "ms",
      most: 2,
    },
  ];
};
