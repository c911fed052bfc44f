/*
 * Checks the administrator's side of the demo: plugin tabs, decisions on requests, plugin
 * settings, playback and metrics. Each test builds its own frame and books and hands the same
 * books to the administration, so a change made on one side can be seen on the other. The user is
 * switched by opening another session on the same frame.
 */
import { afterEach, expect, test } from "vitest";
import type { CallAction } from "../../source/contract/extensions";
import { createGameBook } from "../games/createGameBook";
import { createRequestBook } from "../requests/createRequestBook";
import { openFrame } from "../testing/openFrame";
import { createMockAdministration } from "./createMockAdministration";

// Keeps what one test stores out of the next.
afterEach(() => localStorage.clear());

const open = () => {
  const { frame } = openFrame();
  const books = { games: createGameBook(frame), requests: createRequestBook(frame) };
  // Replaces the open session without building anything anew, so the books keep their requests
  // when the user changes.
  const as = (userName: string, isAdmin = false) =>
    frame.open({ userId: userName, userName, isAdmin, server: "demo", avatarColor: "#9d50bb" });
  as("Ada", true);
  return { ...createMockAdministration(frame, books), ...books, as };
};

test("the plugins' tabs tell what waits, and are for administrators", async () => {
  const { getExtensions, getExtensionView, games, as } = open();
  const tabs = async () => (await getExtensions()).map(({ title, badge }) => [title, badge]);
  // The order matters further down: film requests come from the first plugin, and the three tabs
  // after them from the games.
  const shown = [
    ["Film & show requests", "2"],
    ["Status", undefined],
    ["Requests", undefined],
    ["Sources", undefined],
  ];
  expect(await tabs()).toEqual(shown);

  // Set before Ben asks, so that his request waits for a decision instead of going ahead.
  games.changeSettings({ mode: "approval" });
  as("Ben");
  const platform = { id: 7, slug: "ps", name: "PlayStation" };
  games.request({ igdbId: 508, platform, name: "Salt Flats Rally" });
  expect(await tabs()).toEqual([]);
  as("Ada", true);
  // The third tab is the one for game requests, whose badge was empty before and now counts Ben's.
  const requests = (await getExtensions())[2]!;
  expect(requests).toMatchObject({ badge: "1", defaultFilter: "waiting" });
  const { rows } = await getExtensionView(requests.source, "waiting");
  expect(rows).toMatchObject([{ title: "Salt Flats Rally", led: "warn", image: "game-saltflats.jpg" }]);
  // An address that no tab answers to is an error, not an empty view.
  await expect(getExtensionView("/Velmoria/Sources/ext/gone")).rejects.toThrow("isn't on the server any more");
});

test("an administrator's decisions are made once, and the reason is told", async () => {
  const { getExtensions, getExtensionView, runExtensionAction } = open();
  const { source } = (await getExtensions())[0]!;
  const [row] = (await getExtensionView(source, "problems")).rows;
  // Both actions come from one view and are kept, so the second is run after the first has already
  // decided the request, as from a page that is out of date.
  const [again, , haveIt] = row!.actions as CallAction[];
  expect(again).toMatchObject({ label: "Try again" });
  expect(await runExtensionAction(haveIt!)).toEqual({ ok: true, message: "Declined." });
  expect(await runExtensionAction(again!)).toEqual({ ok: false, message: "That request was already decided." });
  const finished = (await getExtensionView(source, "finished")).rows;
  // The reason sent with the decision comes back as part of the row's note.
  expect(finished.find(({ id }) => id === row!.id)?.note).toBe("Declined · Already in the library.");
  const answers = [
    [{ id: "x" }, "There's no such request."],
    [{ id: 1, reason: "why" }, "That isn't one of the reasons."],
  ] as const;
  // Bad input comes back as a result with a message too, since runExtensionAction turns what is
  // thrown into one.
  for (const [body, message] of answers)
    expect(await runExtensionAction({ ...haveIt!, body })).toEqual({ ok: false, message });
});

test("one bad value refuses all changes, and a secret is never told again", async () => {
  const { getPluginSettings, savePluginSettings } = open();
  const fieldOf = async (key: string) =>
    (await getPluginSettings())
      .flatMap(({ sections }) => sections)
      .flatMap(({ fields }) => fields)
      .find((field) => field.key === key);
  // Three values are bad and DebugLogging is good, which shows below that the good one isn't saved
  // either.
  const refused = { CheckIntervalMinutes: "abc", TrendingRegion: "FR", Nothing: 1, DebugLogging: true };
  expect(await savePluginSettings("companion", refused)).toEqual({
    errors: {
      CheckIntervalMinutes: "Must be a whole number from 1 to 1440.",
      TrendingRegion: "Must be one of US, CA, GB.",
      Nothing: "Unknown setting.",
    },
  });
  expect(await fieldOf("DebugLogging")).toMatchObject({ value: false });
  await savePluginSettings("companion", { CheckIntervalMinutes: 60, SharedTmdbApiKey: "5ca1ab1e" });
  expect(await fieldOf("CheckIntervalMinutes")).toMatchObject({ value: 60 });
  // The whole answer is searched, so the key may not turn up in any field; only the set mark tells
  // that there is one.
  expect(JSON.stringify(await getPluginSettings())).not.toContain("5ca1ab1e");
  expect(await fieldOf("SharedTmdbApiKey")).toMatchObject({ set: true });
  // Null clears a secret.
  await savePluginSettings("companion", { SharedTmdbApiKey: null });
  expect(await fieldOf("SharedTmdbApiKey")).toMatchObject({ set: false });
});

test("the rules for games hold at once", async () => {
  const { savePluginSettings, games } = open();
  const { plugins } = await savePluginSettings("sources", { RequestMode: "approval" });
  expect(plugins?.[1]?.sections[0]?.fields[0]).toMatchObject({ value: "approval" });
  // The settings page writes to the same book that the game requests go by, so the new mode holds
  // without a reload.
  expect(games.settings()).toEqual({ mode: "approval", maxSizeGb: 64, perUserActive: 3 });
});

test("playback that is stopped has stopped, and a month is counted day by day", async () => {
  const { getAdminSessions, stopAdminSession, getAdminMetrics } = open();
  await stopAdminSession("s2");
  // The stopped session stays in the list and only loses what it was playing, hence three entries.
  expect((await getAdminSessions()).map(({ playing }) => playing?.title)).toEqual([
    "Northlight: Meridian",
    undefined,
    undefined,
  ]);
  const metrics = await getAdminMetrics(30);
  if (!metrics.available) throw new Error("They are always there.");
  // Nine days in a row add up to 54 plays, so 27 days make 162, and the last three add 2, 9 and 7.
  // At 1.6 hours each, 180 plays make 288 hours.
  expect(metrics.totals).toMatchObject({ plays: 180, hours: 288 });
  expect(metrics.daily.map(({ plays }) => plays).slice(0, 10)).toEqual([2, 9, 7, 5, 3, 10, 8, 6, 4, 2]);
  // 38% of 180 plays is 68.4 and 40% of 288 hours is 115.2, both rounded.
  expect(metrics.byApp[0]).toEqual({ name: "Velmoria", plays: 68, hours: 115 });
});
