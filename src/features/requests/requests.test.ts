/*
 * Runs the requests API against a fake server and checks what it returns, what it sends and which
 * events it emits. `open` sets up client, context and API around one answer function. Tests then
 * read `sent` or `lines()` for the traffic and `emitted` for the events. How often a Status line
 * appears tells whether a kept reading was used or the server was asked again.
 */
import { afterEach, expect, test, vi } from "vitest";
import type { FeatureGates } from "../../jellyfin/capabilities/featureGates";
import { testClient } from "../../jellyfin/testing/testClient";
import { createTestContext } from "../../source/testing/createTestContext";
import { createRequestsApi } from "./createRequestsApi";

// Fake timers left on would hold up the tests that come after.
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/**
 * 4K is open for films and not for shows, which is why the film cases expect `fourKOffered: true`.
 */
const OPEN: Partial<FeatureGates> = {
  requests: "direct",
  requestsSearch: true,
  requestsFourK: { film: true, show: false },
  upcoming: true,
};

/**
 * `gates` replaces `OPEN` as a whole and isn't merged with it, so `{}` leaves the feature off.
 */
const open = (answer: Parameters<typeof testClient>[0], gates = OPEN) => {
  const server = testClient(answer);
  const made = createTestContext({ client: server.client, gates });
  return { ...server, ...made, api: createRequestsApi(made.context) };
};

/**
 * Makes a new Response for each call, since a body can be read just once. Without `error` the key
 * disappears and the body is `{}`.
 */
const refusal = (status: number, error?: string) => () => new Response(JSON.stringify({ error }), { status });
const request = { id: 7, kind: "film", state: "requested", title: "The Last Ferry" };
const film = { kind: "film", tmdbId: 910_001 } as const;

test("without the feature nothing is asked, and nothing can be asked for", async () => {
  const { api, sent } = open(() => ({}), {});
  expect(await api.getMyRequests()).toEqual([]);
  expect(await api.getRequestStatus(film)).toBeNull();
  expect(await api.getMissingEpisodes(1)).toEqual([]);
  expect(await api.searchRequestable("ferry")).toEqual([]);
  expect(await api.getRequestableTitle("film", film)).toBeNull();
  // The readings above settle with empty values; asking for a title is what rejects, with words
  // for the user.
  await expect(api.requestTitle(film)).rejects.toThrow("Requests are off on this server.");
  expect(sent).toEqual([]);
});

test("many widgets share one reading of a title, for half a minute or until the library changes", async () => {
  vi.useFakeTimers();
  const { api, context, lines } = open(() => ({ status: "none" }));
  // The second call starts before the first has its answer, so a reading still under way is shared
  // too.
  const [first] = await Promise.all([api.getRequestStatus(film), api.getRequestStatus(film)]);
  expect(first).toMatchObject({ status: "none", librarySeasons: [], fourKOffered: true });
  // The 4K reading is kept apart from the plain one and needs its own line.
  await api.getRequestStatus(film, { fourK: true });
  // After exactly 30 seconds the reading is already too old.
  vi.advanceTimersByTime(30_000);
  await api.getRequestStatus(film);
  context.expire("refresh");
  await api.getRequestStatus(film);
  const path = "GET /Velmoria/Requests/Status?kind=film&tmdbId=910001";
  // Five calls make four lines, because the first two share one.
  expect(lines()).toEqual([path, `${path}&fourK=true`, path, path]);
});

// A 400 and a 404 are answers about the title and settle, while the other cases reject. A message
// of 201 characters isn't passed on; the general words take its place.
test.each([
  ["a title that can't be asked for", refusal(400), { status: "unrequestable", fourKOffered: true }],
  ["a title that nothing is known of", refusal(404), null],
  ["a refusal in the plugin's own words", refusal(500, "The queue is full."), "The queue is full."],
  ["a refusal without words", refusal(500, "x".repeat(201)), "That didn't work. Try again in a moment."],
  [
    "a good answer that makes no sense",
    () => ({ status: "unrequestable" }),
    "That didn't work. Try again in a moment.",
  ],
  ["no answer", () => Promise.reject(new TypeError("Failed to fetch")), "Couldn't reach the server."],
])("%s", async (_, answer, outcome) => {
  const { api } = open(answer);
  const status = api.getRequestStatus(film);
  // The type of `outcome` picks the check: text is the message of a rejection, an object is
  // matched in part, and null is expected as it is.
  if (typeof outcome === "string") await expect(status).rejects.toThrow(outcome);
  else if (outcome) expect(await status).toMatchObject(outcome);
  else expect(await status).toBeNull();
});

test("a request names what it is for, and everybody reads anew what became of it", async () => {
  const { api, sent, emitted, lines } = open(({ line }) =>
    line.startsWith("POST") ? { request } : { status: "none" },
  );
  await api.getRequestStatus(film);
  // `seasons` has no use for a film and 0 is no year, so neither turns up in the body expected
  // below.
  const ask = { ...film, seasons: [1], fourK: true, title: "The Last Ferry", year: 0 };
  expect(await api.requestTitle({ ...ask, poster: "https://image.tmdb.org/t/p/w342/ferry.jpg" })).toMatchObject(
    request,
  );
  // This poster's address isn't one of TMDB's, so it must not be sent along.
  await api.requestTitle({ ...film, poster: "https://media.test/Items/1/Images/Primary" });
  // Filtering by body leaves the two POSTs. The first poster has shrunk to its file path,
  // "/ferry.jpg".
  expect(sent.filter(({ body }) => body).map(({ body }) => body)).toEqual([
    { ...film, fourK: true, title: "The Last Ferry", poster: "/ferry.jpg" },
    film,
  ]);
  expect(emitted).toEqual([["requests"], ["requests"]]);
  await api.getRequestStatus(film);
  // The half minute hasn't passed, so the second Status line shows that the request dropped the
  // kept reading.
  expect(lines().filter((line) => line.includes("Status"))).toHaveLength(2);
});

