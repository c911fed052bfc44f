/*
 * Checks what marking titles does to the server and to the titles held here: favourites, watched
 * marks and leaving Continue Watching. Each test calls an operation of the API and then looks at
 * the calls the mocked client got, at the held titles and at what was emitted. The API is also the
 * context's source, because some of its operations reach others through it. Refusals and a change
 * of user in the middle of a request show that held titles change only after the server agreed,
 * and only for the user who asked.
 */
import { expect, test, vi } from "vitest";
import type { JellyfinClient } from "../jellyfin/createJellyfinClient";
import type { JellyfinItem } from "../jellyfin/items";
import type { Source } from "../source/contract/Source";
import type { Episode } from "../source/contract/titles";
import { createTestContext } from "../source/testing/createTestContext";
import { series, title } from "../source/testing/titles";
import { createWatchStateApi } from "./createWatchStateApi";

const progress = { positionSec: 60, durationSec: 6000, label: "MOVIE" };

const episode = (id: string, more: Partial<Episode> = {}): Episode => ({
  id,
  seriesId: "show",
  seasonNumber: 1,
  number: 1,
  name: id,
  runtimeMin: 40,
  overview: "",
  still: "",
  watched: false,
  favorite: false,
  ...more,
});

const season = (...episodes: Episode[]) => ({ id: "s1", number: 1, name: "Season 1", image: "", episodes });

/**
 * The given items answer both `getItem` and `getItems`. An id that isn't among them gets a bare
 * item without a type, which is therefore not treated as a series.
 */
const setUp = (items: JellyfinItem[] = []) => {
  const client = {
    setFavorite: vi.fn<JellyfinClient["setFavorite"]>(async () => {}),
    setPlayed: vi.fn<JellyfinClient["setPlayed"]>(async () => {}),
    getItem: vi.fn(async (id: string): Promise<JellyfinItem> => items.find(({ Id }) => Id === id) ?? { Id: id }),
    getItemUserData: async () => ({}),
    getItems: vi.fn<JellyfinClient["getItems"]>(async () => ({ Items: items })),
  };
  const test = createTestContext({ client });
  const forgetReportedPositions = vi.fn();
  const readPlace = vi.fn(async () => {});
  const api = createWatchStateApi(test.context, {
    forgetReportedPositions,
    readPlace,
    // Runs the mark once and at once, so each call of `setPlayed` stands for one mark.
    tellMark: (_itemId, tell) => tell(),
  });
  // `setInMyList` and the removal of a whole series go through `context.source`, so it has to lead
  // back to this API. Having no session makes the account null in the calls checked below.
  test.context.source = { ...api, getSession: () => null } as unknown as Source;

  // Both titles are held with a place to go on from, so a test can tell that it was removed.
  const read = test.context.startRead();
  test.context.remember(title("film", { progress }), read);
  test.context.remember(series("show", { progress, seasons: [season(episode("e1"), episode("e2"))] }), read);
  for (const id of ["film", "show"]) test.context.countAsFull(id, Infinity);
  return {
    ...test,
    client,
    api,
    forgetReportedPositions,
    readPlace,
    // Looks the title up at each call, so that it shows the state after a change.
    held: (id: string) => test.context.titles.get(id),
  };
};

test("My List is the server's favourites, and shows at once", async () => {
  const { api, client, held, emitted } = setUp();
  await api.setInMyList("film", true);
  expect(client.setFavorite).toHaveBeenCalledWith("ana", "film", true);
  expect(held("film")).toMatchObject({ favorite: true, inMyList: true });
  // One emit for the whole change, however many ids it touched.
  expect(emitted).toEqual([[]]);
});

test("My List knows a film by its own id, whichever version was begun", async () => {
  const { api, client, context, held } = setUp([{ Id: "film" }]);
  // The begun version is a film with two media sources, and the id of the film itself is "film".
  // The mark is sent for the pressed id first and then for this one.
  client.getItem.mockResolvedValue({ Id: "film in 4K", MediaSources: [{ Id: "film" }, { Id: "film in 4K" }] });
  // Only a held film with progress counts as begun. Without it the film's own id wouldn't be
  // looked up.
  context.remember(title("film in 4K", { progress }), context.startRead());
  await api.setInMyList("film in 4K", true);
  expect(client.setFavorite).toHaveBeenCalledWith("ana", "film", true);
  expect([held("film")?.inMyList, held("film in 4K")?.inMyList]).toEqual([true, true]);
});

