/*
 * Drives the film player with a mouse, a keyboard, a finger and a remote, and checks what happens
 * to the seek bar, the focus and the film's position. The tests sign in, start a picture through
 * the helpers from playing, send input, then wait for the outcome, since seeking and hiding take
 * time. Controls that hide by themselves matter throughout: some tests wait for it, and one holds
 * them back with keepControls.
 */
import type { Page } from "@playwright/test";
import { FILM_SECONDS } from "../server/media/filmLength";
import { expect, test } from "./fixtures";
import { jump, keepControls, playEpisode, playhead, resumeFilm } from "./playing";

const seekBar = (page: Page) => page.getByRole("slider", { name: "Seek" });

test("the mouse looks ahead on the seek bar, and the film follows once it lets go", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("Cleo");
  await playEpisode(page, server);
  await page.mouse.move(400, 300);
  const bar = await seekBar(page).boundingBox();
  // Turns a share of the bar into a point at half its height: on a bar from x = 100 that is 1000
  // wide, 0.5 gives x = 600.
  const at = (share: number) => [bar!.x + bar!.width * share, bar!.y + bar!.height / 2] as const;
  await page.mouse.move(...at(0.2));
  await expect(page.getByTestId("scrub-frame")).toBeVisible();
  await page.mouse.down();
  await page.mouse.move(...at(0.5), { steps: 5 });
  await expect(page.getByTestId("scrub-preview")).toContainText("10:00");
  // The button is still down, so the film must not have jumped to 600 s yet. A playhead of 0,
  // which a film at rest gives, passes too.
  expect(await playhead(page)).toBeLessThan(60);
  await page.mouse.up();
  await expect.poll(() => playhead(page)).toBeGreaterThan(599);
  await page.mouse.move(400, 300);
  await expect(page.getByTestId("scrub-preview")).toHaveCount(0);
  await expect(seekBar(page)).toHaveCount(0);
});

test("the keyboard finds its place among the controls again, once they were gone", async ({ page, server, signIn }) => {
  await signIn("Cleo");
  await playEpisode(page, server);
  const focused = page.locator(":focus");
  // Each round tabs one control further, and the short timeout makes a miss cheap.
  await expect(async () => {
    await page.keyboard.press("Tab");
    await expect(focused).toHaveAccessibleName("Audio", { timeout: 100 });
  }).toPass();
  // Waits until the controls have hidden. The next Tab must then bring back Audio, not the control
  // after it.
  await expect(seekBar(page)).toHaveCount(0);
  await page.keyboard.press("Tab");
  await expect(focused).toHaveAccessibleName("Audio");
});

test.describe("on a phone", () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });

  test("a finger that misses the seek bar doesn't leave the film", async ({ page, context, server, signIn }) => {
    await signIn();
    await resumeFilm(page, server);
    await expect(page.locator("video")).toBeVisible();
    const film = page.url();
    const touches = await context.newCDPSession(page);
    // Without an x the list of touches is empty, which is how the protocol wants a touchEnd.
    const touch = (type: "touchStart" | "touchMove" | "touchEnd", x?: number) =>
      touches.send("Input.dispatchTouchEvent", { type, touchPoints: x === undefined ? [] : [{ x, y: 600 }] });
    await touch("touchStart", 60);
    for (let x = 70; x <= 330; x += 10) await touch("touchMove", x);
    await touch("touchEnd");
    // That nothing happens can't be polled for, so a wrong way back gets a second to show itself.
    await page.waitForTimeout(1000);
    expect(page.url()).toBe(film);
  });
});

test.describe("on a television", () => {
  test.use({ build: "tizen", viewport: { width: 1920, height: 1080 } });

  const focused = (page: Page) => page.locator(":focus");
  const press = async (page: Page, ...keys: string[]) => {
    for (const key of keys) await page.keyboard.press(key, { delay: 20 });
  };

  test("the remote reaches everything, and Back leads out one step at a time", async ({ page, server, signIn }) => {
    // Must come before the sign-in: an init script acts only on documents that load after it.
    await keepControls(page);
    await signIn("Cleo");
    await playEpisode(page, server);
    await expect(focused(page)).toHaveAccessibleName("Pause");

    await press(page, "ArrowDown");
    await expect(focused(page)).toHaveAccessibleName("Seek");
    await press(page, "ArrowRight", "ArrowRight", "ArrowRight");
    await expect(page.getByTestId("scrub-preview")).toContainText("00:3");
    await expect.poll(() => playhead(page)).toBeGreaterThan(30);

    await press(page, "ArrowDown", "ArrowRight", "Enter");
    await expect(page.getByRole("dialog", { name: "Audio" }).locator(":focus")).toHaveAccessibleName(/^English/);
    // Sent to the focused element and bubbling, so that listeners further up hear it as they would
    // a real key.
    const back = () =>
      page.evaluate(() => {
        const key = new KeyboardEvent("keydown", {
          keyCode: 10009,
          bubbles: true,
          cancelable: true,
        } as KeyboardEventInit);
        (document.activeElement ?? document.body).dispatchEvent(key);
      });
    await back();
    await expect(focused(page)).toHaveAccessibleName("Audio");
    await press(page, "ArrowUp");
    await expect(focused(page)).toHaveAccessibleName("Seek");
    await back();
    await expect(focused(page)).toHaveAccessibleName("Pause");
    await back();
    await expect(page.locator("video")).toHaveCount(0);
  });

  test("what is offered over a film without controls has the focus", async ({ page, server, signIn }) => {
    await signIn("Cleo");
    await playEpisode(page, server);
    // No keepControls here: the offer has to take the focus without them.
    await jump(page, 16);
    await expect(focused(page)).toContainText("Skip intro");
    await press(page, "Enter");
    await expect.poll(() => playhead(page)).toBeGreaterThan(44);
    await jump(page, FILM_SECONDS - 28);
    await expect(focused(page)).toContainText("Play now");
    await press(page, "ArrowRight");
    await expect(focused(page)).toContainText("Hide");
    await press(page, "Enter");
    await expect(page.getByText("Play now")).toHaveCount(0);
  });
});
