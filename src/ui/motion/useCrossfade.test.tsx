/*
 * Drives the crossfade with a fake clock and pictures that load only when a test says so. `show`
 * changes the picture, `load` settles its prefetch, `pass` moves the clock, and `drawn` lists the
 * layers back to front as "uri opacity".
 */
import { act, cleanup, renderHook } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { prefetchPicture } from "./prefetchPicture";
import { useCrossfade } from "./useCrossfade";

vi.mock("./prefetchPicture", () => ({ prefetchPicture: vi.fn() }));

const loaded = new Map<string, () => void>();

beforeEach(() => {
  vi.useFakeTimers();
  loaded.clear();
  // Keeps each promise's resolver under its uri, for `load` to call later.
  vi.mocked(prefetchPicture).mockImplementation((uri) => new Promise((done) => void loaded.set(uri, done)));
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const start = (uri: string | undefined) => {
  const { result, rerender } = renderHook(({ uri }) => useCrossfade(uri), { initialProps: { uri } });
  return {
    show: (next: string | undefined) => rerender({ uri: next }),
    load: (next: string) => act(async () => loaded.get(next)?.()),
    pass: (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms)),
    drawn: () => result.current.map(({ uri, opacity }) => `${uri} ${opacity}`),
  };
};

test("a picture fades in once it has loaded, and the one below it goes", async () => {
  const art = start("a");
  expect(art.drawn()).toEqual(["a 1"]);
  art.show("b");
  expect(art.drawn()).toEqual(["a 1"]);
  await art.load("b");
  expect(art.drawn()).toEqual(["a 1", "b 0"]);
  // Enough for the two frames before the fade starts, too little for it to end.
  await art.pass(100);
  expect(art.drawn()).toEqual(["a 1", "b 1"]);
  // 750 ms since loading by now, past the 650 of the fade and the 60 for which the front stays
  // covered.
  await art.pass(650);
  expect(art.drawn()).toEqual(["b 1"]);
});

test("a newer picture ends the running fade", async () => {
  const art = start("a");
  art.show("b");
  await art.load("b");
  await art.pass(100);
  art.show("c");
  // "b" was still the incoming one, and becomes the front before "c" has loaded.
  expect(art.drawn()).toEqual(["b 1"]);
  await art.load("c");
  await art.pass(800);
  expect(art.drawn()).toEqual(["c 1"]);
});

test("a picture that loads after the old one was asked for again stays away", async () => {
  const art = start("a");
  art.show("b");
  art.show("a");
  // Its prefetch still settles, but the effect that waited for it has been cleaned up.
  await art.load("b");
  await art.pass(800);
  expect(art.drawn()).toEqual(["a 1"]);
});

test("the first picture and an empty place come without a fade", () => {
  const art = start(undefined);
  art.show("a");
  expect(art.drawn()).toEqual(["a 1"]);
  art.show(undefined);
  expect(art.drawn()).toEqual([]);
});
