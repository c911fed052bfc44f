/*
 * Runs getReleaseCalendar against a test server whose plugin reply each test supplies, and checks
 * what comes out: mapped entries, the library's own calendar, or an error. The open helper wires
 * the pieces together and hands back the spies and switchUser, so a test can tell whether the
 * library was asked and can change the user in the middle of a read.
 */
import { expect, test, vi } from "vitest";
import { createTestServer } from "../../catalog/testing/createTestServer";
import { namedPictures, show } from "../../catalog/testing/items";
import type { FeatureGates } from "../../jellyfin/capabilities/featureGates";
import type { CalendarEntry } from "../../source/contract/calendar";
import { createTestContext } from "../../source/testing/createTestContext";
import { createComingSoon } from "./createComingSoon";

const fromLibrary = [{ id: "from the library" }] as CalendarEntry[];

/**
 * Next-up rejects in each test, so the calendar has to come out although one of the user's own
 * lists can't be read. The favourite "held" is what makes that title count as mine.
 */
const open = (reply: () => Response | Promise<Response>, gates: Partial<FeatureGates> = { upcoming: true }) => {
  const client = {
    ...createTestServer(show("held", { BackdropImageTags: ["tag"] })),
    getFavoriteItems: async () => ({ Items: [show("held")] }),
    getNextUp: () => Promise.reject(new Error("busy")),
    getResumeItems: async () => ({ Items: [] }),
    pluginFetch: vi.fn(async () => reply()),
  };
  const made = createTestContext({ client, gates });
  const libraryCalendar = vi.fn(async () => fromLibrary);
  const { getReleaseCalendar } = createComingSoon(made.context, {
    pictures: () => namedPictures,
    animeLists: { animeLibrary: async () => ({ libraries: [], ids: new Set(["held"]) }) },
    libraryCalendar,
  });
  return { ...made, client, libraryCalendar, getReleaseCalendar };
};

/**
 * Gives a function that builds a new Response per call, because a body can be read only once.
 */
const listing =
  (...items: object[]) =>
  () =>
    new Response(JSON.stringify({ items }));

test("releases of the library carry its titles, others can be asked for", async () => {
  const film = { kind: "film", date: "2026-03-14", title: "New", tmdbId: 5, poster: "https://a/b.jpg" };
  const { getReleaseCalendar } = open(
    listing(
      { kind: "episode", date: "2026-03-14T11:30:00Z", title: "Held", itemId: "held", episode: 2, episodeTitle: "Two" },
      film,
      film, // listed twice
      { ...film, kind: "show" },
      { ...film, date: "soon" },
      { ...film, title: "" },
    ),
  );
  // Six items give two entries: the repeated film has the same id as the first, and the last three
  // items yield nothing.
  const [episode, coming, ...others] = await getReleaseCalendar();
  expect(episode).toMatchObject({
    id: "held:s0e2",
    date: "2026-03-14",
    kind: "episode",
    title: { id: "held" },
    seasonNumber: 0,
    episodeName: "Two",
    mine: true,
    anime: true,
  });
  // A held title opens by itself, so it carries no ids to ask with.
  expect(episode).not.toHaveProperty("external");
  expect(coming).toMatchObject({
    id: "coming:film:5:2026-03-14",
    kind: "movie",
    image: "https://a/b.jpg",
    mine: false,
    external: { kind: "film", tmdbId: 5 },
  });
  expect(others).toEqual([]);
});

test("an empty list is an answer; without one the library tells what it knows", async () => {
  expect(await open(listing()).getReleaseCalendar()).toEqual([]);
  // Compared with toBe, so it must be the library's very list and not a copy.
  expect(await open(listing(), {}).getReleaseCalendar()).toBe(fromLibrary);
  expect(await open(() => new Response("{}")).getReleaseCalendar()).toBe(fromLibrary);
  expect(await open(() => Promise.reject(new TypeError())).getReleaseCalendar()).toBe(fromLibrary);
});

test("one failed read doesn't put the library's releases in the place of all others", async () => {
  // The first call takes the empty list and succeeds, the second gets the 503.
  const replies = [listing(), () => new Response("{}", { status: 503 })];
  const { getReleaseCalendar, libraryCalendar } = open(() => replies.shift()!());
  await getReleaseCalendar();
  await expect(getReleaseCalendar()).rejects.toThrow("That didn't work.");
  expect(libraryCalendar).not.toHaveBeenCalled();
});

test("nobody gets the releases of whoever was there before", async () => {
  // The user changes while the reply is on its way, so the read has gone stale when it arrives.
  const { getReleaseCalendar, libraryCalendar, switchUser } = open(() => {
    switchUser("ben");
    return new Response("{}");
  });
  await expect(getReleaseCalendar()).rejects.toThrow("Cancelled");
  expect(libraryCalendar).not.toHaveBeenCalled();
});
