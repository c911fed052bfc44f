/*
 * Runs the whole titles API against a simulated server, with the clock in the tests' hands. `open`
 * builds server, context and API for one test; the test then delays, fails or replaces single
 * server methods and judges by the answers, the emitted topics and the number of calls. A first
 * answer may come before the rest of the title, so tests wait through `completeTitle`, `settled`
 * or by moving the clock. What counts as fresh, as a failed load or as due for a retry depends on
 * that clock.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { JellyfinRequestError } from "../../jellyfin/errors";
import type { JellyfinItem } from "../../jellyfin/items";
import type { PluginTitle } from "../../jellyfin/plugin/replies";
import { TICKS_PER_MINUTE } from "../../lib/ticks";
import type { Source } from "../../source/contract/Source";
import type { Title } from "../../source/contract/titles";
import { createTestContext } from "../../source/testing/createTestContext";
import { deferred } from "../../source/testing/deferred";
import { series, title } from "../../source/testing/titles";
import { createTestServer } from "../testing/createTestServer";
import { episode, film, halfWatched, namedPictures, season, show } from "../testing/items";
import { createTitlesApi } from "./createTitlesApi";
import type { TitleDownloads } from "./TitleDownloads";
import { type UnsentReport, withUnsent } from "./withUnsent";

// Titles stay fresh for minutes and failures for a second; with fake timers a test steps over such
// spans without waiting.
beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const watched = { UserData: { Played: true } };
/**
 * Season 1 is seen, season 2 is begun and the specials are empty, so the series goes on with
 * `show-s2-e1`. Tests that change an item's marks copy the items first, as this list is shared.
 */
const theShow = [
  show("show"),
  season("show", 0),
  season("show", 1),
  season("show", 2),
  episode("show", 1, 1, watched),
  episode("show", 1, 2, watched),
  episode("show", 2, 1, halfWatched),
  episode("show", 2, 2),
];

/**
 * Giving `plugin`, even with few routes, is what turns the plugin's pages on.
 */
type Options = Omit<NonNullable<Parameters<typeof createTestContext>[0]>, "client"> & {
  items?: JellyfinItem[];
  plugin?: { getPluginTitle?: (id: string) => Promise<PluginTitle>; [route: string]: unknown };
  downloads?: TitleDownloads;
};

/**
 * The plugin's routes are laid over the server's methods in a new `client` object. Both objects
 * share the same mocks, so changing the behaviour of `server.getItem` reaches the code under test,
 * while a method that is added or replaced outright has to be assigned on `client`.
 */
const open = ({ items = [film("film"), ...theShow], plugin, downloads, gates, ...options }: Options = {}) => {
  const server = createTestServer(...items);
  const client = { ...server, ...plugin };
  // `gates` comes last, so a test can overrule what follows from `plugin`.
  const made = createTestContext({ ...options, client, gates: { pluginPages: Boolean(plugin), ...gates } });
  const titles = createTitlesApi(made.context, { pictures: () => namedPictures, downloads });
  // `completeTitle` reads through `context.source`, which therefore has to be this very API. The
  // cast covers the parts of a source that these tests don't fill in.
  made.context.source = titles.api as Source;
  return { ...made, ...titles, server, client };
};

const minutes = (count: number) => count * TICKS_PER_MINUTE;

/**
 * Moving the clock by nothing still lets pending promises go on, which is enough for parts that
 * arrive without a delay.
 */
const settled = () => vi.advanceTimersByTimeAsync(0);

/**
 * Undefined means that the title has no such season, an empty list that its episodes haven't been
 * listed.
 */
const episodeIds = (found: Title, number: number) =>
  found.seasons.find((candidate) => candidate.number === number)?.episodes.map(({ id }) => id);

