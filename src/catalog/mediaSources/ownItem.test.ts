/*
 * Checks how a title takes on the place of whichever version was played last, keeps the id and
 * favorite mark that its listing gives, and shares its reads. Fake clients answer in place of the
 * server, and a test context carries them into toOwnItem. Reads are kept per context, so a case
 * that must begin with nothing read makes its own.
 */
import { expect, test, vi } from "vitest";
import type { JellyfinItem, JellyfinUserData } from "../../jellyfin/items";
import { createTestContext } from "../../source/testing/createTestContext";
import { playedLast, toOwnItem } from "./ownItem";

/**
 * The minute goes into the ticks as it is, since the cases only compare the number. The day has to
 * be a single digit, as a 0 is written before it.
 */
const placeAt = (minute: number, day: number): JellyfinUserData => ({
  PlaybackPositionTicks: minute,
  LastPlayedDate: `2026-01-0${day}T20:00:00Z`,
});

/** A film in 4K and in HD, of which the server answers for the first by itself. */
const film = (UserData: JellyfinUserData): JellyfinItem => ({
  Id: "uhd",
  UserData: { ...UserData, IsFavorite: true },
  MediaSources: [{ Id: "uhd" }, { Id: "hd" }],
});

// Rows give the marks of "uhd", those of "hd", then the expected place and version. The later date
// decides, not the further place: 20 on day 1 loses to 0 on day 2, so the title's place becomes 0.
test.each<[string, JellyfinUserData, JellyfinUserData | Error, number | undefined, string | undefined]>([
  ["goes on where its other version stopped", {}, placeAt(40, 1), 40, "hd"],
  ["goes on in its own", placeAt(20, 2), placeAt(40, 1), 20, "uhd"],
  ["has no place once the later one was seen to its end", placeAt(20, 1), placeAt(0, 2), 0, "hd"],
  ["that nobody has played", {}, {}, undefined, undefined],
  ["whose other version the server doesn't know", placeAt(20, 1), new Error("404"), 20, "uhd"],
])("a film %s", async (_, own, other, place, version) => {
  const listed = film(own);
  const getItems = vi.fn(async () => ({ Items: [listed] }));
  const client = {
    getItems,
    getItemUserData: async (_user: string, id: string) => {
      if (id === "uhd") return listed.UserData!;
      // The method is async, so this rejects. The reads turn that into missing marks: "hd" has no
      // date to win by, and the place stays 20.
      if (other instanceof Error) throw other;
      return other;
    },
  };
  // Lists of what was begun name the film by the version that was played.
  for (const opened of [listed, { ...listed, Id: "hd", UserData: other instanceof Error ? {} : other }]) {
    // With a new context, the second round can't be answered from what the first one read.
    const { context } = createTestContext({ client });
    getItems.mockClear();
    // Both calls have the same user and ids, so the second joins the read that the first began.
    const [item] = await Promise.all([1, 2].map(() => toOwnItem(context, "ana", opened)));
    expect(getItems).toHaveBeenCalledOnce();
    // Also when opened as "hd", where the title's own marks lack the favorite.
    expect([item?.Id, item?.UserData?.IsFavorite]).toEqual(["uhd", true]);
    expect(item?.UserData?.PlaybackPositionTicks).toBe(place);
    expect(playedLast(item!)?.Id).toBe(version);
  }
});

test("its page and then its playback ask for its marks once, until something changes", async () => {
  const getItems = vi.fn(async () => ({ Items: [film({})] }));
  const { context } = createTestContext({ client: { getItems, getItemUserData: async () => ({}) } });
  // A new object each time: reads are shared by user and ids, not by the item passed in.
  const open = () => toOwnItem(context, "ana", film({}));
  await open();
  await open();
  expect(getItems).toHaveBeenCalledTimes(1);
  context.notePlaceChanged("uhd");
  await open();
  expect(getItems).toHaveBeenCalledTimes(2);
});

test.each([
  ["its mark from before its series was marked", true, [["ana", "e1", { Played: false }]]],
  ["the mark of its list", false, []],
])("the server is told of a series' mark where an episode has %s", async (_, former, told) => {
  const item = { Id: "e1", Type: "Episode", UserData: { Played: former } };
  const updateItemUserData = vi.fn(async () => undefined);
  const getItems = async () => ({ Items: [{ ...item, UserData: { Played: false } }] });
  const { context } = createTestContext({ client: { getItems, updateItemUserData } });
  await toOwnItem(context, "ana", item);
  // The call also carries a place of undefined, which toEqual passes over.
  expect(updateItemUserData.mock.calls).toEqual(told);
});
