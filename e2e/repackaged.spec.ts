/*
 * Checks that a film still shows the right picture after a change of sound track has moved it from
 * a plain address to a blob source. The test jumps about, pauses, and compares a corner of the
 * frame with a still made for the same second, then lets the film run out.
 */
import type { Page } from "@playwright/test";
import { still } from "../server/media/films";
import { expect, test } from "./fixtures";
import { jump, playhead, pressControl, resumeFilm } from "./playing";

const WIDTH = 480;

/** How far the count of seconds in the picture is from the one that the film has at this time: 0 where both are the same. */
const distance = async (page: Page, sec: number) => {
  const picture = `data:image/jpeg;base64,${(await still(sec, WIDTH)).toString("base64")}`;
  // This function runs in the browser, where WIDTH doesn't exist; hence 480 is written out again.
  return page.locator("video").evaluate(async (video: HTMLVideoElement, src) => {
    const image = Object.assign(new Image(), { src });
    await image.decode();
    const [one, other] = [video, image].map((drawn) => {
      const canvas = Object.assign(document.createElement("canvas"), { width: 480, height: 270 });
      const context = canvas.getContext("2d")!;
      context.drawImage(drawn, 0, 0, 480, 270);
      return context.getImageData(400, 15, 70, 40).data;
    });
    // The mean difference per byte. Alpha is equal in both and counts as 0, so colours that are
    // all off by 8 give 6.
    return one!.reduce((sum, value, place) => sum + Math.abs(value - other![place]!), 0) / one!.length;
  }, picture);
};

test("a film that is packed anew shows the moment that its bar names, and ends", async ({ page, server, signIn }) => {
  await signIn();
  await resumeFilm(page, server, "Northlight");
  // Of an MP4 the server doesn't know the key frames.
  await pressControl(page, "Speed and version");
  await page.getByRole("radio", { name: /12\.3 GB/ }).click();
  await expect(page.locator("video[src^=http]")).toBeVisible();
  await pressControl(page, "Audio");
  await page.getByRole("radio", { name: /French/ }).click();
  await expect(page.locator("video[src^=blob]")).toBeVisible();
  await expect.poll(() => playhead(page)).toBeGreaterThan(120);
  // Forward, back, then further forward than before.
  for (const sec of [904, 308, 1101]) {
    await jump(page, sec);
    await expect.poll(() => playhead(page)).toBeGreaterThan(sec + 0.2);
    // Pausing and reading in one call keeps the time and the frame together.
    const at = await page.locator("video").evaluate((video: HTMLVideoElement) => {
      video.pause();
      return video.currentTime;
    });
    expect(await distance(page, at)).toBeLessThan(5);
    // Needed for the next round, as playhead gives 0 for a paused film.
    await page.locator("video").evaluate((video: HTMLVideoElement) => video.play());
  }
  await jump(page, 1195);
  await expect.poll(() => page.locator("video").evaluate((video: HTMLVideoElement) => video.ended)).toBe(true);
});