describe("a title read from the server", () => {
  test("comes alone at first, and then with its parts", async () => {
    const { api, completeTitle, emitted } = open();
    expect(api.knownTitle?.("show")).toBeUndefined();
    expect(await api.getTitle("show")).toMatchObject({ loading: true, seasons: [] });
    expect(api.knownTitle?.("show")).toMatchObject({ loading: true, seasons: [] });
    const whole = await completeTitle("show");
    expect(api.knownTitle?.("show")).toEqual(whole);
    expect(whole).not.toHaveProperty("loading");
    expect(whole).toMatchObject({ nextEpisode: { id: "show-s2-e1" }, progress: { label: "S2 · E1" } });
    expect(episodeIds(whole, 2)).toEqual(["show-s2-e1", "show-s2-e2"]);
    // Only the season of the next episode is filled along with the page; season 1 stays empty
    // until it is opened.
    expect(episodeIds(whole, 1)).toEqual([]);
    expect(emitted.at(-1)).toEqual(["title:show"]);
    // The title now counts as loaded, so this answer comes from what is held and has no `loading`.
    expect(await api.getTitle("show")).toEqual(whole);
  });

  test("lists no episodes that the server has no file of, but those that are yet to come out", async () => {
    // Virtual items stand for episodes without a file; the date decides whether one is missing or
    // still to come.
    const virtual = (number: number, PremiereDate: string) =>
      episode("show", 1, number, { LocationType: "Virtual", PremiereDate });
    const missing = virtual(2, "2020-01-01T00:00:00Z");
    const items = [show("show"), season("show", 1), episode("show", 1, 1), missing, virtual(3, "2999-01-01T00:00:00Z")];
    const numbers = async (gates = {}) =>
      (await open({ items, gates }).api.getSeasonEpisodes("show", "show-s1")).map(({ number }) => number);
    // Episode 2 should have come out in 2020 and is left out, while episode 3 is due in 2999 and
    // stays. With the stream tag set, the missing one is listed as well.
    expect(await numbers()).toEqual([1, 3]);
    expect(await numbers({ catalogStreamTag: "stream" })).toEqual([1, 2, 3]);
  });

  test("lists an episode once that lies in two libraries, by the copy that was played last", async () => {
    const played = { UserData: { Played: true, LastPlayedDate: "2026-01-02T20:00:00Z" } };
    // The same episode number under another id, as a second library would hold it.
    const copy = (number: number, more = {}) => episode("show", 1, number, { Id: `4k-${number}`, ...more });
    // It shares its number with `show-s1-e2` but not its name, so the two must not be merged.
    const other = copy(2, { Name: "Of another show of that name" });
    const items = [
      show("show"),
      season("show", 1),
      episode("show", 1, 1),
      copy(1, played),
      episode("show", 1, 2),
      other,
    ];
    const listed = await open({ items }).api.getSeasonEpisodes("show", "show-s1");
    // Episode 1 goes by the id of the played copy and remembers the other in `otherIds`. The two
    // episodes numbered 2 stay apart, and neither gets `otherIds`.
    expect(listed.map(({ id, watched, otherIds }) => [id, watched, otherIds])).toEqual([
      ["4k-1", true, ["show-s1-e1"]],
      ["show-s1-e2", false, undefined],
      ["4k-2", false, undefined],
    ]);
  });

  test("has all episodes of a season that holds a whole series", async () => {
    const episodes = Array.from({ length: 1100 }, (_, index) => episode("show", 1, index + 1));
    const { api } = open({ items: [show("show"), season("show", 1), ...episodes] });
    // The length has to match exactly: a list cut off at some page size would be shorter than
    // 1100.
    expect(await api.getSeasonEpisodes("show", "show-s1")).toHaveLength(1100);
  });

  test("needs no second request for its trailers, which came along", async () => {
    const RemoteTrailers = [{ Url: "https://youtu.be/abcdefghijk", Name: "Teaser" }];
    const { completeTitle, server } = open({ items: [film("film", { RemoteTrailers })] });
    expect((await completeTitle("film")).trailers).toMatchObject([{ name: "Teaser" }]);
    expect(server.getItemRemoteTrailers).not.toHaveBeenCalled();
  });

  test("can be asked for by one of its episodes", async () => {
    const { api, completeTitle, emitted, server } = open();
    expect(await api.getTitle("show-s1-e2")).toMatchObject({ id: "show", kind: "series" });
    // The series' topic comes first and that of the id asked for second, so a screen that was
    // opened by the episode hears of the load, too.
    expect(emitted.at(-1)).toEqual(["title:show", "title:show-s1-e2"]);
    // The episode asked for wins over the half-watched `show-s2-e1`, where the series would go on
    // otherwise.
    expect((await completeTitle("show-s1-e2")).nextEpisode?.id).toBe("show-s1-e2");
    // Clearing the calls leaves just the second request to be counted. It needs none, since the
    // load noted which series the episode's id leads to.
    server.getItem.mockClear();
    expect(await api.getTitle("show-s1-e2")).toMatchObject({ id: "show" });
    expect(server.getItem).not.toHaveBeenCalled();
  });

  test("is read once for all who ask at the same time", async () => {
    const { api, server } = open();
    // The quick read finds no title to show yet, so it joins the load that the other two share.
    await Promise.all([api.getTitle("film"), api.getTitle("film"), api.getTitle("film", { quick: true })]);
    expect(server.getItem).toHaveBeenCalledTimes(1);
  });

  test("is read again when it is opened later on: other devices change it, too", async () => {
    const { api, completeTitle, server } = open();
    const before = await completeTitle("show");
    // After four of the five minutes the title is still fresh, and the quick read below causes no
    // request.
    await vi.advanceTimersByTimeAsync(4 * 60_000);
    await api.getTitle("show", { quick: true });
    expect(server.getItem).toHaveBeenCalledTimes(1);
    await vi.advanceTimersByTimeAsync(60_000);
    // This has to be set before the next read, which starts the reload: from five minutes on the
    // title is stale.
    server.getNextUp.mockResolvedValue([episode("show", 2, 2)]);
    // The stale title is shown unchanged apart from `loading`, while the new one is on its way.
    expect(await api.getTitle("show", { quick: true })).toEqual({ ...before, loading: true });
    await settled();
    expect(await api.getTitle("show")).toMatchObject({ nextEpisode: { id: "show-s2-e2" } });
  });

  test("goes on with its first episode when all are watched", async () => {
    // `watched` replaces the whole `UserData`, so the half-watched episode loses its position as
    // well.
    const { completeTitle } = open({ items: theShow.map((item) => ({ ...item, ...watched })) });
    const whole = await completeTitle("show");
    expect(whole.nextEpisode?.id).toBe("show-s1-e1");
    // A series without a next episode has no place either, though it falls back to the first
    // episode of its season.
    expect(whole).not.toHaveProperty("progress");
  });

  // Takes a day of one digit, because the zero before it is fixed in the string.
  const seenOn = (day: number) => ({ UserData: { Played: true, LastPlayedDate: `2026-01-0${day}T20:00:00Z` } });

  // The rows follow `readAgain`. With the last view on day 2 the server's `show-s2-e2`, seen on
  // day 1, is believed. A half-watched episode goes before any named one. With all seen on day 1
  // the times of the named and the last seen episode are equal, so the name says nothing and the
  // series starts over.
  test.each([
    ["after the one seen last", 2, {}, "show-s2-e2", undefined],
    ["that was left half-way", 2, halfWatched, "show-s1-e2", 1800],
    ["that it begins with, where all were marked at one time", 1, {}, "show-s1-e1", undefined],
  ])("that is watched anew goes on with the episode %s", async (_, lastDay, second, next, positionSec) => {
    // The order of the spreads matters: the second episode's own marks come last and replace the
    // date it was just given. Where `second` is empty, or the item is another one, nothing is
    // replaced.
    const again = theShow.map((item) => ({
      ...item,
      ...seenOn(item.Id === "show-s1-e1" ? lastDay : 1),
      ...(item.Id === "show-s1-e2" && second),
    }));
    const { completeTitle, server } = open({ items: again });
    // A plain question for the next episode gets none, which leads to `readAgain`; only the
    // question with `enableRewatching` gets an episode.
    server.getNextUp.mockImplementation(async (_user, { enableRewatching } = {}) =>
      enableRewatching ? [episode("show", 2, 2, seenOn(1))] : [],
    );
    const whole = await completeTitle("show");
    expect([whole.nextEpisode?.id, whole.progress?.positionSec]).toEqual([next, positionSec]);
  });

  // In the first row the named episode is known by its id "in 4K", which the season doesn't list,
  // so the listed id has to take its place. In the second the server names nothing, and the first
  // unseen special is chosen.
  test.each<[string, JellyfinItem[], JellyfinItem[], string]>([
    [
      "that the server names by another version's id",
      [episode("show", 1, 1, watched), episode("show", 1, 2)],
      [episode("show", 1, 2, { ...halfWatched, Id: "in 4K" })],
      "show-s1-e2",
    ],
    [
      "among specials, for which the server names none",
      [episode("show", 0, 1, watched), episode("show", 0, 2)],
      [],
      "show-s0-e2",
    ],
  ])("goes on with the episode %s", async (_, episodes, named, next) => {
    // The one season is made from the first episode's number, so the same code serves season 1 and
    // the specials.
    const { completeTitle, server } = open({
      items: [show("show"), season("show", episodes[0]!.ParentIndexNumber!), ...episodes],
    });
    server.getNextUp.mockResolvedValue(named);
    const whole = await completeTitle("show");
    expect(whole.nextEpisode?.id).toBe(next);
    // The place has to carry the listed id as well, or it would point to an episode that the page
    // doesn't show. Without a named episode there is no place.
    expect(whole.progress?.episodeId).toBe(named.length ? next : undefined);
  });

  test("keeps nothing for the next user", async () => {
    const { api, context, server, switchUser } = open();
    const put = vi.spyOn(context.queryStore, "put");
    const loading = api.getTitle("show");
    // Lists now take 10 ms, so they are still under way when the user changes. The 100 ms below
    // let them arrive in the other user's session.
    server.getItems.mockImplementation(() => new Promise((answer) => setTimeout(() => answer({ Items: [] }), 10)));
    await loading;
    switchUser("ben");
    await vi.advanceTimersByTimeAsync(100);
    // Both the title that was already held and the parts that came late have to be gone, and
    // nothing may have been written for the next start.
    expect([context.titles.size, context.isFull("show")]).toEqual([0, false]);
    expect(put).not.toHaveBeenCalled();
  });
});

