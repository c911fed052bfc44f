/*
 * Adds up the gzipped sizes of the distinct files a page requests from the app's address, first up
 * to the sign-in screen, then, signed in, up to home's first row. Each sum is held against the
 * same limit.
 */
import { gzipSync } from "node:zlib";
import type { Measure } from "../Measure";

const KB = 1024;
const MOST_KB = 280;

const compressedSize = async (url: string) => gzipSync(await (await fetch(url)).arrayBuffer()).length / KB;

/** What has to be fetched of the app itself until there is something to see. */
export const measure: Measure = async (stage) => {
  const { page, url, signIn, close } = await stage.open();
  const files = new Set<string>();
  page.on("request", (request) => request.url().startsWith(url) && files.add(request.url()));

  const loadUntil = async (testId: RegExp) => {
    // The old page is left before the set is emptied, so that its late requests don't count
    // towards the next load.
    await page.goto("about:blank");
    files.clear();
    await page.goto(url);
    await page.getByTestId(testId).first().waitFor();
    const sizes = await Promise.all([...files].map(compressedSize));
    return sizes.reduce((sum, size) => sum + size, 0);
  };
  const result = (what: string, value: number) => ({
    what: `Files before ${what}, compressed`,
    value,
    beside: "their limit",
    base: MOST_KB,
    unit: "KB",
    most: 1,
  });

  try {
    const beforeSignIn = await loadUntil(/^sign-in$/);
    await signIn();
    return [result("the sign-in screen", beforeSignIn), result("home's first row", await loadUntil(/^row-/))];
  } finally {
    await close();
  }
};
