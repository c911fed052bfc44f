/*
 * Runs the request operations, the book and a demo frame together, from asking to arrival. Time is
 * faked, and since the book moves when it is read, tests advance the clock and then call an
 * operation. A second `open()` within a test plays the part of a page reload: the frame is new,
 * but local storage is kept.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { RequestAsk } from "../../source/contract/requests";
import { openFrame } from "../testing/openFrame";
import { createMockRequests } from "./createMockRequests";
import { createRequestBook } from "./createRequestBook";

// Faking the timers also fakes `Date`, which the book compares with `nextStepAt`.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  // The book is stored here, so requests of one test would otherwise turn up in the next.
  localStorage.clear();
});

/**
 * Opens as the administrator Ada, whose asks are approved at once. Tests that need a member's ask
 * call `as("Ben")` first.
 */
const open = () => {
  const { frame, heard } = openFrame();
  const book = createRequestBook(frame);
  const as = (userName: string, isAdmin = false) =>
    frame.open({ userId: userName, userName, isAdmin, server: "demo", avatarColor: "#9d50bb" });
  as("Ada", true);
  return { frame, heard, book, as, requests: createMockRequests(frame, book) };
};

const FERRY: RequestAsk = { kind: "film", tmdbId: 910_001, title: "The Last Ferry", year: 2023 };
const TIDE: RequestAsk = { kind: "show", tmdbId: 920_001, tvdbId: 820_001, title: "The Long Tide" };

test("a member's film is approved, comes after ten seconds, and is still there when the page opens again", async () => {
  const { frame, book, as, requests } = open();
  as("Ben");
  const { id } = (await requests.requestTitle(FERRY))!;
  // A request without approval has no next step, so even a minute changes nothing.
  vi.advanceTimersByTime(60_000);
  expect(await requests.getRequestStatus(FERRY)).toMatchObject({ status: "mine", request: { state: "requested" } });
  await expect(requests.requestTitle(FERRY)).rejects.toThrow("You've already asked for this.");

  book.decide(id, true);
  const stages = [];
  // Lands just before and on each limit: 3999 and 4000 ms after approval, then 9999 and 10000 ms.
  for (const ms of [3999, 1, 5999, 1]) {
    vi.advanceTimersByTime(ms);
    const mine = await requests.getMyRequests();
    stages.push(mine.find((request) => request.id === id)?.state);
  }
  expect(stages).toEqual(["approved", "downloading", "downloading", "available"]);
  const { status, itemId } = (await requests.getRequestStatus(FERRY))!;
  expect(status).toBe("library");
  expect(frame.title(itemId!)).toMatchObject({ name: "The Last Ferry", versions: [{ resolution: "1080p" }] });
  // An available request can't be decided any more.
  expect(book.decide(id, false)).toBeNull();

  // The new frame's library starts without the film; creating the book puts it back from the
  // stored request.
  expect(open().frame.title(itemId!).name).toBe("The Last Ferry");
});

test("who wants more of a show than was agreed to asks anew, and what has come stays", async () => {
  const { frame, book, as, requests } = open();
  await requests.requestTitle({ ...TIDE, seasons: [2] });
  vi.advanceTimersByTime(10_000);
  // The result isn't needed. The read itself makes the book take both steps that came due.
  await requests.getMyRequests();
  expect(frame.title("longtide").seasons.map(({ number }) => number)).toEqual([2]);

  as("Ben");
  // Ben's seasons join Ada's `[2]` and are sorted. As he is no administrator, the granted request
  // goes back to waiting.
  const asked = (await requests.requestTitle({ ...TIDE, seasons: [3, 1] }))!;
  expect(asked).toMatchObject({ state: "requested", seasons: [1, 2, 3] });
  expect(await requests.getRequestStatus(TIDE)).toMatchObject({ status: "mine", librarySeasons: [2] });
  // The page opens again.
  expect(
    open()
      .frame.title("longtide")
      .seasons.map(({ number }) => number),
  ).toEqual([2]);
  book.decide(asked.id, true);
  // Three episodes for each season that is still to come; season 2 is in the library and drops
  // out.
  expect((await requests.getMissingEpisodes(820_001)).map(({ season }) => season)).toEqual([1, 1, 1, 3, 3, 3]);
  vi.advanceTimersByTime(10_000);
  await requests.getMyRequests();
  expect(frame.title("longtide").seasons.map(({ number }) => number)).toEqual([1, 2, 3]);
});

test("a film in 4K is a request of its own, and shows have none", async () => {
  const { requests, frame } = open();
  // Upper case on purpose, since the search ignores case.
  const held = (await requests.searchRequestable("NORTHLIGHT", "film"))[0]!;
  expect(held).toMatchObject({ inLibrary: true, requested: "none" });
  const found = (await requests.searchRequestable("saltmarsh"))[0]!;
  const target = { kind: found.kind, tmdbId: found.tmdbId };
  expect(await requests.getRequestStatus(target)).toMatchObject({ status: "library", fourKOffered: true });
  // The same title is in the library in the ordinary version, yet the 4K status must not report
  // that copy.
  expect(await requests.getRequestStatus(target, { fourK: true })).toMatchObject({ status: "none", itemId: null });
  await requests.requestTitle({ ...target, fourK: true });
  vi.advanceTimersByTime(10_000);
  await requests.getMyRequests();
  // The 4K version is put before the ones already held, hence index 0.
  expect(frame.title("saltmarsh").versions[0]?.resolution).toBe("4K");
  await expect(requests.requestTitle({ ...TIDE, fourK: true })).rejects.toThrow("4K requests aren't taken");
  // Asking for a show in 4K is an error, while looking up its status gives an answer.
  expect(await requests.getRequestStatus(TIDE, { fourK: true })).toMatchObject({ status: "unrequestable" });
  await expect(requests.requestTitle({ kind: "film" })).rejects.toThrow("This title can't be requested.");
});

test("the search finds what the library lacks by all of its words, and knows its seasons", async () => {
  const { requests } = open();
  expect(await requests.searchRequestable("  ")).toEqual([]);
  // Words match in any order, but each of them has to occur in the name.
  expect((await requests.searchRequestable("ferry the last")).map(({ title }) => title)).toEqual(["The Last Ferry"]);
  const details = await requests.getRequestableTitle("show", { tvdbId: 820_001 });
  // The 48 minutes come from the first episode, as a show carries no runtime itself.
  expect(details).toMatchObject({ runtimeMinutes: 48, inLibrary: false, status: { status: "none" } });
  expect(details!.seasons.map(({ episodes }) => episodes)).toEqual([8, 6, 6]);
  expect(await requests.getRequestableTitle("film", { tmdbId: 5 })).toBeNull();
});

test.each([
  ["of another version", JSON.stringify({ version: 2, requests: [] })],
  ["that can't be read", "{"],
])("requests in a form %s begin anew", async (_, stored) => {
  // Has to be stored before `open()`, because the book is read once, on creation.
  localStorage.setItem("velmoria-demo-requests", stored);
  // These are the seeded requests that count as Ada's, not the whole seeded list.
  expect(await open().requests.getMyRequests()).toHaveLength(8);
});