describe("after a failed read, a series", () => {
  // Loads the show in full, lets it go stale and breaks the server only then, so `before` is
  // complete and `after` comes from a second load that partly failed.
  const reload = async (fail: (server: ReturnType<typeof createTestServer>) => void) => {
    const opened = open();
    const before = await opened.completeTitle("show");
    opened.context.countAsFull("show", 0); // as after a while
    fail(opened.server);
    return { ...opened, before, after: await opened.completeTitle("show") };
  };

  test.each(["Season", "Episode"])("keeps what it had: %s", async (unread) => {
    const { before, after } = await reload((server) => {
      // The original behaviour is kept so that only one type of item fails while the other is
      // still answered.
      const answer = server.getItems.getMockImplementation()!;
      server.getItems.mockImplementation((query) =>
        query.includeItemTypes === unread ? Promise.reject(new Error("offline")) : answer(query),
      );
    });
    // Without this check two empty lists would be equal, too, and the test would prove nothing.
    expect(before.seasons).toHaveLength(3);
    expect(after.seasons).toEqual(before.seasons);
  });

  test("keeps its place", async () => {
    // A failed question for the next episode isn't the answer "none": the held episode and the
    // place within it both stay.
    const { before, after } = await reload((server) => server.getNextUp.mockRejectedValue(new Error("offline")));
    expect(after.nextEpisode).toEqual(before.nextEpisode);
    expect(after.progress).toEqual(before.progress);
  });

  test.each(["Season", "Episode"])("has its page ask again until all is there: %s", async (unread) => {
    const { api, context, server } = open();
    const answer = server.getItems.getMockImplementation()!;
    // Only queries for the chosen type count down, because the type is compared before `failures`
    // is lowered. The first two fail and the third is answered.
    let failures = 2;
    server.getItems.mockImplementation((query) =>
      query.includeItemTypes === unread && failures-- > 0 ? Promise.reject(new Error("busy")) : answer(query),
    );
    let shown: Title | undefined;
    const ask = async () => {
      shown = await api.getTitle("show", { quick: true });
    };
    // Stands for an open page, which asks again whenever a title is announced. Asking again must
    // bring the missing part, but must not go on for ever.
    context.subscribe(() => void ask());
    await ask();
    await vi.advanceTimersByTimeAsync(20_000);
    expect(episodeIds(shown!, 2)).toHaveLength(2);
    expect(shown).not.toHaveProperty("loading");
    // From here on the title is whole. A further minute without list requests shows that
    // announcements and reads no longer set each other off.
    server.getItems.mockClear();
    await vi.advanceTimersByTimeAsync(60_000);
    expect(server.getItems).not.toHaveBeenCalled();
  });

  test("that has no seasons at all is read again, but not at once", async () => {
    const { api, completeTitle, server, emitted } = open();
    // The first two list queries come back empty without failing; later ones are answered as
    // usual.
    server.getItems.mockResolvedValueOnce({ Items: [] }).mockResolvedValueOnce({ Items: [] });
    expect((await completeTitle("show")).seasons).toEqual([]);
    // A series without seasons counts as loaded for 30 seconds instead of five minutes. At 29
    // seconds it is still answered as it is, and one second later the next read fetches it anew.
    await vi.advanceTimersByTimeAsync(29_000);
    const announced = emitted.length;
    expect(await api.getTitle("show")).not.toHaveProperty("loading");
    await vi.advanceTimersByTimeAsync(1000);
    // Neither that answer nor the passing of the time may announce anything, or open pages would
    // ask again on their own.
    expect(emitted).toHaveLength(announced);
    expect((await completeTitle("show")).seasons).toHaveLength(3);
  });
});

