/*
 * Plays the film from home's hero and checks what is drawn over it: text that follows the film,
 * pictures in their place, and lines that suit the window. Each test signs in, starts the film and
 * picks a language in the player's menu. Where exact cues matter, the test answers the subtitle
 * requests itself, and those routes have to stand before the film starts.
 */
import type { Page } from "@playwright/test";
import { FILM_SECONDS } from "../server/media/filmLength";
import { expect, test } from "./fixtures";
import { pressControl } from "./playing";

const play = async (page: Page) => {
  await page
    .getByTestId("home-hero")
    .getByRole("button", { name: /resume|play/i })
    .click();
  const video = page.locator("video");
  // A video element can be there without running; past half a second it really plays.
  await expect.poll(() => video.evaluate((element: HTMLVideoElement) => element.currentTime)).toBeGreaterThan(0.5);
};

const choose = async (page: Page, name: RegExp) => {
  await pressControl(page, "Subtitles");
  await page.getByRole("radio", { name }).click();
};

for (const scene of ["plugin", "plain"]) {
  test.describe(`with the server "${scene}"`, () => {
    test.use({ scene });

    test("subtitles are chosen while a film plays, and follow it", async ({ page, signIn }) => {
      await signIn();
      await play(page);
      await choose(page, /French/);
      await expect(page.getByText(/^Il est \d+:\d\d, et tout va bien\.$/)).toBeVisible();
      await page.locator("video").evaluate((element: HTMLVideoElement) => {
        // Second 121 is 2:01, when the line for 2:00 is expected to be showing.
        element.currentTime = 121;
      });
      await expect(page.getByText("Il est 2:00, et tout va bien.")).toBeVisible();
      // Nobody is to read what the makers of subtitles note in them.
      await expect(page.getByText("Timed by Ana")).toBeHidden();
    });
  });
}

test("subtitles that are pictures stand where they belong on the film", async ({ page, signIn }) => {
  // The header lets the page read the answer even when the server has another origin.
  const answer = (path: string, body: string) =>
    page.route(path, (route) => route.fulfill({ headers: { "Access-Control-Allow-Origin": "*" }, body }));
  const track = { id: "e9", index: 9, language: "ger", kind: "image", supported: true };
  await answer(
    "**/Subtitles/**/Tracks",
    JSON.stringify({ tracks: [track], durationSec: FILM_SECONDS, coverage: { complete: true } }),
  );
  const pixel = "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==";
  const cue = { type: "img", s: 0, w: 1920, h: 1080, i: [{ x: 480, y: 540, w: 960, h: 108, d: pixel }] };
  await answer(
    "**/Subtitles/**/Cues**",
    `${JSON.stringify(cue)}\n${JSON.stringify({ type: "end", complete: true })}\n`,
  );

  // Two thirds of the cue's 1920 by 1080 frame, so x 480 becomes 320, y 540 becomes 360, and 960
  // by 108 becomes 640 by 72.
  await page.setViewportSize({ width: 1280, height: 720 });
  await signIn();
  await play(page);
  await choose(page, /German/);
  const picture = page.locator(`img[src$="${pixel}"]`);
  await expect
    .poll(async () => (await picture.boundingBox()) ?? {})
    .toMatchObject({ x: 320, y: 360, width: 640, height: 72 });
});

test.describe("of every size", () => {
  test.use({ scene: "plain" });

  test("subtitles grow with a large picture, and stay clear of the keys on a low one", async ({ page, signIn }) => {
    // One cue of twenty minutes stays up while the window changes size.
    await page.route("**/Subtitles/**", (route) =>
      route.fulfill({ body: "WEBVTT\n\n00:00:00.000 --> 00:20:00.000\nOne\ntwo\nthree" }),
    );
    await signIn();
    await play(page);
    await choose(page, /French/);
    const text = page.getByText("One two three");
    const textHeight = async () => (await text.boundingBox())?.height ?? 0;
    await page.setViewportSize({ width: 1280, height: 720 });
    const usual = await textHeight();
    await page.setViewportSize({ width: 2560, height: 1440 });
    // The window's sides double; 1.8 leaves room for rounding.
    await expect.poll(textHeight).toBeGreaterThan(1.8 * usual);

    await page.setViewportSize({ width: 780, height: 360 });
    // The controls may hide again between measurements, so every attempt moves the pointer first.
    await expect(async () => {
      await page.mouse.move(300, 100);
      await page.mouse.move(320, 100);
      const pause = await page.getByRole("button", { name: "Pause" }).first().boundingBox({ timeout: 1000 });
      const { y = 0, height = 0 } = (await text.boundingBox()) ?? {};
      // The text's lower edge may reach at most 8 pixels below the top of the button.
      expect(y + height).toBeLessThan(pause!.y + 8);
    }).toPass();
  });
});
