import type { Page } from "@playwright/test";
import { admitCastSender } from "../scripts/admitCastSender.mjs";
import { expect, test } from "./fixtures";
import { playhead, reports, resumeFilm } from "./playing";

type CastLoad = { currentTime: number; media: { metadata: { images: { url: string }[] } } };

const key = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: typeof name === "string" });
const remote = (page: Page) => page.getByTestId("cast-remote");

/** Picks the only other device of the user. */
const pickDevice = async (page: Page) => {
  await page.mouse.move(500, 200);
  await key(page, "Cast").click();
  await page.getByTestId("cast-sheet").getByText("READY").click();
  await expect(remote(page)).toBeVisible();
};

test("a film goes on in another window, is steered from here, and comes back to the second", async ({
  page,
  server,
  signIn,
  openAnother,
}) => {
  const tv = await openAnother();
  await signIn();
  await resumeFilm(page, server);
  await expect.poll(() => playhead(page)).toBeGreaterThan(121);
  await pickDevice(page);

  await expect.poll(() => playhead(tv)).toBeGreaterThan(121);
  await expect(page.locator("video")).toHaveCount(0);

  await key(page, "Pause").click();
  await expect.poll(() => playhead(tv)).toBe(0);
  await key(page, "Play").click();
  await expect.poll(() => playhead(tv)).toBeGreaterThan(121);

  const bar = (await page.getByRole("slider", { name: "Seek" }).boundingBox())!;
  await page.mouse.click(bar.x + bar.width / 2, bar.y + bar.height / 2);
  await expect.poll(() => playhead(tv)).toBeGreaterThan(590);

  await key(page, "Switch device").click();
  const there = await playhead(tv);
  await key(page, /^Play here/).click();
  await expect.poll(() => playhead(page)).toBeGreaterThan(there);
  expect(Math.abs((await playhead(page)) - there)).toBeLessThan(8);
  expect(await playhead(tv)).toBe(0);
});

test.describe("on Google Cast, in Chromium", () => {
  const SENDER = "https://cast.example/sender.js";

  // To the browser, a page that the test answers itself doesn't come from this machine, where the server is.
  test.use({ permissions: ["local-network-access"] });

  test.beforeEach(async ({ page }) => {
    await page.addInitScript(() => Object.assign(window, { chrome: "chrome" in window ? window.chrome : {} }));
    await page.route(`${SENDER}*`, (route) =>
      route.fulfill({ contentType: "text/javascript", path: "e2e/standInCastSender.js" }),
    );
    // The page as a build makes it that was given this address.
    await page.route(
      ({ pathname }) => pathname === "/",
      async (route) => {
        const response = await route.fetch();
        await route.fulfill({ response, body: admitCastSender(await response.text(), SENDER) });
      },
    );
  });

  test("a film plays there, is reported from here, and comes back to the second", async ({ page, server, signIn }) => {
    await signIn();
    await resumeFilm(page, server);
    await expect.poll(() => playhead(page)).toBeGreaterThan(120.5);
    await page.mouse.move(500, 200);
    await key(page, "Cast").click();
    await key(page, /^Chromecast or Google TV/).click();
    await expect(remote(page).getByText("CASTING TO DEN")).toBeVisible();

    const [load, ...others] = await page.evaluate(() => (window as unknown as { castLoads: CastLoad[] }).castLoads);
    expect(others).toEqual([]);
    expect(load).toMatchObject({ autoplay: true, media: { metadata: { title: "Dry River" } } });
    expect(load?.currentTime).toBeGreaterThanOrEqual(120);
    expect(load?.media.metadata.images[0]?.url).not.toMatch(/api_?key/i);

    await key(page, "Forward 10 seconds").click();
    await key(page, "Pause").click();
    await expect.poll(() => reports(server).at(-1)).toMatchObject({ event: "progress" });
    expect(reports(server).at(-1)!.sec).toBeGreaterThan(129);

    await key(page, "Switch device").click();
    await key(page, /^Play here/).click();
    await expect.poll(() => playhead(page)).toBeGreaterThan(130);
    expect(await playhead(page)).toBeLessThan(140);
  });
});