describe("marks of episodes", () => {
  // Gives the ids in the order of the seasons, so the tests can compare them with a plain list.
  const watchedIn = (found: Title | undefined) =>
    found?.seasons.flatMap(({ episodes }) => episodes.filter((known) => known.watched).map(({ id }) => id));

  test("come along for each season that is listed, also when the next episode stands in another", async () => {
    // The items are copied because the test marks them later, and `theShow` belongs to the other
    // tests as well.
    const items = [...theShow, season("show", 3), episode("show", 3, 1)].map((item) => ({ ...item }));
    const { api, completeTitle, context } = open({ items });
    await completeTitle("show");
    // Season 2 was listed along with the page and season 1 is listed here, so both have marks that
    // can grow old.
    await api.getSeasonEpisodes("show", "show-s1");
    // The server learns of this behind the title's back; `notePlaceChanged` then makes the title
    // due for another read.
    for (const item of items) if (item.SeasonId === "show-s2") item.UserData = { Played: true };
    context.notePlaceChanged("show");
    const whole = await completeTitle("show");
    expect(whole.nextEpisode?.id).toBe("show-s3-e1");
    // The next episode has moved to season 3, yet the marks of season 2 have to be new as well,
    // not just those of the season that came with the page.
    expect(watchedIn(whole)).toEqual(["show-s1-e1", "show-s1-e2", "show-s2-e1", "show-s2-e2"]);
  });

  test("outlast an answer that was on its way when they were made", async () => {
    const { api, completeTitle, context, server } = open();
    await completeTitle("show");
    const answer = server.getItems.getMockImplementation()!;
    const slow = deferred<void>();
    // The page is taken before the wait, so what arrives later still has the marks from before the
    // change.
    server.getItems.mockImplementation(async (query) => {
      const page = await answer(query);
      await slow.promise;
      return page;
    });
    const before = api.getSeasonEpisodes("show", "show-s2");
    // Gives the request time to be sent, so that it is truly older than the mark made below.
    await vi.advanceTimersByTimeAsync(10);
    // Requests from now on are answered at once; just the one already sent is held back.
    server.getItems.mockImplementation(answer);
    context.noteEpisodes("show-s2-e1", true);
    // What is asked from now on doesn't join the old read.
    expect(await api.getSeasonEpisodes("show", "show-s2")).toHaveLength(2);
    slow.resolve();
    // The late page says that the first episode is unseen, but the newer mark is laid over it. The
    // second one was never marked and stays unseen.
    expect((await before).map(({ watched }) => watched)).toEqual([true, false]);
    expect(watchedIn(context.titles.get("show"))).toContain("show-s2-e1");
  });

  test("tell where the series goes on, though an older reading of it comes after them", async () => {
    const items = theShow.map((item) => ({ ...item }));
    const { completeTitle, context, server, readPlace } = open({ items });
    await completeTitle("show");
    context.countAsFull("show", 0); // as after a while
    const answer = server.getItems.getMockImplementation()!;
    const slow = deferred<void>();
    // Holds up the lists of the second load, so that it ends after the mark was made and the place
    // was read anew.
    server.getItems.mockImplementation((query) => slow.promise.then(() => answer(query)));
    const before = completeTitle("show");
    await vi.advanceTimersByTimeAsync(10);
    server.getItems.mockImplementation(answer);

    // The server has to know of it, too, since `readPlace` asks the server where the series goes
    // on.
    items.find(({ Id }) => Id === "show-s2-e1")!.UserData = { Played: true };
    context.noteEpisodes("show-s2-e1", true);
    await vi.advanceTimersByTimeAsync(10);
    await readPlace("show");
    const place = () => context.titles.get("show")?.nextEpisode?.id;
    // The place is noted before the old load is let go. Comparing both moments tells a place that
    // was never updated from one that the late load has set back.
    const marked = place();
    slow.resolve();
    await before;
    expect([marked, place()]).toEqual(["show-s2-e2", "show-s2-e2"]);
  });

  test("begin a series anew that is marked to its end, though only its last season was listed", async () => {
    const items = theShow.map((item) => ({ ...item }));
    const { completeTitle, context, readPlace } = open({ items });
    // The title has listed just season 2 at this point, whose first episode would be the wrong
    // place to begin anew.
    expect((await completeTitle("show")).nextEpisode?.id).toBe("show-s2-e1");
    // Marks the show and its seasons as well as the episodes, as if the whole series had been
    // marked on the server.
    for (const item of items) item.UserData = { Played: true };
    context.noteEpisodes("show", true);
    await readPlace("show");
    expect((await completeTitle("show")).nextEpisode?.id).toBe("show-s1-e1");
  });
});

test("a film's page goes on in the version that was played last", async () => {
  const versions = film("film", { ...halfWatched, MediaSources: [{ Id: "film" }, { Id: "hd" }] });
  // At ten million ticks to the second, 9,000,000,000 ticks are the 900 seconds expected below.
  const later = { PlaybackPositionTicks: 9_000_000_000, LastPlayedDate: "2025-06-01T20:00:00Z" };
  const { api, client } = open({ items: [versions] });
  // The item's own position and that of its user data differ; the latter has to win.
  Object.assign(client, { getItemUserData: async () => later });
  expect((await api.getTitle("film")).progress?.positionSec).toBe(900);
});

