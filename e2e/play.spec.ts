/*
 * Checks that films start from the home page and get going, even when the app's files or the
 * server's pictures no longer come. The proof is a playhead that moves on.
 */
import { expect, test } from "./fixtures";
import { open, playhead, resumeFilm } from "./playing";

test("a film plays from its page", async ({ page, signIn }) => {
  await signIn();
  await page
    .getByTestId("home-hero")
    .getByRole("button", { name: /resume|play/i })
    .click();
  const video = page.locator("video");
  await expect.poll(() => video.evaluate((element: HTMLVideoElement) => element.currentTime)).toBeGreaterThan(1);
});

test("a film plays though the page's own host has gone since home was drawn", async ({ page, signIn }) => {
  // The waiting starts before signing in, because these files may arrive during it. Their bodies
  // have to be complete before the route cuts off further assets.
  const fetchedAhead = ["browse", "PlayerScreen", "hls"].map((name) => page.waitForResponse(`**/assets/${name}-*.js`));
  await signIn();
  for (const file of await Promise.all(fetchedAhead)) await file.finished();
  await page.route("**/assets/**", (route) => route.abort());
  await page
    .getByTestId("home-hero")
    .getByRole("button", { name: /resume|play/i })
    .click();
  await expect.poll(() => playhead(page)).toBeGreaterThan(1);
});

test("a film doesn't wait for the posters of the page before it", async ({ page, server, signIn }) => {
  await signIn();
  server.control.fault({ path: "/Velmoria/Image/**", hang: true });
  // As many as a browser asks one server for at a time.
  const pictures = () => server.requests().filter(({ url }) => url.startsWith("/Velmoria/Image")).length;
  const before = pictures();
  await open(page, "#/movies");
  await expect.poll(pictures).toBeGreaterThanOrEqual(before + 6);
  // The pictures still hang at this point. The film resumes at 120 seconds, so a playhead beyond
  // that means its requests got through.
  await resumeFilm(page, server);
  await expect.poll(() => playhead(page)).toBeGreaterThan(120);
});
