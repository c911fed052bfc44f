/*
 * Runs useQuery in a rendered hook against a test Source, together with the cache and the device
 * store behind it. A test steers time by hand: deferred promises decide when an answer arrives,
 * emit announces a change, and an async act lets the effects and promises that follow settle. It
 * then checks both what the screen shows and how often the Source was asked or what the store was
 * given.
 */
import { act, renderHook, waitFor } from "@testing-library/react";
import type { PropsWithChildren } from "react";
import { expect, test, vi } from "vitest";
import type { QueryStore, Source } from "../contract/Source";
import type { Topic } from "../contract/topics";
import { SourceProvider } from "../SourceProvider";
import { createTestSource } from "../testing/createTestSource";
import { deferred } from "../testing/deferred";
import { peekQuery, prefetchQuery } from "./queriesOf";
import { query } from "./query";
import { useQuery } from "./useQuery";

const within = (source: Source) => ({
  wrapper: ({ children }: PropsWithChildren) => <SourceProvider source={source}>{children}</SourceProvider>,
});

test("two screens that ask the same share one load", async () => {
  const load = vi.fn(async () => "home");
  const home = query({ key: "home", load });
  // Both hooks stand in one component, so they ask within the same round of effects, before either
  // has an answer.
  const { result } = renderHook(() => [useQuery(home), useQuery(home)], within(createTestSource().source));
  expect(result.current[0]).toMatchObject({ data: undefined, loading: true });
  await waitFor(() => expect(result.current.map(({ data }) => data)).toEqual(["home", "home"]));
  expect(load).toHaveBeenCalledOnce();
});

test("an answer follows the changes that concern it", async () => {
  const { source, emit } = createTestSource();
  // Answers with the number of its own call, so the data on screen tells which load it came from.
  const load = vi.fn(async () => load.mock.calls.length);
  // The query is a new object at each draw. That starts no new load, because the effect that asks
  // depends on the key as a string.
  const { result } = renderHook(() => useQuery(query({ key: "albums", topics: ["music"], load })), within(source));
  await waitFor(() => expect(result.current.data).toBe(1));
  await act(async () => emit("books"));
  expect(load).toHaveBeenCalledTimes(1);
  // A topic that the query follows, a wide one that reaches every query, and a change without
  // topics. Each asks once more: 1 + 3 = 4 loads.
  const followed: Topic[][] = [["music"], ["requests"], []];
  for (const topics of followed) await act(async () => emit(...topics));
  expect(result.current).toMatchObject({ data: 4, loading: false });
});

test("a fresh answer stands without a new load, until someone asks for one", async () => {
  const { source } = createTestSource();
  const load = vi.fn(async () => load.mock.calls.length);
  const guide = query({ key: "guide", staleTime: 60_000, load });
  expect(await prefetchQuery(source, guide)).toBe(1);
  const { result } = renderHook(() => useQuery(guide), within(source));
  expect(result.current).toMatchObject({ data: 1, loading: false });
  // reload raises the round, and a raised round makes the hook ask without looking at staleTime.
  await act(async () => result.current.reload());
  expect(result.current.data).toBe(2);
});

test("a screen that finds a fresh answer is drawn once", async () => {
  const { source } = createTestSource();
  const guide = query({ key: "guide", staleTime: 60_000, load: async () => "guide" });
  await prefetchQuery(source, guide);
  const draw = vi.fn(() => useQuery(guide));
  renderHook(draw, within(source));
  // Gives the effect time to run, so that a second draw caused by it would be counted. None comes,
  // as the state record stays the same object when nothing in it changes.
  await act(async () => {});
  expect(draw).toHaveBeenCalledOnce();
});

test("the earlier answer stays while another loads, and after a failure", async () => {
  const { source } = createTestSource();
  // The text is a dependency, so each text has a key and an answer of its own.
  const search = (text: string) =>
    query({ key: "search", deps: [text], load: () => (text === "!" ? Promise.reject("no") : Promise.resolve(text)) });
  const { result, rerender } = renderHook(({ text }) => useQuery(search(text)), {
    ...within(source),
    initialProps: { text: "a" },
  });
  await waitFor(() => expect(result.current.loading).toBe(false));
  rerender({ text: "!" });
  // Nothing is held for "!", so the answer to "a" is carried over until the load settles.
  expect(result.current).toMatchObject({ data: "a", loading: true });
  await waitFor(() => expect(result.current).toMatchObject({ data: "a", error: "no", loading: false }));
  rerender({ text: "b" });
  // The data is carried to the next question, but not the failure: "no" belonged to "!".
  expect(result.current).toMatchObject({ data: "a", error: undefined, loading: true });
  await waitFor(() => expect(result.current).toMatchObject({ data: "b", error: undefined, loading: false }));
});

test("an answer to the question before never replaces the present one", async () => {
  const { source } = createTestSource();
  const slow = deferred<string>();
  const search = (text: string) =>
    query({ key: "search", deps: [text], load: async () => (text === "slow" ? slow.promise : text) });
  const { result, rerender } = renderHook(({ text }) => useQuery(search(text)), {
    ...within(source),
    initialProps: { text: "slow" },
  });
  // The new key ends the first effect, whose answer may then no longer reach the screen.
  rerender({ text: "quick" });
  await waitFor(() => expect(result.current.data).toBe("quick"));
  await act(async () => slow.resolve("slow"));
  expect(result.current.data).toBe("quick");
  // The late answer isn't lost: the cache holds it under its own key, for whoever asks that
  // question again.
  expect(peekQuery(source, search("slow"))).toBe("slow");
});

