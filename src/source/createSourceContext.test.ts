/*
 * Checks how a source context merges the server's answers about titles with what it already holds
 * and what has changed meanwhile. An answer goes in with the token that `startRead` gave when it
 * was asked for, so its age can be weighed against later edits, moved places and a switch of user.
 * The last tests turn to caches, the session, failed reads and documents in the page's storage.
 * The clock is faked and the storage emptied before each test, so the order of events is set by
 * hand.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Episode, Version } from "./contract/titles";
import { FEATURES_KEY } from "./features";
import { KEPT_FORM } from "./keptForm";
import { BOOK_PROGRESS_KEY, claimDeviceWideCopies, RECENT_SEARCHES_KEY } from "./ownedDocuments";
import { createTestContext } from "./testing/createTestContext";
import { series, title } from "./testing/titles";

beforeEach(() => {
  vi.useFakeTimers({ now: 1_000_000 });
  localStorage.clear();
});
afterEach(() => vi.useRealTimers());

/**
 * One minute into a film of 100 minutes.
 */
const progress = { positionSec: 60, durationSec: 6000, label: "MOVIE" };

test("a list adds to what is known of a title, and an empty overview takes nothing away", () => {
  const { context } = createTestContext();
  const read = context.startRead();
  context.remember(title("film", { overview: "A heist.", year: 1999, tagline: "Run." }), read);
  // The second list changes the year from 1999 to 2000; the tagline that it doesn't name has to
  // stay.
  context.remember(title("film", { year: 2000 }), read);
  expect(context.titles.get("film")).toMatchObject({ overview: "A heist.", year: 2000, tagline: "Run." });
});

test("a list takes nothing from a title's page that was read before", () => {
  const { context } = createTestContext();
  const read = context.startRead();
  const details = {
    cast: [{ id: "ida", name: "Ida", role: "Actor" }],
    seasons: [{ id: "s1", number: 1, name: "", image: "", episodes: [] }],
    trailers: [{ id: "yt:abcdefghijk", name: "", image: "", durationSec: 0 }],
  };
  // `replaceTitle` stands for the title's own page, `remember` for a list. Scores are merged one
  // by one: the list renews "7.0" to "7.2", while the "8.1" that it lacks stays.
  context.replaceTitle(series("show", { ...details, scores: { tmdb: "7.0", imdb: "8.1" } }), read);
  const listed = context.remember(series("show", { scores: { tmdb: "7.2" } }), read);
  expect(listed).toMatchObject({ ...details, scores: { tmdb: "7.2", imdb: "8.1" } });
});

test("a title with all its details takes only the place from a list", () => {
  const { context } = createTestContext();
  const read = context.startRead();
  context.replaceTitle(title("film", { overview: "Long.", progress }), read);
  context.countAsFull("film", Infinity);
  // This list names no place, yet the full title keeps its own. A film that isn't full would lose
  // it here.
  context.remember(title("film", { overview: "Short." }), read);
  expect(context.titles.get("film")).toMatchObject({ overview: "Long.", progress });
  context.remember(title("film", { overview: "Short.", progress: { ...progress, positionSec: 90 } }), read);
  expect(context.titles.get("film")).toMatchObject({ overview: "Long.", progress: { positionSec: 90 } });
});

test("a title that has come out is no longer marked as coming", () => {
  const { context } = createTestContext();
  const read = context.startRead();
  context.remember(title("film", { upcoming: true }), read);
  // `upcoming` is either true or absent, so its absence in a newer list has to remove the flag;
  // laying the new fields over the old ones wouldn't be enough.
  expect(context.remember(title("film"), read)).not.toHaveProperty("upcoming");
});

test("a film that was watched to its end loses its place, a series in a list keeps it", () => {
  const { context } = createTestContext();
  const read = context.startRead();
  // The names of the two builders serve as ids, "title" and "series". Both get a place first and
  // then a list without one, which means the end for a film but says nothing about a series.
  for (const make of [title, series]) {
    context.remember(make(make.name, { progress }), read);
    context.remember(make(make.name), read);
  }
  expect(context.titles.get("title")).not.toHaveProperty("progress");
  expect(context.titles.get("series")).toMatchObject({ progress });
});