test.each([true, false])("a film that is marked as watched or not has no place to go on from: %s", async (watched) => {
  const { api, held, forgetReportedPositions } = setUp();
  await api.setWatched("film", watched);
  expect(held("film")).toMatchObject({ watched });
  // The place goes for both marks, since the server drops it whenever it is told one, even "not
  // watched".
  expect(held("film")).not.toHaveProperty("progress");
  expect(forgetReportedPositions).toHaveBeenCalledWith(null, { titleId: "film" });
});

test("a watched series has only watched episodes, and its place is read anew", async () => {
  const { api, held, readPlace } = setUp();
  let now = Date.now();
  vi.spyOn(Date, "now").mockImplementation(() => now++); // each step takes a moment
  await api.setWatched("show", true);
  vi.restoreAllMocks();
  expect(held("show")?.seasons[0]?.episodes.map(({ watched }) => watched)).toEqual([true, true]);
  // The inner array holds all arguments of a call: the place is read once, with the id of the
  // series and nothing else.
  expect(readPlace.mock.calls).toEqual([["show"]]);
});

test("a watched episode changes wherever it is listed, and what to play next is asked for again", async () => {
  const { api, held, context, readPlace } = setUp();
  // This series lists no seasons and knows "e2" only as its next episode. It has to be found all
  // the same, so that its place is read along with that of "show".
  context.remember(series("other", { nextEpisode: episode("e2") }), context.startRead());
  context.countAsFull("other", Infinity);
  // A kept collection tied to the watch state; marking an episode has to empty it, as what it
  // holds may no longer be true.
  const homeLists = context.keep(new Set(["resume"]), "watchState");
  await api.setEpisodeWatched("e2", true);
  expect(held("show")?.seasons[0]?.episodes.map(({ watched }) => watched)).toEqual([false, true]);
  expect(readPlace.mock.calls).toEqual([["show"], ["other"]]);
  expect(homeLists.size).toBe(0);
  // A list that comes later and names no next episode leaves the watched one behind.
  expect(context.remember(series("other"), context.startRead())).not.toHaveProperty("nextEpisode");
});

// The item's own mark is sent back unchanged: that makes the server drop the place, and the film
// stays watched or unwatched as it was.
test.each([true, false])("leaving Continue Watching doesn't change whether it was watched (%s)", async (Played) => {
  const { api, client, held } = setUp([{ Id: "film", Type: "Movie", UserData: { Played } }]);
  await api.removeFromContinueWatching("film");
  expect(client.setPlayed).toHaveBeenCalledWith("ana", "film", Played);
  expect(held("film")).not.toHaveProperty("progress");
});

test("a series leaves Continue Watching with all of its episodes", async () => {
  const { api, client, held } = setUp([{ Id: "show", Type: "Series" }]);
  // Only episodes with a place are asked for, and each gets its own mark back. "e2" has no user
  // data and so counts as not watched.
  client.getItems.mockResolvedValue({ Items: [{ Id: "e1", UserData: { Played: true } }, { Id: "e2" }] });
  await api.removeFromContinueWatching("show");
  expect(client.setPlayed.mock.calls).toEqual([
    ["ana", "e1", true],
    ["ana", "e2", false],
  ]);
  expect(held("show")).not.toHaveProperty("progress");
});

test("when the server refuses, nothing changes here", async () => {
  const { api, client, held, emitted } = setUp();
  // Each operation below waits for one of these calls before it touches a held title, so a
  // rejection has to leave no trace, not even an emit.
  for (const call of [client.setPlayed, client.setFavorite, client.getItems]) call.mockRejectedValue(new Error("no"));
  const before = [held("film"), held("show")];
  await expect(api.setWatched("film", true)).rejects.toThrow("no");
  await expect(api.setFavorite("film", true)).rejects.toThrow("no");
  await expect(api.setEpisodeWatched("e1", true)).rejects.toThrow("no");
  await expect(api.removeShowFromContinueWatching("show")).rejects.toThrow("no");
  expect([held("film"), held("show")]).toEqual(before);
  expect(emitted).toEqual([]);
});

test("a change that arrives after the user left changes nothing for the next one", async () => {
  const { api, client, context, switchUser } = setUp();
  for (const change of [() => api.setWatched("show", true), () => api.setEpisodeWatched("e1", true)]) {
    // The user changes while the request is under way, and the next one already holds the same
    // series when the answer arrives.
    client.setPlayed.mockImplementationOnce(async () => {
      switchUser("ben");
      context.remember(series("show", { seasons: [season(episode("e1"))] }), context.startRead());
    });
    await change();
    // The read was begun before the switch and is no longer current, so neither the series nor its
    // episode may take over the mark.
    expect(context.titles.get("show")).toMatchObject({ watched: false, seasons: [season(episode("e1"))] });
  }
});