describe("a quick read", () => {
  // A title that a list has told of is remembered but doesn't count as loaded, which is why a
  // quick read shows it with `loading`.
  const listed = (opened: ReturnType<typeof open>) =>
    opened.context.remember(title("film", { name: "From a list" }), opened.context.startRead());

  test("answers at once with what a list told", async () => {
    const opened = open();
    listed(opened);
    expect(await opened.api.getTitle("film", { quick: true })).toMatchObject({ name: "From a list", loading: true });
    // The first read answered before its load was done; this lets the load finish, so the second
    // finds a full title.
    await settled();
    expect(await opened.api.getTitle("film", { quick: true })).not.toHaveProperty("loading");
  });

  test("answers with what an earlier run kept, but not offline", async () => {
    const saved = series("show", { name: "Kept" });
    // The server fails in both cases, so a title can only come from the store. Online it is shown
    // with `loading`; offline the store isn't asked, and the failure of the load reaches the
    // caller.
    const start = (online: boolean) => {
      const opened = open({ online });
      vi.spyOn(opened.context.queryStore, "get").mockResolvedValue(saved);
      opened.server.getItem.mockRejectedValue(new Error("no connection"));
      return opened.api.getTitle("show-s1-e1", { quick: true });
    };
    expect(await start(true)).toMatchObject({ name: "Kept", loading: true });
    await expect(start(false)).rejects.toThrow("no connection");
  });

  test("is still to be read where its place has changed since an earlier run kept it", async () => {
    const { api, context, server } = open();
    vi.spyOn(context.queryStore, "get").mockResolvedValue(title("film", { name: "Kept" }));
    // The request never ends, so the name below must come from the store.
    server.getItem.mockReturnValue(new Promise(() => {}));
    context.notePlaceChanged("film");
    expect(await api.getTitle("film", { quick: true })).toMatchObject({ name: "Kept" });
    // A kept title is put in place as if it had been read at time 0. It is older than the change,
    // so it may be shown but doesn't settle it.
    expect(context.hasPlaceChanged("film")).toBe(true);
  });

  // The first title is found among those held, the second in the store, where it is kept under an
  // episode's id. Both ways to show a title early have to end when the load fails.
  test.each([
    ["from a list", "film", false],
    ["kept under an episode", "show-s1-e1", true],
  ])("stops waiting when the load fails, however many screens ask: %s", async (_, id, isSaved) => {
    const opened = open();
    const { api, context, server } = opened;
    if (isSaved) vi.spyOn(context.queryStore, "get").mockResolvedValue(series("show"));
    else listed(opened);
    server.getItem.mockRejectedValue(new Error("no connection"));

    // Each screen asks again when it hears of the title, as live queries do.
    const screens: (Title | undefined)[] = [undefined, undefined];
    // Asking doesn't wait for the answer, so both screens ask before either has one, and the last
    // answer for each screen stays.
    const askAll = () => {
      for (const screen of screens.keys()) {
        void api.getTitle(id, { quick: true }).then((answer) => {
          screens[screen] = answer;
        });
      }
    };
    // This closes the circle that has to be broken: a failure is announced, the announcement makes
    // the screens ask, and asking could start the next failing load.
    context.subscribe((topics) => topics.includes(`title:${id}`) && askAll());
    askAll();
    await vi.advanceTimersByTimeAsync(5000);
    // `false` rather than undefined: each screen was answered a second time, by the failure that
    // is remembered, and not with a loaded title.
    expect(screens.map((answer) => answer?.loading)).toEqual([false, false]);
    // Two screens asked twice. The first round shared one load, and the second found its failure
    // noted before the announcement went out.
    expect(server.getItem).toHaveBeenCalledTimes(1);

    // Whoever comes later tries again.
    server.getItem.mockResolvedValue(film(id));
    // Five seconds have passed and the failure was forgotten after one, so this read goes to the
    // server again.
    await api.getTitle(id, { quick: true });
    expect(server.getItem).toHaveBeenCalledTimes(2);
  });

  test("fails once the server says that the title a list told of is gone", async () => {
    const opened = open();
    opened.context.remember(title("deleted"), opened.context.startRead());
    // Has to listen before the read starts, or the announcement of the failure could be missed.
    const announced = new Promise((resolve) => opened.context.subscribe(resolve));
    expect(await opened.api.getTitle("deleted", { quick: true })).toMatchObject({ loading: true });
    await announced;
    // For other failures the held title would be shown without `loading`; a title that is gone has
    // to fail even though it is still held from the list.
    await expect(opened.api.getTitle("deleted", { quick: true })).rejects.toMatchObject({ status: 404 });
  });
});