test("an episode tells where the user is in its series, and nothing else about it", () => {
  const { context } = createTestContext();
  const read = context.startRead();
  context.remember(series("show", { year: 2008, inMyList: true }), read);
  // Only the place is taken from here: the year stays 2008 although 2013 comes with the episode.
  const shown = context.rememberSeriesOf(series("show", { year: 2013, progress }), read);
  expect(shown).toMatchObject({ year: 2008, inMyList: true, progress });
});

test("a title is read anew once another device has played its episode or its version", () => {
  const { context } = createTestContext();
  const read = context.startRead();
  const versions = [{ id: "version" } as Version];
  const episodes = [{ id: "episode" } as Episode];
  context.replaceTitle(title("film", { versions, progress }), read);
  context.replaceTitle(series("show", { seasons: [{ id: "s1", number: 1, name: "", image: "", episodes }] }), read);
  context.replaceTitle(title("other"), read);
  for (const id of ["film", "show", "other"]) context.countAsFull(id, 60_000);
  // The changed ids may be those of versions or episodes; the answer names the titles that hold
  // them. "song" belongs to none and is passed over.
  expect(context.noteChanged(["version", "episode", "song"])).toEqual(["film", "show"]);
  expect(["film", "show", "other"].filter(context.isFull)).toEqual(["other"]);
  // The film is no longer full, so a list without a place takes the old one away.
  expect(context.remember(title("film"), context.startRead())).not.toHaveProperty("progress");
});

test("an answer that comes late brings no place back to a film that was seen to its end", () => {
  const { context } = createTestContext();
  const asked = context.startRead();
  context.replaceTitle(title("film", { progress }), asked);
  vi.advanceTimersByTime(10);
  // The place changes 10 ms after the page was asked for, and a list asked for at 20 ms calls the
  // film watched. The page's answer, still carrying the token from 0 ms, may add its overview but
  // neither its place nor its watched state.
  context.notePlaceChanged("film");
  vi.advanceTimersByTime(10);
  context.remember(title("film", { watched: true }), context.startRead());
  const late = context.replaceTitle(title("film", { progress, overview: "All of it." }), asked);
  expect(late).toMatchObject({ watched: true, overview: "All of it." });
  expect(late).not.toHaveProperty("progress");
});

test("a change outweighs lists that were asked for before it, and only those", () => {
  const { context } = createTestContext();
  const before = context.startRead();
  vi.advanceTimersByTime(10);
  // Naming `progress` as undefined is itself a change: it removes the place, and keeps an older
  // list from restoring it.
  context.noteEdit("film", { favorite: true, progress: undefined }, context.startRead());
  const old = context.remember(title("film", { progress }), before);
  expect(old.favorite).toBe(true);
  expect(old).not.toHaveProperty("progress");

  vi.advanceTimersByTime(10);
  // Asked for 10 ms after the edit, this list already speaks for the server's present state, so
  // its `favorite: false` wins.
  expect(context.remember(title("film"), context.startRead()).favorite).toBe(false);
});

test("changes add up, and are let go with the first one after two minutes", () => {
  const { context } = createTestContext();
  const before = context.startRead();
  context.noteEdit("film", { favorite: true }, before);
  // The second edit names another field and must not drop the first.
  context.noteEdit("film", { watched: true }, before);
  expect(context.replaceTitle(title("film"), before)).toMatchObject({ favorite: true, watched: true });
  vi.advanceTimersByTime(120_001);
  // An edit to another title is enough to let the old ones go, here one millisecond past the two
  // minutes.
  context.noteEdit("other", { favorite: true }, before);
  expect(context.replaceTitle(title("film"), before)).toMatchObject({ favorite: false, watched: false });
});

