/*
 * Checks which preview pictures are chosen, how long their addresses are held, and where skippable
 * parts are read from. The choice of a layout is tried directly on plain data, the rest through
 * the playback API with prepared answers or a replaced ticket call. Time is faked throughout,
 * since the end of an address is measured against the clock.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { JellyfinTrickplay } from "../../jellyfin/items";
import { openPlayback } from "../testing/openPlayback";
import { pickTrickplay } from "./pickTrickplay";

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const sheets = (Width: number, more: Partial<JellyfinTrickplay> = {}): JellyfinTrickplay => ({
  Width,
  Height: 90,
  TileWidth: 5,
  TileHeight: 5,
  ThumbnailCount: 60,
  Interval: 10_000,
  ...more,
});

// The version asked for is "ab-c". In the second case its key has no dash, and 240 and 400 are
// both 80 away from 320, so the narrower wins. In the third neither spelling is there, so the
// first key is taken, and its sheet of 320 drops out for an interval of 0.
test.each([
  [{ "ab-c": { 160: sheets(160), 320: sheets(320), 640: sheets(640) } }, 320, "ab-c"],
  [{ other: {}, abc: { 240: sheets(240), 400: sheets(400) } }, 240, "abc"],
  [{ other: { 160: sheets(160), 320: sheets(320, { Interval: 0 }) } }, 160, "other"],
  [{ abc: { 320: sheets(320, { Interval: 0 }) } }, undefined, undefined],
  [{}, undefined, undefined],
])("of %o the pictures of width %s are taken", (held, width, mediaSourceId) => {
  const picked = pickTrickplay(held, "ab-c");
  expect([picked?.layout.width, picked?.mediaSourceId]).toEqual([width, mediaSourceId]);
});

test("a sheet is asked for until its address is known, under the version that it was made from", async () => {
  const { api, client } = openPlayback({
    answer: () => ({ Items: [{ Id: "film", Trickplay: { other: { 160: sheets(160) } } }] }),
  });
  // Only the first call fails; later ones reach the real method.
  const ticket = vi.spyOn(client, "createMediaTicket").mockRejectedValueOnce(new Error("no connection"));
  const frames = await api.getPreviewFrames("film", "film");
  if (frames?.kind !== "trickplay") throw new Error("no trickplay");
  await expect(frames.tileUrl(2)).rejects.toThrow("no connection");
  const [first] = await Promise.all([frames.tileUrl(2), frames.tileUrl(2)]);
  expect(first).toContain("/Videos/film/Trickplay/160/2.jpg?MediaSourceId=other");
  // One call failed and was not held, and the two at the same time shared the second.
  expect(ticket).toHaveBeenCalledTimes(2);
});

test("the plugin's pictures keep their address until a minute before it ends", async () => {
  const { api, client } = openPlayback({ gates: { seekPreviews: true }, answer: () => ({ Items: [] }) });
  let count = 0;
  client.createMediaTicket = async () => ({ url: `frames-${++count}`, expiresAt: Date.now() + 120_000 });
  const address = async () => {
    const frames = await api.getPreviewFrames("film", "film");
    return frames?.kind === "frames" && frames.base;
  };
  expect([await address(), await address()]).toEqual(["frames-1", "frames-1"]);
  // Of 120 seconds exactly 60 are left, which is no longer more than the margin.
  vi.advanceTimersByTime(60_000);
  expect(await address()).toBe("frames-2");
});

test("without pictures there are no previews", async () => {
  expect(await openPlayback().api.getPreviewFrames("film", "film")).toBeNull();
  expect(await openPlayback({ gates: { seekPreviews: true } }).api.getPreviewFrames("film", "film")).toBeNull();
});

test.each([
  ["plugin", "/Velmoria/Segments/e1"],
  ["jellyfin", "/MediaSegments/e1"],
] as const)("what can be skipped is asked of the %s", async (skipSegments, path) => {
  const intro = { kind: "intro", startSec: 5, endSec: 65 };
  const { api, lines } = openPlayback({
    gates: { skipSegments },
    // One answer serves both sources: the plugin's segments are in seconds, the server's Items in
    // ticks, where 5e7 are 5 seconds.
    answer: ({ url }) =>
      url.includes("/broken")
        ? new Response("", { status: 500 })
        : { segments: [intro], Items: [{ Type: "Intro", StartTicks: 5e7, EndTicks: 65e7 }] },
  });
  expect(await api.getSkipSegments("show", "e1")).toEqual([intro]);
  expect(lines()).toEqual([`GET ${path}`]);
  // Without an episode the title's own id is asked for, which leads to the refused address.
  expect(await api.getSkipSegments("broken")).toEqual([]);
});
