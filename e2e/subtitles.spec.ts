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
        element.currentTime = 121;
      });
      await expect(page.getByText("Il est 2:00, et tout va bien.")).toBeVisible();
    });
  });
}

test("subtitles that are pictures stand where they belong on the film", async ({ page, signIn }) => {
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

  await page.setViewportSize({ width: 1280, height: 720 });
  await signIn();
  await play(page);
  await choose(page, /German/);
  const picture = page.locator(`img[src$="${pixel}"]`);
  await expect
    .poll(async () => (await picture.boundingBox()) ?? {})
    .toMatchObject({ x: 320, y: 360, width: 640, height: 72 });
});