test("a query that isn't live asks each time and hears of no change", async () => {
  const { source, emit } = createTestSource();
  const load = vi.fn(async () => 1);
  const files = query({ key: "files", live: false, load });
  const { unmount } = renderHook(() => useQuery(files), within(source));
  // Without topics this would reach any hook that subscribed, but one that isn't live doesn't
  // subscribe.
  await act(async () => emit());
  expect(load).toHaveBeenCalledTimes(1);
  unmount();
  const { result } = renderHook(() => useQuery(files), within(source));
  // The first hook's answer was not shared, so this one starts with nothing and loads for itself.
  expect(result.current.data).toBeUndefined();
  await waitFor(() => expect(load).toHaveBeenCalledTimes(2));
});

/**
 * A device store that gives the same answer for every key and records what it is asked to keep.
 */
const keeping = (kept?: unknown) => {
  const store: QueryStore = { get: async () => kept, put: vi.fn(), clear: async () => {} };
  return store;
};

test("what the device kept shows until the server has answered", async () => {
  const queryStore = keeping(["kept"]);
  const { source } = createTestSource({ queryStore });
  const answer = deferred<string[]>();
  // Despite the staleTime, an answer from the device doesn't count as fresh: loading stays true
  // until the server's arrives.
  const home = query({ key: "home", persist: true, staleTime: 60_000, load: () => answer.promise });
  const { result } = renderHook(() => useQuery(home), within(source));
  await waitFor(() => expect(result.current).toMatchObject({ data: ["kept"], loading: true }));
  await act(async () => answer.resolve(["new"]));
  expect(result.current).toMatchObject({ data: ["new"], loading: false });
  // The store's key also holds the server, the user and the dependencies, so only a part of it is
  // compared.
  expect(queryStore.put).toHaveBeenCalledWith(expect.stringContaining("home"), ["new"]);
});

test("of answers that replace each other, the device keeps the latest alone", async () => {
  const queryStore = keeping();
  const { source } = createTestSource({ queryStore });
  const titles = (ids: string) =>
    query({ key: "home:titles", deps: [ids], persist: "latest", load: async () => [`titles ${ids}`] });
  const { result, rerender } = renderHook(({ ids }) => useQuery(titles(ids)), {
    ...within(source),
    initialProps: { ids: "1" },
  });
  await waitFor(() => expect(result.current.data).toEqual(["titles 1"]));
  rerender({ ids: "2" });
  await waitFor(() => expect(result.current.data).toEqual(["titles 2"]));
  const keys = vi.mocked(queryStore.put).mock.calls.map(([key]) => key);
  // With "latest" the dependencies are left out of the store's key, so both puts go to one key and
  // the second replaces the first.
  expect(keys).toEqual([keys[0], keys[0]]);
});

test("what the device kept shows also when the server can't be reached at all", async () => {
  const kept = deferred<string[]>();
  const queryStore: QueryStore = { ...keeping(), get: () => kept.promise };
  const { source } = createTestSource({ queryStore });
  // Fails while the device's storage is still being read. askQuery waits for that reading before
  // it passes the failure on, which is why data and error end up side by side.
  const home = query({ key: "home", persist: true, load: () => Promise.reject("offline") });
  const { result } = renderHook(() => useQuery(home), within(source));
  await act(async () => {}); // the load has failed by now
  await act(async () => kept.resolve(["kept"]));
  expect(result.current).toMatchObject({ data: ["kept"], error: "offline", loading: false });
});

test("neither an empty list nor the answer of a user who left is kept", async () => {
  const queryStore = keeping();
  let userId = "ana";
  const getSession = () => ({ userId, userName: "", server: "", isAdmin: false, avatarColor: "" });
  const { source } = createTestSource({ queryStore, getSession });
  const answer = deferred<string[]>();
  const ask = (key: string, load: () => Promise<string[]>) =>
    renderHook(() => useQuery(query({ key, persist: true, load })), within(source));

  // Loads without failure, yet an empty list is not handed to the store.
  const empty = ask("empty", async () => []);
  await waitFor(() => expect(empty.result.current.loading).toBe(false));
  ask("history", async () => (userId === "ana" ? answer.promise : []));
  // Changes the user while Ana's load is open. The store files under whoever is signed in, so
  // askQuery compares the key from before the load with the present one and keeps nothing when
  // they differ.
  userId = "ben";
  await act(async () => answer.resolve(["Ana's"]));
  expect(queryStore.put).not.toHaveBeenCalled();
});

test("of two answers the device keeps the one from after the last change, whichever comes first", async () => {
  const queryStore = keeping();
  const { source, emit } = createTestSource({ queryStore });
  const answers = [deferred<string[]>(), deferred<string[]>()];
  // The call is counted before this runs, so the first load takes the answer at index 0 and the
  // second the one at index 1.
  const load = vi.fn(() => answers[load.mock.calls.length - 1]!.promise);
  const { result } = renderHook(() => useQuery(query({ key: "home", persist: true, load })), within(source));
  // A change under the query's own key starts a second load while the first is still open.
  await act(async () => emit("home"));
  await act(async () => answers[1]!.resolve(["new"]));
  // The first load began before the change. Its answer comes last, but neither the screen nor the
  // store takes it.
  await act(async () => answers[0]!.resolve(["old"]));
  expect(result.current.data).toEqual(["new"]);
  expect(vi.mocked(queryStore.put).mock.calls).toEqual([[expect.any(String), ["new"]]]);
});