describe("with the plugin's pages", () => {
  // The page holds one episode of season 2 where the simulated server has two. By the number of
  // episodes a test can tell which of them answered.
  const page: PluginTitle = {
    item: show("show"),
    seasons: { Items: [season("show", 1), season("show", 2)] },
    nextUp: { Items: [episode("show", 2, 1, halfWatched)] },
    episodes: { seasonId: "show-s2", result: { Items: [episode("show", 2, 1)] } },
    extras: { RemoteTrailers: [{ Url: "https://youtu.be/abcdefghijk" }] },
  };
  const getPluginInsights = async () => ({
    ratings: [{ source: "IMDb", value: "8.1/10" }],
    reviews: [{ author: "Ana", content: "Good." }],
  });

  test("a title is whole at once, and its page of episodes needs no request", async () => {
    const { api, server } = open({ plugin: { getPluginTitle: async () => page, getPluginInsights } });
    const whole = await api.getTitle("show");
    expect(whole).not.toHaveProperty("loading");
    expect(whole).toMatchObject({ nextEpisode: { id: "show-s2-e1" }, trailers: [{ id: "yt:abcdefghijk" }] });
    // Only the episode from the reply is there, which shows that the page wasn't filled up by a
    // request.
    expect(episodeIds(whole, 2)).toEqual(["show-s2-e1"]);

    // The first listing takes the episodes that came with the page and makes no list request. They
    // are handed out once, so the listing after it asks the server and finds two.
    expect(await api.getSeasonEpisodes("show", "show-s2")).toHaveLength(1);
    expect(server.getItems).not.toHaveBeenCalled();
    expect(await api.getSeasonEpisodes("show", "show-s2")).toHaveLength(2);

    // Ratings are fetched beside the title and applied once they arrive, so they are looked for in
    // a later answer and not in `whole`. The value "8.1/10" becomes the score "8.1".
    expect((await api.getTitle("show")).scores.imdb).toBe("8.1");
    // The id of a review is made from the title's id and its position in the list, which starts at
    // 0.
    expect(await api.getReviews("show")).toMatchObject([{ id: "show-r0", author: "Ana" }]);
  });

  test("episodes that came with an earlier page are read anew: they may have been watched since", async () => {
    const getPluginTitle = vi.fn(async () => page);
    const { api, context, server } = open({ plugin: { getPluginTitle, getPluginInsights } });
    await api.getTitle("show");
    context.countAsFull("show", 0); // as after a while
    // The second reply brings no episodes, so nothing overwrites those of the first. They have to
    // be dropped by the load itself.
    getPluginTitle.mockResolvedValue({ ...page, episodes: undefined });
    await api.getTitle("show");
    await api.getSeasonEpisodes("show", "show-s2");
    // Without that, the listing would be served from the first page and no request would be
    // counted.
    expect(server.getItems).toHaveBeenCalledOnce();
  });

  test("an episode leads to its series, which goes on there", async () => {
    // `nextUp` still names `show-s2-e1`, so the expected `show-s1-e5` shows that the episode asked
    // for goes first. It keeps its own id, as the page's season 2 doesn't list it.
    const reply = { ...page, item: episode("show", 1, 5), series: show("show") };
    const { api } = open({ plugin: { getPluginTitle: async () => reply, getPluginInsights } });
    expect(await api.getTitle("show-s1-e5")).toMatchObject({ id: "show", nextEpisode: { id: "show-s1-e5" } });
  });

  // A 404 is taken as an answer about the title and is passed on; any other failure of the plugin
  // leads to the plain loader.
  test.each([
    [404, false],
    [500, true],
  ])("after a %i the server's own reads are tried: %s", async (status, tried) => {
    const getPluginTitle = () => Promise.reject(new JellyfinRequestError(status, "/Velmoria/Title/film", ""));
    // The simulated server does have this film. Finding nothing after the 404 therefore means that
    // it wasn't asked, which the number of calls confirms.
    const { api, server } = open({ plugin: { getPluginTitle, getPluginInsights } });
    const found = await api.getTitle("film").catch(() => null);
    expect(found?.id).toBe(tried ? "film" : undefined);
    expect(server.getItem).toHaveBeenCalledTimes(tried ? 1 : 0);
  });
});