test("a request that was taken is no failure, whatever the answer looks like", async () => {
  const { api, emitted } = open(() => ({ ok: true }));
  // The answer holds no request that can be read, so the result is null and not an error.
  expect(await api.requestTitle(film)).toBeNull();
  expect(emitted).toEqual([["requests"]]);

  // A web page in place of JSON doesn't tell whether the request was taken. The call rejects with
  // advice to look first, and the event goes out all the same.
  const proxied = open(() => new Response("<html>Welcome to the hotel</html>"));
  await expect(proxied.api.requestTitle(film)).rejects.toThrow("Look under My requests before you ask again.");
  expect(proxied.emitted).toEqual([["requests"]]);
});

test("a request whose answer is lost may have been taken, so everybody reads anew where it stands", async () => {
  const { api, emitted, lines } = open(({ line }) =>
    line.startsWith("POST") ? Promise.reject(new TypeError("Failed to fetch")) : { status: "none" },
  );
  await api.getRequestStatus(film);
  await expect(api.requestTitle(film)).rejects.toThrow("Couldn't reach the server.");
  // The event is emitted although the call rejected, since the request may have arrived before the
  // answer was lost.
  expect(emitted).toEqual([["requests"]]);
  await api.getRequestStatus(film);
  expect(lines().filter((line) => line.includes("Status"))).toHaveLength(2);
});

test("what the next user has read stays after a request of the one before", async () => {
  // The user changes while the POST is still unanswered, and the status is read for "ben" before
  // the POST returns.
  const { api, switchUser, lines } = open(async ({ line }) => {
    if (!line.startsWith("POST")) return { status: "none" };
    switchUser("ben");
    await api.getRequestStatus(film);
    return { request };
  });
  await api.requestTitle(film);
  await api.getRequestStatus(film);
  // A second Status line would mean that the earlier user's request had thrown away the reading
  // made for "ben".
  expect(lines().filter((line) => line.includes("Status"))).toHaveLength(1);
});

test("the user's requests come without what can't be read of them", async () => {
  const show = { ...request, id: 8, kind: "show", seasons: [1, "2", -1], state: "downloading", progress: 140 };
  const { api } = open(() => ({
    requests: [
      { ...request, seasons: [1], itemId: "early", poster: "http://a" },
      show,
      { ...request, state: "lost" },
      null,
    ],
  }));
  // Four records go in and two come out: the unknown state "lost" and the null are dropped without
  // spoiling the others.
  const [first, second, ...others] = await api.getMyRequests();
  // `toEqual` also proves what is gone: a film keeps no `seasons`, the item id waits until the
  // film is available, and a poster without https becomes null.
  expect(first).toEqual({
    ...request,
    year: null,
    fourK: false,
    progress: null,
    itemId: null,
    poster: null,
    updatedAt: "",
  });
  expect(second).toMatchObject({ seasons: [1], progress: 100 });
  expect(others).toEqual([]);
});

test("a search finds what can be asked for", async () => {
  // `inLibrary` is true here but there is no item id, so the first match below reads false.
  const found = { kind: "film", tmdbId: 1, title: "Ferry", poster: "/a.jpg", inLibrary: true, requested: "mine" };
  // The last two don't survive: a `tmdbId` of 0 is no id, and a show doesn't fit a search for
  // films.
  const { api, lines } = open(() => ({
    results: [
      found,
      { ...found, itemId: "item", poster: "/../a.jpg" },
      { ...found, tmdbId: 0 },
      { ...found, kind: "show" },
    ],
  }));
  expect(await api.searchRequestable("   ")).toEqual([]);
  // The spaces around and between the words shrink, giving "last+ferry" in the address. The path
  // "/../a.jpg" costs the second result its poster but not its place.
  expect(await api.searchRequestable(" last   ferry ", "film")).toMatchObject([
    { inLibrary: false, requested: "mine", poster: "https://image.tmdb.org/t/p/w342/a.jpg" },
    { inLibrary: true, itemId: "item", poster: null },
  ]);
  expect(lines()).toEqual(["GET /Velmoria/Requests/Search?q=last+ferry&kind=film"]);
});

test("a show is looked up by one id, and tells its seasons", async () => {
  // Season 0 without a name becomes "Specials" with 0 episodes, and the season without a number is
  // dropped.
  const details = {
    kind: "show",
    tmdbId: 5,
    title: "Tide",
    seasons: [{ number: 0 }, { number: 1, name: "One", episodes: 8 }, { name: "?" }],
    status: { status: "others" },
  };
  const { api, lines } = open(() => details);
  expect(await api.getRequestableTitle("show", { tvdbId: 9 })).toMatchObject({
    requested: "others",
    seasons: [
      { number: 0, name: "Specials", episodes: 0 },
      { number: 1, name: "One", episodes: 8 },
    ],
  });
  // The reply still describes a show, so a lookup for a film fails. Of the two ids given, the
  // film's line carries just `tmdbId`.
  await expect(api.getRequestableTitle("film", { tmdbId: 5, tvdbId: 9 })).rejects.toThrow("That didn't work.");
  expect(lines()).toEqual([
    "GET /Velmoria/Requests/Title?kind=show&tvdbId=9",
    "GET /Velmoria/Requests/Title?kind=film&tmdbId=5",
  ]);
});
