/*
 * Checks the hooks that read from a Source or from the platform, mostly for what they show between
 * two answers. Each test builds its own source and replaces just the methods it needs. Promises
 * from deferred are left open, so that the state while something loads can be looked at for as
 * long as needed.
 */
import { act, renderHook, waitFor } from "@testing-library/react";
import type { PropsWithChildren } from "react";
import { afterEach, expect, test, vi } from "vitest";
import { connectivity } from "../../platform/connectivity";
import type { Source } from "../contract/Source";
import type { Episode, Version } from "../contract/titles";
import { SourceProvider } from "../SourceProvider";
import { createTestSource } from "../testing/createTestSource";
import { deferred } from "../testing/deferred";
import { series } from "../testing/titles";
import { useAppVisible } from "./useAppVisible";
import { useEpisode } from "./useEpisode";
import { useFeatures } from "./useFeatures";
import { useOnline } from "./useOnline";
import { useSeasonEpisodes } from "./useSeasonEpisodes";
import { useToday } from "./useToday";
import { useVersions } from "./useVersions";
import { useVersionsEarly } from "./useVersionsEarly";

/**
 * Options for renderHook that put the hook under a provider. Tests that change their props spread
 * them next to initialProps.
 */
const within = (source: Source) => ({
  wrapper: ({ children }: PropsWithChildren) => <SourceProvider source={source}>{children}</SourceProvider>,
});

// Runs after a failed test too, so fake time doesn't leak into the tests that wait in real time.
afterEach(() => vi.useRealTimers());

test("the day changes at midnight, and is drawn again only then", () => {
  // Months count from zero, so this is 14 March, 22:59 in local time.
  vi.useFakeTimers({ now: new Date(2026, 2, 14, 22, 59) });
  const draw = vi.fn(useToday);
  const { result } = renderHook(() => draw());
  // An hour leads to 23:59, still the same day, and the hook must not have drawn a second time.
  // The minute after it reaches midnight.
  act(() => void vi.advanceTimersByTime(3_600_000));
  expect([result.current, draw.mock.calls.length]).toEqual(["2026-03-14", 1]);
  act(() => void vi.advanceTimersByTime(60_000));
  expect(result.current).toBe("2026-03-15");
});

test("features are drawn again only when they changed", () => {
  const { source, emit } = createTestSource();
  // The spy calls the real hook and counts how often it is drawn.
  const draw = vi.fn(useFeatures);
  const { result } = renderHook(() => draw(), within(source));
  // The topic is announced though nothing changed, which must not cause another draw.
  act(() => emit("features"));
  expect(draw).toHaveBeenCalledOnce();
  // The record is changed in place and another topic is announced; the hook is expected to show
  // the change all the same.
  source.features.music = true;
  act(() => emit("home"));
  expect(result.current.music).toBe(true);
});

test("another episode never stands in the place of the one that loads", async () => {
  // This is never resolved, so the second episode stays on its way until the test ends.
  const second = deferred<Episode | null>();
  const first = { id: "e1" } as Episode;
  const { source } = createTestSource({ getEpisode: async (id) => (id === "e1" ? first : second.promise) });
  const { result, rerender } = renderHook(({ id }) => useEpisode(id), {
    ...within(source),
    initialProps: { id: "e1" },
  });
  await waitFor(() => expect(result.current).toBe(first));
  rerender({ id: "e2" });
  // Looked at directly after the new id, without waiting: the first episode has to be gone in that
  // very draw.
  expect(result.current).toBeNull();
});

test("a season that carries its episodes asks for none", async () => {
  const getSeasonEpisodes = vi.fn(async () => [{ id: "read" } as Episode]);
  const { source } = createTestSource({ getSeasonEpisodes });
  // Called without arguments it gives a season with no episodes, which is the case in which the
  // hook has to ask the source.
  const season = (...episodes: Episode[]) => ({ id: "s1", number: 1, name: "", image: "", episodes });
  const { result, rerender } = renderHook(({ shown }) => useSeasonEpisodes(series("show"), shown), {
    ...within(source),
    initialProps: { shown: season({ id: "carried" } as Episode) },
  });
  // Lets pending promises finish, so that a request made by mistake would show up in the checks
  // below.
  await act(async () => {});
  expect(result.current).toEqual({ episodes: [{ id: "carried" }], loading: false });
  expect(getSeasonEpisodes).not.toHaveBeenCalled();
  rerender({ shown: season() });
  await waitFor(() => expect(result.current).toEqual({ episodes: [{ id: "read" }], loading: false }));
});