describe("a downloaded title", () => {
  // Stands for a device that holds one downloaded title, `copy`. `saved` names the seasons that
  // have downloaded episodes, and `lastSaved` is undefined until something was kept.
  const downloadsOf = (copy: Title, saved: string[] = []) => {
    const save = vi.fn(async (_owner: string, _title: Title) => {});
    const downloads: TitleDownloads = {
      titleIds: () => new Set([copy.id]),
      savedEpisodes: () => saved.map((seasonId) => ({ itemId: "", seasonId })),
      posterFor: async () => "file:poster",
      copies: { get: async (_owner, id) => (id === copy.id ? copy : null), save },
    };
    return { downloads, save, lastSaved: () => save.mock.lastCall?.[1] };
  };
  // Borrows the fields of a ready-made episode, so that only the id has to be given.
  const epi = (id: string) => ({ ...series("").nextEpisode, id }) as Title["seasons"][number]["episodes"][number];
  // The ids follow those of the simulated show, so a saved season meets its counterpart from the
  // server, while the episode's id "kept-1" tells that it came from the copy.
  const savedSeason = (number: number) => ({
    id: `show-s${number}`,
    number,
    name: "",
    image: "",
    episodes: [epi(`kept-${number}`)],
  });

  test("can be opened without a server, until the server is back", async () => {
    const { downloads } = downloadsOf(title("film", { name: "Copy", logo: "logo" }));
    const { api, context, server, emitted } = open({ downloads });
    // The list's title has no name of its own kind to confuse with "Copy", so the name shows which
    // of the two is answered.
    context.remember(title("film"), context.startRead());
    server.getItem.mockRejectedValueOnce(new Error("offline"));
    expect(await api.getTitle("film", { quick: true })).toMatchObject({ loading: true });
    // The failed load puts the copy in place and announces it, so the second quick read finds a
    // title that counts as loaded for the next 30 seconds.
    await settled();

    expect(emitted).toContainEqual(["title:film"]);
    const copy = await api.getTitle("film", { quick: true });
    // Both pictures come from the device, and the logo, for which it has no file, is left out.
    expect(copy).toMatchObject({ name: "Copy", poster: "file:poster", thumb: "file:poster" });
    expect(copy).not.toHaveProperty("logo");
    expect(copy).not.toHaveProperty("loading");

    // After those 30 seconds the title is due again. The server failed just once, so its own title
    // now replaces the copy.
    await vi.advanceTimersByTimeAsync(30_000);
    expect(await api.getTitle("film")).toMatchObject({ name: "film" });
  });

  // The place is in seconds: 20 minutes are 1200, well within the 50 minutes of an episode. A
  // position of 5 ticks is too small to be a place, so `e2` is next but starts at its beginning.
  // `e1` in the fourth row was seen and is begun again, so it is both marked and gone on with.
  // After the last episode the series starts over.
  test.each<[string, Record<string, Partial<UnsentReport>>, string, number | undefined, string[]]>([
    ["an episode seen to its end", { e1: { Played: true } }, "e2", undefined, ["e1"]],
    ["one that was begun", { e2: { PositionTicks: minutes(20) } }, "e2", 1200, []],
    [
      "a glance at the one after",
      { e1: { Played: true }, e2: { PositionTicks: 5, NotedAt: 9 } },
      "e2",
      undefined,
      ["e1"],
    ],
    ["a later look at what was seen", { e1: { Played: true, PositionTicks: minutes(20) } }, "e1", 1200, ["e1"]],
    ["the last one", { e3: { Played: true } }, "e1", undefined, ["e3"]],
  ])("tells what the server has yet to hear: %s", (_what, reports, next, place, seen) => {
    const episodes = ["e1", "e2", "e3"].map((id, at) => ({
      ...epi(id),
      number: at + 1,
      seasonNumber: 1,
      runtimeMin: 50,
    }));
    // The copy itself would go on with `e1`, so any other outcome comes from the reports.
    const copy = series("show", { seasons: [{ ...savedSeason(1), episodes }], nextEpisode: episodes[0] });
    // An episode without a report gives undefined. The defaults stand before the row's own values,
    // so each row names only what matters to it.
    const told = withUnsent(copy, (id) => reports[id] && { ItemId: id, PositionTicks: 0, NotedAt: 1, ...reports[id] });
    expect([told.nextEpisode?.id, told.progress?.positionSec]).toEqual([next, place]);
    expect(told.seasons[0]!.episodes.filter(({ watched }) => watched).map(({ id }) => id)).toEqual(seen);
  });

  test("is kept with the episodes of its saved seasons", async () => {
    // Season 1 is downloaded, while the page goes on in season 2. Its episodes wouldn't be read
    // for the page and have to be fetched for the copy.
    const { downloads, lastSaved } = downloadsOf(series("show"), ["show-s1"]);
    const { completeTitle } = open({ downloads });
    await completeTitle("show");
    // Saving isn't awaited by the load, so it may still be under way when the title is complete.
    await settled();
    expect(episodeIds(lastSaved()!, 1)).toEqual(["show-s1-e1", "show-s1-e2"]);
    expect(episodeIds(lastSaved()!, 0)).toEqual([]);
  });

  // `succeeding` is the number of typed list queries that are answered before the rest fail. With
  // 0 the seasons are those of the copy; with 1 they come from the server, including the empty
  // specials, and the kept episodes are put back into them.
  test.each([
    ["all reads of seasons and episodes fail", 0, { 1: ["kept-1"], 2: ["kept-2"] }],
    ["the reads of episodes fail", 1, { 0: [], 1: ["kept-1"], 2: ["kept-2"] }],
  ])("doesn't lose what was kept when %s", async (_, succeeding, expected) => {
    const copy = series("show", { seasons: [savedSeason(1), savedSeason(2)] });
    const { downloads, lastSaved } = downloadsOf(copy, ["show-s1", "show-s2"]);
    const { completeTitle, server } = open({ downloads });
    const answer = server.getItems.getMockImplementation()!;
    let reads = 0;
    // Queries without a type are always answered and not counted, so the count covers just seasons
    // and episodes.
    server.getItems.mockImplementation((query) =>
      !query.includeItemTypes || reads++ < succeeding ? answer(query) : Promise.reject(new Error("offline")),
    );
    await completeTitle("show");
    await settled();
    const kept = lastSaved()!.seasons.map(({ number, episodes }) => [number, episodes.map(({ id }) => id)]);
    expect(Object.fromEntries(kept)).toEqual(expected);
  });

  test("is the only one that is kept", async () => {
    const { downloads, save } = downloadsOf(title("other"));
    const { completeTitle } = open({ downloads });
    await completeTitle("film");
    await settled();
    // The film loads in full but isn't among the downloaded titles, so nothing is written for it.
    expect(save).not.toHaveBeenCalled();
  });
});

describe("titles in bulk", () => {
  test("are read a hundred at a time, in the order asked", async () => {
    const items = Array.from({ length: 250 }, (_, index) => film(`${index}`));
    const { api, server } = open({ items });
    // Reversing the ids makes the order asked for differ from the server's own, and "gone" adds
    // one that the server doesn't have.
    const ids = ["gone", ...items.map(({ Id }) => Id).reverse()];
    const found = await api.getTitles(ids);
    expect(found.map(({ id }) => id)).toEqual(ids.slice(1));
    // With "gone" there are 251 ids, which makes two chunks of 100 and one of 51.
    expect(server.getItems.mock.calls.map(([query]) => query.limit)).toEqual([100, 100, 51]);
  });

  test("that fail to be read leave the others, and fail when there are none", async () => {
    // One more than a chunk holds: the first request, with 100 ids, fails, and the second still
    // brings the last film.
    const { api, server } = open({ items: Array.from({ length: 101 }, (_, index) => film(`${index}`)) });
    const ids = Array.from({ length: 101 }, (_, index) => `${index}`);
    server.getItems.mockRejectedValueOnce(new Error("offline"));
    expect(await api.getTitles(ids)).toHaveLength(1);
    server.getItems.mockRejectedValue(new Error("offline"));
    // Films 1 and 2 were in the chunk that failed, so nothing is held that could stand in for
    // them.
    await expect(api.getTitles(["1", "2"])).rejects.toThrow("offline");
  });

  test("are read again after they were played", async () => {
    const { api, context, server } = open({ items: [film("seen"), film("other")] });
    // The server's film has no progress, so its absence later on shows that this title was
    // replaced by a new reading.
    const begun = title("seen", { progress: { positionSec: 60, durationSec: 600, label: "" } });
    for (const known of [begun, title("other")]) context.remember(known, context.startRead());
    // Both titles are known and unchanged, so they are answered without a request.
    expect((await api.getTitles(["seen", "other"]))[0]).toHaveProperty("progress");
    context.notePlaceChanged("seen");
    expect((await api.getTitles(["seen", "other"]))[0]).not.toHaveProperty("progress");
    await api.getTitles(["seen", "other"]);
    // Three calls led to one request for the one title whose place had changed. The third made
    // none, since the new reading settled the change.
    expect(server.getItems.mock.calls.map(([query]) => query.ids)).toEqual(["seen"]);
  });

  test("without a session are those that are known", async () => {
    const { api, context } = open({ session: { userId: null, token: null } });
    context.remember(title("film"), context.startRead());
    // "show" isn't known and can't be read here. It is left out, and the call doesn't fail because
    // of it.
    expect(await api.getTitles(["film", "show"])).toHaveLength(1);
  });
});

