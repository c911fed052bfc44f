/*
 * Has two browsers listen to one Jam and measures how far apart they play. One starts the music
 * and the Jam, the other joins by its code, and then each in turn skips, seeks, pauses or plays.
 * After a step the test waits until the other has followed, then compares both positions.
 */
import type { Page } from "@playwright/test";
import type { SampleServer } from "../server/createSampleServer";
import { connect } from "../server/testing/connect";
import { expect, test } from "./fixtures";
import { heard, listenIn, pressMediaKey } from "./listening";
import { open } from "./playing";

const TOGETHER_SEC = 0.25;

/**
 * Looks in as a further device of Ada's. While there is no group it returns an empty string, so a
 * poll for the code simply goes on.
 */
const codeOf = async (server: SampleServer) => {
  const { read } = await connect(server, "Ada", "onlooker");
  const [group] = await read("/SyncPlay/List");
  return /JAM-\d{4}/.exec(group?.GroupName ?? "")?.[0] ?? "";
};

/** How far the two are apart, both read at the same moment; a lot while one of them is silent. */
const apart = async (one: Page, other: Page) => {
  // The moment lies 150 ms ahead so that both pages have the call before it comes. Asked one after
  // the other, they would seem apart by the time between the calls.
  const at = Date.now() + 150;
  const read = async (page: Page) => {
    await page.evaluate((moment) => new Promise((resolve) => setTimeout(resolve, moment - Date.now())), at);
    return heard(page);
  };
  const [first, second] = await Promise.all([read(one), read(other)]);
  // 99 is far above the limit, so a poll continues through silence or a change of song. Otherwise
  // 12.40 and 12.55 give 0.15, which counts as together.
  if (!first.playing || !second.playing || first.song !== second.song) return 99;
  return Math.abs(first.sec - second.sec);
};

test("two browsers hear the same at the same moment: over songs, a seek and a pause", async ({
  page,
  context,
  server,
  signIn,
  openAnother,
}) => {
  await listenIn(context);
  await signIn("Ada");
  await open(page, "#/music");
  await page.getByRole("link", { name: "Low Tide Letters by" }).first().click();
  await page.getByTestId("album-screen").getByRole("button", { name: "Play", exact: true }).click();
  await expect.poll(async () => (await heard(page)).sec).toBeGreaterThan(0.5);
  await open(page, "#/music");
  await page.getByRole("button", { name: "Start a Jam" }).click();
  await expect.poll(() => codeOf(server)).toMatch(/JAM/);

  const friend = await openAnother("Ben");
  await listenIn(friend.context());
  // The page was already open when listening was set up, so it has to load again.
  await friend.reload();
  await open(friend, `#/jam/${await codeOf(server)}`);
  await friend.getByRole("button", { name: "Join", exact: true }).click();
  const together = () => expect.poll(() => apart(page, friend)).toBeLessThan(TOGETHER_SEC);
  await together();

  // Later in the song they are still together.
  await page.waitForTimeout(3000);
  await together();

  const { song } = await heard(page);
  await pressMediaKey(friend, "nexttrack");
  await expect.poll(async () => (await heard(page)).song).not.toBe(song);
  await together();

  // A small jump has everybody move, too.
  const { sec } = await heard(page);
  await pressMediaKey(page, "seekto", sec + 1);
  await together();
  await pressMediaKey(friend, "seekto", 40);
  // Both may still be together at the old place, so the jump must have arrived before they are
  // compared.
  await expect.poll(async () => (await heard(page)).sec).toBeGreaterThan(39);
  await together();

  await pressMediaKey(page, "pause");
  await expect.poll(async () => (await heard(friend)).playing).toBe(false);
  // `apart` answers 99 for paused players, so the positions are compared directly; they stand
  // still and needn't be read at one moment.
  expect(Math.abs((await heard(friend)).sec - (await heard(page)).sec)).toBeLessThan(TOGETHER_SEC);
  await pressMediaKey(friend, "play");
  await together();

  // The end of a song leads everybody to the next one, and no further.
  const last = await heard(page);
  await pressMediaKey(page, "seekto", 76);
  await expect.poll(async () => (await heard(page)).song).not.toBe(last.song);
  await together();
  // Had both browsers moved the Jam on at the song's end, a later song would be shown here.
  await expect(page.getByTestId("now-playing-screen")).toContainText("The Long Causeway");
});
