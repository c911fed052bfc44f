/*
 * Checks the course of a request from asking to arrival, and what different people get to see of
 * it. Each test opens a real frame and game book over `localStorage` and moves fake time forward,
 * so the expected states depend on the exact lengths of the steps. Opening a second time within a
 * test reads what the first one stored, as a reload would.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createDemoFrame } from "../frame/createDemoFrame";
import { createGameBook } from "./createGameBook";
import { createMockGames } from "./createMockGames";

beforeEach(() => void vi.useFakeTimers());
// Session and book outlive a test in storage, and would be the start of the next one.
afterEach(() => {
  vi.useRealTimers();
  localStorage.clear();
});

/** Two people share one page; `as` says who holds it. */
const open = () => {
  // With a latency, `getGames` would wait for a fake timer that nobody moves.
  const { frame } = createDemoFrame({ art: (fileName) => fileName, latencyMs: 0 });
  const book = createGameBook(frame);
  const as = (userName: string, isAdmin = false) =>
    frame.open({ userId: userName, userName, isAdmin, server: "demo", avatarColor: "#9d50bb" });
  as("Ada", true);
  return { games: createMockGames(frame, book), book, as };
};

const SNES = { id: 19, slug: "snes", name: "Super Nintendo Entertainment System" };
const wanted = { igdbId: 511, platform: SNES, name: "Night Train to Ostry" };

test("a game that is asked for comes step by step, and is in the library a while later", async () => {
  const { games } = open();
  const held = (await games.getGames()).games.length;
  expect(await games.requestGame(wanted)).toMatchObject({ state: "searching" });
  const states = [];
  // Adds up to 499, 500, 1800, 2200 and 5199 ms: just before the first step, on it, at the start
  // of importing, on the last step, and one millisecond before the game arrives.
  for (const ms of [499, 1, 1300, 400, 2999]) {
    await vi.advanceTimersByTimeAsync(ms);
    states.push((await games.getCatalogGame(511)).jobs[0]!.state);
  }
  expect(states).toEqual(["searching", "downloading", "importing", "done", "done"]);
  expect((await games.getCatalogGame(511)).library).toEqual([]);
  await vi.advanceTimersByTimeAsync(1);
  expect((await games.getGames()).games).toHaveLength(held + 1);
  // Asked for again, it is there already.
  expect(await games.requestGame(wanted)).toMatchObject({ state: "done" });
});

test("what was on its way when the page closed arrives after it has opened again", async () => {
  await open().games.requestGame(wanted);
  await vi.advanceTimersByTimeAsync(1000);
  // Stands for closing the page: the first book's timers never fire, while storage keeps the
  // request at 0.45.
  vi.clearAllTimers();
  const { games, book } = open();
  // The course begins anew after opening, so it takes its full 2200 + 3000 ms.
  await vi.advanceTimersByTimeAsync(5200);
  expect((await games.getCatalogGame(511)).library).toMatchObject([{ name: "Night Train to Ostry" }]);
  expect(book.clearFinished()).toBe(1);
  const next = await games.requestGame({ ...wanted, igdbId: 505 });
  // The number goes on although the list was cleared.
  expect(next.id).toBe("job-2");
});

test("where members have to ask, an administrator decides, and nobody learns who else has asked", async () => {
  const { games, book, as } = open();
  book.changeSettings({ mode: "approval" });
  as("Ben");
  const { id } = await games.requestGame(wanted);
  await expect(games.decideGameRequest(id, true)).rejects.toThrow("Only an admin can do that.");
  as("Cleo");
  // Cleo asks for what Ben has asked for, and gets his request with the name taken out.
  expect(await games.requestGame(wanted)).toMatchObject({ id, state: "requested", user: { id: "", name: "" } });
  expect(await games.getGameRequests()).toEqual({ mine: [], settings: { mode: "approval" } });
  as("Ada", true);
  expect((await games.getGameRequests()).all).toMatchObject([{ user: { name: "Ben" } }]);
  await games.decideGameRequest(id, true);
  await vi.advanceTimersByTimeAsync(1000);
  // A decision against it ends what is under way.
  await games.decideGameRequest(id, false);
  // Longer than the rest of the course and the lag, so a run that went on would show.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(book.jobs()).toMatchObject([{ state: "denied" }]);
  expect(book.arrived()).toEqual([]);
});

test("a request that is cancelled and tried again has one course, and the release that was chosen", async () => {
  const { games, book } = open();
  const [, european] = await games.getGameReleases(511, SNES, "Night Train to Ostry");
  const { id } = await games.requestGame({ ...wanted, releaseGuid: european!.guid });
  await vi.advanceTimersByTimeAsync(1000);
  expect(await games.cancelGameRequest(id)).toMatchObject({ state: "cancelled", progress: 0.45 });
  await games.retryGameRequest(id);
  // The cancelled run wakes up 400 ms after the cancellation and must do nothing. The new run's
  // first step is due after 500 ms, so at 450 the state is still "searching".
  await vi.advanceTimersByTimeAsync(450);
  expect(book.jobs()[0]).toMatchObject({ state: "searching" });
  await vi.advanceTimersByTimeAsync(100);
  expect(book.jobs()[0]).toMatchObject({ progress: 0.1, release: { title: expect.stringContaining("(Europe)") } });
});

test("the catalogue is searched by any part of a name, and lists what has a system here", async () => {
  const { games } = open();
  const names = async (text: string, system?: number) =>
    (await games.searchGames(text, system)).map(({ name }) => name);
  expect(await names(" keeper ")).toHaveLength(3);
  // 33 is the Game Boy, and of the three Keepers one alone runs on it.
  expect(await names("keeper", 33)).toEqual(["Ember Keeper"]);
  expect(await names("  ")).toEqual([]);
  // Vector Fields has no system, so the search passes over it, while its id still finds it.
  expect(await names("vector")).toEqual([]);
  expect((await games.getCatalogGame(512)).game.platforms).toEqual([]);
  await expect(games.getCatalogGame(1)).rejects.toThrow("No such game.");
});