test("similar titles are of the same kind", async () => {
  // Odd positions are films and even ones shows, 20 of each, so either kind alone could fill the
  // 18 places.
  const similar = Array.from({ length: 40 }, (_, index) => (index % 2 ? film(`film-${index}`) : show(`show-${index}`)));
  const { api, context, client } = open();
  Object.assign(client, { getSimilarItems: async () => similar });
  expect(await api.getSimilar("film")).toHaveLength(18);
  // The kind is looked up at each call. Before this the film was unknown and both kinds were let
  // through; now the same list is narrowed to films.
  context.remember(title("film"), context.startRead());
  expect(new Set((await api.getSimilar("film")).map(({ kind }) => kind))).toEqual(new Set(["movie"]));
});

describe("episodes", () => {
  test("come from the titles that are known, or else from the server", async () => {
    const { api, completeTitle, server } = open();
    await completeTitle("show");
    server.getItem.mockClear();
    // Season 2 was listed with the page, so its episode is found in the held title. Season 1
    // wasn't, and `show-s1-e1` has to be fetched.
    expect(await api.getEpisode("show-s2-e2")).toMatchObject({ number: 2 });
    expect(server.getItem).not.toHaveBeenCalled();
    expect(await api.getEpisode("show-s1-e1")).toMatchObject({ seasonNumber: 1 });
    expect(await api.getEpisode("gone")).toBeNull();
  });

  test("have the marks of the server's lists, which are right also after their series was marked", async () => {
    const { api, server } = open();
    const getItem = server.getItem.getMockImplementation()!;
    // Makes the single-item answer say "unseen" while the lists say "seen". An episode that comes
    // back as watched has therefore taken its mark from a list.
    server.getItem.mockImplementation(async (id) => ({ ...(await getItem(id)), UserData: { Played: false } }));
    expect(await api.getEpisodeDetails("show-s1-e1")).toMatchObject({ watched: true });
    expect(await api.getEpisode("show-s1-e2")).toMatchObject({ watched: true });
  });

  test("that can't be read aren't taken for none", async () => {
    const { api, server } = open();
    server.getItems.mockRejectedValueOnce(new Error("offline"));
    // An empty list would look like a season without episodes, so the failure has to reach the
    // caller. It isn't remembered, and the next call reads the season.
    await expect(api.getSeasonEpisodes("show", "show-s1")).rejects.toThrow("offline");
    expect(await api.getSeasonEpisodes("show", "show-s1")).toHaveLength(2);
  });

  test("of a title that is known can be listed offline", async () => {
    const { api, context, server } = open({ online: false });
    // An episode with nothing but an id, unlike any of the server's, so the answer can only come
    // from the held title.
    const episodes = [{ id: "kept" }] as Title["seasons"][number]["episodes"];
    const kept = series("show", { seasons: [{ id: "show-s1", number: 1, name: "", image: "", episodes }] });
    context.remember(kept, context.startRead());
    expect(await api.getSeasonEpisodes("show", "show-s1")).toEqual(episodes);
    expect(server.getItems).not.toHaveBeenCalled();
  });
});

test("a trailer that couldn't be read is asked for again", async () => {
  const { api, server } = open();
  server.getItemRemoteTrailers.mockRejectedValueOnce(new Error("offline"));
  // Null stands both for "no trailer" and for "couldn't be read". The second call shows that the
  // failure itself wasn't kept as an answer.
  expect(await api.getTrailer("film")).toBeNull();
  const RemoteTrailers = [{ Url: "https://youtu.be/abcdefghijk", Name: "Teaser" }];
  server.getItemRemoteTrailers.mockResolvedValue({ RemoteTrailers, Taglines: [], Studios: [] });
  expect(await api.getTrailer("film")).toMatchObject({ name: "Teaser" });
});

test("a trailer that the server no longer has leaves its title, one that couldn't be read stays", async () => {
  // Starts with a film that is known to have one trailer, loads it in full and gives the number
  // left. With `fail` the separate request for trailers is refused.
  const trailersAfter = async (options: Options, fail = false) => {
    const { completeTitle, context, server } = open(options);
    if (fail) server.getItemRemoteTrailers.mockRejectedValue(new Error("offline"));
    const trailers = [{ id: "yt:abcdefghijk", name: "Teaser", image: "", durationSec: 0 }];
    context.remember(title("film", { trailers }), context.startRead());
    return (await completeTitle("film")).trailers.length;
  };
  const plugin = {
    // `extras` is there but empty, which says that the film has no trailers. A reply without
    // `extras` would say nothing about them.
    getPluginTitle: async () => ({ item: film("film"), extras: {} }),
    getPluginInsights: async () => ({}),
  };
  // In order: the server has none, the plugin has none, and the read failed. Only the last leaves
  // the old trailer in place.
  expect([await trailersAfter({}), await trailersAfter({ plugin }), await trailersAfter({}, true)]).toEqual([0, 0, 1]);
});