test("nothing that was read or changed for one user reaches the next", () => {
  const { context, switchUser } = createTestContext();
  const read = context.startRead();
  context.remember(title("film"), read);
  // Kept without naming anything that ends it, this set is emptied by the change of user alone.
  const kept = context.keep(new Set(["settings"]));
  context.noteEdit("film", { favorite: true }, read);
  // Holding the map from before the switch shows that it is emptied in place, so that references
  // to it stay valid.
  const { titles } = context;

  switchUser("ben");
  expect([titles.size, kept.size]).toEqual([0, 0]);

  // These three carry the token of the user before, and are dropped without an error.
  context.remember(title("film"), read);
  context.replaceTitle(title("film"), read);
  context.noteEdit("film", { favorite: true }, read);
  expect(titles.size).toBe(0);
  expect(context.remember(title("film"), context.startRead()).favorite).toBe(false);
  // Work that must not go on for another user asks here, and gets an AbortError instead of
  // silence.
  expect(() => context.assertCurrent(read)).toThrow(expect.objectContaining({ name: "AbortError" }));
  expect(() => context.assertCurrent(context.startRead())).not.toThrow();
});

test("a cache is emptied by what it names, whether it happens or is announced", () => {
  const { context } = createTestContext();
  const playlists = context.keep(new Set<string>(), "music", "capabilities");
  const sizesAfter = [
    () => context.expire("refresh"),
    () => context.emit(),
    () => context.emit("home"),
    () => context.emit("home", "music"),
    () => context.expire("capabilities"),
  ].map((change) => {
    // Filled again before each change, so each size tells of that change alone. An `emit` without
    // a topic leaves the set as it is; one matching topic among several empties it.
    playlists.add("evening");
    change();
    return playlists.size;
  });
  expect(sizesAfter).toEqual([1, 1, 1, 0, 0]);
});

test("operations refuse to run without a user", () => {
  const { context, switchUser } = createTestContext();
  expect(context.session()).toMatchObject({ userId: "ana", token: "token-of-ana" });
  switchUser(null);
  // Thrown at once, not as a rejected promise.
  expect(() => context.session()).toThrow("401 Not signed in");
});

test("a failed read of items gives none", async () => {
  const failing = createTestContext({ client: { getItems: () => Promise.reject(new Error("away")) } });
  // Callers get an empty list, and can't tell a failure from a server that has nothing.
  expect(await failing.context.getItemsSafe({ userId: "ana" })).toEqual([]);
});

test.each([
  ["https://media.example|ana", true],
  ["https://media.example|ben", false],
])("features remembered for %s are on: %s", (owner, music) => {
  // Only a real `true` turns a feature on: "yes" reads as off, and so does `books`, which is
  // absent. `music` counts only where the owner, server and user joined by "|", is the one signed
  // in.
  const features = { music: true, games: "yes", membershipUrl: "https://join.example/" };
  localStorage.setItem(FEATURES_KEY, JSON.stringify({ form: KEPT_FORM, owner, features }));
  const { context } = createTestContext({ pageStorage: localStorage });
  expect(context.features).toMatchObject({ music, games: false, books: false });
});

test("a broken document of the page reads as none", () => {
  // A lone brace isn't valid JSON, so parsing it would throw.
  localStorage.setItem("notes", "{");
  const { context } = createTestContext({ pageStorage: localStorage });
  expect(context.readJson("notes")).toBeNull();
});

test("documents once shared by all users go to the one signed in, unless they have their own", () => {
  localStorage.setItem(RECENT_SEARCHES_KEY, "shared");
  localStorage.setItem(BOOK_PROGRESS_KEY, "shared");
  localStorage.setItem(`${BOOK_PROGRESS_KEY}:ana`, "own");
  claimDeviceWideCopies(localStorage, "ana");
  // The exact comparison also proves that both shared keys are gone, even the one whose text was
  // given up for ana's own copy.
  expect({ ...localStorage }).toEqual({
    [`${RECENT_SEARCHES_KEY}:ana`]: "shared",
    [`${BOOK_PROGRESS_KEY}:ana`]: "own",
  });
});