test("episodes that couldn't be read are asked for again, and are on their way until then", async () => {
  vi.useFakeTimers();
  // Only the first call fails; later ones fall back to the function given to vi.fn.
  const getSeasonEpisodes = vi.fn(async () => [{ id: "read" } as Episode]).mockRejectedValueOnce(new Error("offline"));
  const { source } = createTestSource({ getSeasonEpisodes });
  const season = { id: "s1", number: 1, name: "", image: "", episodes: [] };
  const { result } = renderHook(() => useSeasonEpisodes(series("show"), season), within(source));
  // The first request has failed by now, yet the screen is still told that episodes are loading,
  // not that there are none.
  await act(() => vi.advanceTimersByTimeAsync(100));
  expect(result.current).toEqual({ episodes: [], loading: true });
  await act(() => vi.advanceTimersByTimeAsync(10_000));
  expect(result.current).toEqual({ episodes: [{ id: "read" }], loading: false });
});

test("one season's episodes never stand under another's name", async () => {
  const second = deferred<Episode[]>();
  const read = [{ id: "s1e1" } as Episode];
  const { source } = createTestSource({
    getSeasonEpisodes: async (_series, seasonId) => (seasonId === "s1" ? read : second.promise),
  });
  const season = (id: string) => ({ id, number: 1, name: "", image: "", episodes: [] });
  const { result, rerender } = renderHook(({ shown }) => useSeasonEpisodes(series("show"), shown), {
    ...within(source),
    initialProps: { shown: season("s1") },
  });
  await waitFor(() => expect(result.current.episodes).toEqual(read));
  rerender({ shown: season("s2") });
  // Checked twice, at once and after pending promises have run, because the old episodes could
  // also come back with a later draw.
  expect(result.current).toEqual({ episodes: [], loading: true });
  await act(async () => {});
  expect(result.current.episodes).toEqual([]);
});

test("one episode's versions are never offered for another", async () => {
  const second = deferred<Version[]>();
  const first = [{ id: "v1" } as Version];
  // The first episode is answered at once and the other one stays open, so a version seen after
  // the change could only be the wrong one.
  const { source } = createTestSource({
    getVersions: async (_title, episodeId) => (episodeId === "e1" ? first : second.promise),
  });
  const { result, rerender } = renderHook(({ id }) => useVersions(series("show"), id), {
    ...within(source),
    initialProps: { id: "e1" },
  });
  await waitFor(() => expect(result.current.versions).toEqual(first));
  rerender({ id: "e2" });
  await act(async () => {});
  expect(result.current).toEqual({ versions: [], loading: true });
});

test("a title's page has its versions read once, as soon as it knows what Play would start", () => {
  const prefetchVersions = vi.fn(() => true);
  const { source } = createTestSource({ prefetchVersions });
  const { rerender } = renderHook(({ shown }) => useVersionsEarly("show", undefined, shown), {
    ...within(source),
    initialProps: { shown: undefined as ReturnType<typeof series> | undefined },
  });
  expect(prefetchVersions).not.toHaveBeenCalled();
  // The two titles are different objects with different years but the same next episode. A new
  // copy of the title must not lead to a second request.
  for (const year of [1, 2]) rerender({ shown: series("show", { year, nextEpisode: { id: "e1" } as Episode }) });
  expect(prefetchVersions.mock.calls).toEqual([["show", "e1", { direct: true }]]);
});

test("screens hear when the server can't be reached", () => {
  const { result } = renderHook(() => useOnline());
  // The connectivity module is shared by whatever imports it, so the test also ends online, as
  // later tests expect.
  act(() => connectivity.setOnline(false));
  expect(result.current).toBe(false);
  act(() => connectivity.setOnline(true));
  expect(result.current).toBe(true);
});

test("screens hear when nobody looks at the app", () => {
  const { result } = renderHook(() => useAppVisible());
  expect(result.current).toBe(true);
  // The getter has to answer "hidden" before the event goes out, because the hook reads the state
  // again when it hears of a change.
  vi.spyOn(document, "visibilityState", "get").mockReturnValue("hidden");
  act(() => void document.dispatchEvent(new Event("visibilitychange")));
  expect(result.current).toBe(false);
});
