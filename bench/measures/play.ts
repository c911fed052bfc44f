import type { Page } from "@playwright/test";
import type { Measure } from "../Measure";
import { median } from "../median";
import { moving, playBare, type Stopwatch, watchPlay } from "../watchPicture";

const RUNS = 11;
const SEEK_SEC = 10;

/** Starts to wait for the picture to which the next key or `seekBy` leads. */
const watchSeek = (page: Page, seekBy = 0) =>
  page.locator("video").evaluate((video: HTMLVideoElement, seekBy) => {
    (globalThis as Stopwatch).answer = new Promise((done) => {
      let startedAt = performance.now();
      const from = video.currentTime;
      const look: VideoFrameRequestCallback = (now, { mediaTime }) => {
        if (mediaTime > from + 5) done(now - startedAt);
        else video.requestVideoFrameCallback(look);
      };
      video.requestVideoFrameCallback(look);
      if (seekBy) video.currentTime += seekBy;
      else addEventListener("keydown", () => (startedAt = performance.now()), { capture: true, once: true });
    });
  }, seekBy);

/** A press on Play, or a seek, shows its picture about as soon as a video element alone does. */
export const measure: Measure = async (stage) => {
  const { page, server, url, signIn, close } = await stage.open();
  const times = { play: [] as number[], seek: [] as number[], barePlay: [] as number[], bareSeek: [] as number[] };
  try {
    // Somebody who has begun nothing, so that films start at their beginning.
    await signIn("Cleo");
    for (let run = 0; run < RUNS; run++) {
      await page.goto(url);
      const play = page.getByTestId("home-hero").getByRole("button", { name: "Play" });
      await play.waitFor();
      // As long as it takes to choose.
      await page.waitForTimeout(2500);
      await watchPlay(page);
      await play.click();
      times.play.push(await moving(page));
      await page.waitForTimeout(1000);
      await watchSeek(page);
      await page.keyboard.press("ArrowRight");
      times.seek.push(await moving(page));
      const { url: stream } = server.requests().findLast(({ url }) => url.includes("/master.m3u8"))!;

      // A page of the same address that holds nothing else.
      await page.goto(`${url}config.js`);
      await page.setContent("<video autoplay></video>");
      times.barePlay.push(await playBare(page, server.url + stream));
      await page.waitForTimeout(1000);
      await watchSeek(page, SEEK_SEC);
      times.bareSeek.push(await moving(page));
    }
  } finally {
    await close();
  }

  const result = (what: string, value: number[], base: number[]) => ({
    what,
    value: median(value),
    beside: "a video element alone",
    base: median(base),
    unit: "ms",
    most: 2,
  });
  return [
    result("From Play to a moving picture", times.play, times.barePlay),
    result("From a seek to its picture", times.seek, times.bareSeek),
  ];
};
