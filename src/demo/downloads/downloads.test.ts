/*
 * Drives the downloads through the demo source and checks their order, duplicates, storage and the
 * other devices. The tests lean on the seven built-in records: a film and three episodes that are
 * done, a fourth episode at 0.72, and two that are queued. The slices and counts below follow from
 * that list and change with it. Storage is emptied first because flags kept there alter the
 * behaviour.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Source } from "../../source/contract/Source";
import { openDemo } from "../testing/openDemo";

beforeEach(() => localStorage.clear());
// Undoes the fake clock even when a test fails halfway, so that the next one isn't left waiting.
afterEach(() => vi.useRealTimers());

const states = async (source: Source) => (await source.getDownloads()).map(({ state }) => state);
const count = async (source: Source, state: string) => (await states(source)).filter((one) => one === state).length;

test("one download follows the other until the demo ends", async () => {
  vi.useFakeTimers();
  const source = openDemo({ simulateDownloads: true });
  const heard = vi.fn();
  source.subscribe(heard);
  // Thirteen steps of 0.02 bring the fourth episode from 0.72 to 0.98, just short of done. The
  // slice begins at the third episode, the last that was done from the start.
  vi.advanceTimersByTime(13_000);
  expect((await states(source)).slice(3)).toEqual(["done", "downloading", "queued", "queued"]);
  // The fourteenth step finishes it, and the next one starts within the same tick.
  vi.advanceTimersByTime(1000);
  expect((await states(source)).slice(3)).toEqual(["done", "done", "downloading", "queued"]);
  vi.advanceTimersByTime(100_000);
  expect(await count(source, "done")).toBe(7);
  // The sum of the ticks with something to do: 14 for the fourth episode and 50 each for the fifth
  // and the sixth. The timer fires 114 times in all, the last one finishing the list.
  expect(heard).toHaveBeenCalledTimes(114); // not a word once nothing is on its way

  await source.startDownload("brightwater");
  source.dispose();
  // Starting the film was itself announced, so the count is cleared before the silence is checked.
  heard.mockClear();
  vi.advanceTimersByTime(5000);
  expect((await source.getDownloads()).at(-1)?.progress).toBe(0);
  expect(heard).not.toHaveBeenCalled();
});

test("what is here already isn't fetched again, another version of it is", async () => {
  const source = openDemo();
  // Skips the seven built-in records, leaving those that the test added.
  const ids = async () => (await source.getDownloads()).slice(7).map(({ id }) => id);
  await source.startDownload("northlight");
  // The built-in film is version northlight-3, so neither this call nor the one before it, which
  // names no version, adds anything.
  await source.startDownload("northlight", undefined, { versionId: "northlight-3" });
  expect(await ids()).toEqual([]);
  await source.startDownload("northlight", undefined, { versionId: "northlight-1" });
  // The episode given twice yields one record, and its id has no version since no other copy was
  // there.
  await source.startDownloads("emberline", ["emberline-s1e1", "emberline-s1e1", "emberline-s1e2"]);
  expect(await ids()).toEqual([
    "dl-northlight-movie-northlight-1",
    "dl-emberline-emberline-s1e1",
    "dl-emberline-emberline-s1e2",
  ]);
});

test("all pause and go on, one at a time; what is done stays", async () => {
  const source = openDemo();
  await source.pauseAllDownloads();
  // The running episode and the two queued ones are paused; the film and three episodes stay done.
  expect([await count(source, "paused"), await count(source, "done")]).toEqual([3, 4]);
  await source.resumeAllDownloads();
  expect((await states(source)).slice(4)).toEqual(["downloading", "queued", "queued"]);

  // Picks places 0, 4 and 5 of the list: the finished film, the running episode and the first in
  // the queue.
  const [done, , , , current, next] = await source.getDownloads();
  await source.pauseDownload(done!.id);
  await source.pauseDownload(current!.id);
  // Resuming acts on paused and failed downloads, so the queued one stays queued.
  await source.resumeDownload(next!.id);
  expect((await states(source)).slice(4)).toEqual(["paused", "queued", "queued"]);
});

test("the space in use grows and shrinks with the downloads", async () => {
  const source = openDemo();
  // The film's 8.48 GB, three whole episodes and 0.72 of a fourth make 13.516. Without the film
  // 5.036 is left, which rounds to 5.
  expect((await source.getStorage()).usedByAppGb).toBe(13.5);
  await source.deleteDownload("dl-northlight");
  expect((await source.getStorage()).usedByAppGb).toBe(5);
});

test("another device is asked for a title once, and can be forgotten", async () => {
  const source = openDemo();
  const items = async (deviceId: string) =>
    (await source.getDownloadSync()).items.filter((item) => item.deviceId === deviceId);
  // The second round must add nothing, and neither must the request after it, for an episode that
  // the phone has already.
  for (let again = 0; again < 2; again++) await source.requestDownload("dev-phone", "emberline", "emberline-s1e3");
  await source.requestDownload("dev-phone", "quietfloor", "quietfloor-s1e1");
  expect((await items("dev-phone")).map(({ state }) => state)).toEqual(["done", "downloading", "requested"]);
  await source.forgetDevice("dev-phone");
  expect(await items("dev-phone")).toEqual([]);

  await source.renameDevice("Desk");
  // This device is listed first, and the phone is gone since it was forgotten.
  expect((await source.getDownloadSync()).devices.map(({ name }) => name)).toEqual(["Desk", "Living room TV"]);
  await source.renameDevice("  ");
  expect((await source.getDownloadSync()).devices[0]?.name).toBe("Chrome on Windows");
});
