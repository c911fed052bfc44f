/*
 * Follows reading places between this device, its storage and a server that is played by a mock.
 * Each test saves shares of a book or recording through `createBookPlaces`, then looks at the
 * updates sent and at the place shown afterwards. Several instances over one storage stand for
 * other tabs or a later start of the app. The clock is faked, because the place that counts and
 * the moment of sending depend on the time passed.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { JellyfinItem } from "../../../jellyfin/items";
import { memoryStorage } from "../../../platform/testing/memoryStorage";
import { keepOwner } from "../../../session/ownerKey";
import { deferred } from "../../../source/testing/deferred";
import { createBookPlaces, type PlacesClient } from "./createBookPlaces";
import { serverPlace } from "./serverPlace";

const ANA = "https://media.test|ana";
const BEN = "https://media.test|ben";
const DAY = 86_400_000;
const NOON = Date.parse("2026-05-01T12:00:00Z");

beforeEach(() => void vi.useFakeTimers({ now: NOON }));
afterEach(() => void vi.useRealTimers());

/**
 * `owner` and `online` live in `state`, which a test may change midway: the places ask for the
 * owner anew, and an update fails once `online` is false. `item` is what the server answers when
 * asked for a book.
 */
const openPlaces = ({
  storage = memoryStorage(),
  owner = ANA,
  online = true,
  item = {} as Partial<JellyfinItem>,
} = {}) => {
  const sent: string[] = [];
  const state = { owner, online };
  const client: PlacesClient = {
    getItem: vi.fn(async (Id) => ({ Id, ...item })),
    updateItemUserData: vi.fn(async (userId, bookId, data) => {
      if (!state.online) throw new TypeError("Failed to fetch");
      // One line for each update that got through: user, book, ticks, and the played mark only
      // where one was sent.
      sent.push(
        `${userId} ${bookId} ${data.PlaybackPositionTicks}${data.Played === undefined ? "" : ` ${data.Played}`}`,
      );
      return undefined;
    }),
  };
  const places = createBookPlaces(() => state.owner, { storage: () => storage, clientForOwner: async () => client });
  return { places, sent, state, storage, client };
};

/** As the server has it; `day` is when somebody last began. */
const bookAt = (share: number, day = 1) => ({
  Id: "book",
  UserData: { PlaybackPositionTicks: share * 10_000_000, LastPlayedDate: `2026-04-0${day}T12:00:00Z` },
});
/**
 * `unread` is the server saying that nothing was read; `untold` is an item without user data, for
 * which the device's own place is shown.
 */
const unread = (Id: string) => ({ Id, UserData: { Played: false } });
const untold = (Id: string) => ({ Id });

// The place comes before the played mark: 2,500,000 ticks give 0.25 though the book is marked as
// played, which counts as 1 only at place 0. Too many ticks end at 1, and a recording's percentage
// goes before its ticks.
test.each([
  [{}, 0],
  [{ UserData: { Played: false, PlaybackPositionTicks: 0 } }, 0],
  [{ UserData: { Played: true, PlaybackPositionTicks: 0 } }, 1],
  [{ UserData: { Played: true, PlaybackPositionTicks: 2_500_000 } }, 0.25],
  [{ UserData: { PlaybackPositionTicks: 99_000_000 } }, 1],
  // Comics and PDFs count pages.
  [{ Path: "/a.cbz", RunTimeTicks: 70_000, UserData: { PlaybackPositionTicks: 35_000 } }, 0.5],
  [{ Type: "AudioBook", RunTimeTicks: 54e9, UserData: { PlayedPercentage: 37.5, PlaybackPositionTicks: 1 } }, 0.375],
])("the server's %j is read as %s", (item, progress) => {
  expect(serverPlace(item).place).toBe(progress);
});

test("the server's word counts, but for what was read here a moment ago", async () => {
  const { places } = openPlaces();
  await places.save("book", 0.4);
  expect(places.progressOf(bookAt(0.2))).toBe(0.4);
  // After 30 seconds the place no longer counts as just read. It was sent already, so nothing
  // holds it against the server's 0.2, which is then taken over on the device too.
  await vi.advanceTimersByTimeAsync(30_000);
  expect(places.progressOf(bookAt(0.2))).toBe(0.2);
  // Without the server, reading goes on where another device left the book.
  expect(places.localProgress("book")).toBe(0.2);
  expect(places.progressOf(unread("book"))).toBe(0);
});

test("a book that is closed here keeps the place to which another device has read on", async () => {
  const { places, sent } = openPlaces();
  await places.save("book", 0.4, true);
  await vi.advanceTimersByTimeAsync(30_000);
  places.progressOf(bookAt(0.8, 2));
  // Closing the book says 0.4 once more. As that equals what was last read here, it is taken for a
  // repetition and neither noted nor sent, and the 0.8 stays.
  await places.save("book", 0.4);
  expect(sent).toEqual(["ana book 4000000"]);
  expect(places.localProgress("book")).toBe(0.8);
});

test("a finished book that is opened at its start stays finished", async () => {
  const { places, sent } = openPlaces();
  // Shows the book as finished, which `save` remembers: a 0 after that is an opened book, not a
  // new reading. From 0.3 on it is read again, and its end is sent as position 0 with the played
  // mark.
  places.progressOf({ Id: "book", UserData: { Played: true } });
  await places.save("book", 0);
  expect(sent).toEqual([]);
  await places.save("book", 0.3);
  await places.save("book", 1);
  expect(sent).toEqual(["ana book 3000000", "ana book 0 true"]);
});

test("while somebody reads, the server hears of it every five seconds at most", async () => {
  const { places, sent } = openPlaces();
  for (let second = 0; second < 11; second += 1) {
    await places.save("book", 0.1 + second / 100, true);
    await vi.advanceTimersByTimeAsync(1000);
  }
  // The first save goes out at once, as no pass came before it. The next pass runs at second 5
  // with the latest place, 0.14, and another at second 10 with 0.19. The last save, 0.2, still
  // waits when the test ends.
  expect(sent).toEqual(["ana book 1000000", "ana book 1400000", "ana book 1900000"]);
});

test("a page that is turned while the one before is sent gets there as well", async () => {
  const { places, sent, client, storage } = openPlaces();
  const { promise, resolve } = deferred<undefined>();
  // The first update hangs on this promise and bypasses the mock's own list, so `sent` will show
  // the second page alone.
  vi.mocked(client.updateItemUserData).mockReturnValueOnce(promise);
  const saving = places.save("book", 0.1);
  await vi.advanceTimersByTimeAsync(0);
  void places.save("book", 0.2);
  await vi.advanceTimersByTimeAsync(0);
  // The first update ends when 0.2 is already noted. It mustn't mark that place as sent, or the
  // second page would never leave the device.
  resolve(undefined);
  await saving;
  await vi.advanceTimersByTimeAsync(0);
  expect(sent).toEqual(["ana book 2000000"]);
  expect(await storage.getItem("velmoria-book-places")).not.toContain("unsent");
});

test.each([
  ["nobody has read on since", bookAt(0.3), true],
  ["another device has read less far", bookAt(0.35, 2), true],
  ["another device has read on further", bookAt(0.8, 2), false],
])(
  "a place from offline outlives the app, whatever its clock says, and is sent if %s",
  async (_when, there, isSent) => {
    const { places, storage } = openPlaces({ online: false });
    // Gives the device the server's 0.3 as the known place. Both saves offline carry it along, so
    // that it can be told later whether anybody has read on since.
    places.progressOf(bookAt(0.3));
    await places.save("book", 0.2);
    await places.save("book", 0.4);
    vi.setSystemTime(NOON - DAY);
    // This instance has read nothing itself, so it asks the server for the book before it sends.
    // 0.4 goes out against 0.3 and 0.35, but gives way to 0.8, which the device then takes over.
    const later = openPlaces({ storage, item: there });
    await later.places.flush();
    expect(later.sent).toEqual(isSent ? ["ana book 4000000"] : []);
    expect(later.places.localProgress("book")).toBe(isSent ? 0.4 : 0.8);
  },
);

test("pages that were read after the clock was set back are kept", async () => {
  const { places, storage } = openPlaces();
  await places.save("book", 0.4);
  vi.setSystemTime(NOON - DAY);
  // Saved later, yet at an earlier time by the clock: the order of saving has to win, not the
  // date.
  await places.save("book", 0.5);
  const later = openPlaces({ storage });
  await later.places.ready();
  expect(later.places.localProgress("book")).toBe(0.5);
});

test("places go to the account that has taken the user's place on the server", async () => {
  const owner = "https://media.test|eva";
  // The owner's key stays as it was, but updates now go to this user id.
  keepOwner(owner, "https://media.test", "eva-2");
  const { places, sent } = openPlaces({ owner });
  await places.save("book", 0.4);
  expect(sent).toEqual(["eva-2 book 4000000"]);
});

test("two tabs keep each other's places, and a removed user's go", async () => {
  const one = openPlaces();
  const two = openPlaces({ storage: one.storage, owner: BEN });
  // Both load before either saves, so neither knows of the other's place. A save that simply wrote
  // its own copy back would wipe out the other user's.
  await Promise.all([one.places.ready(), two.places.ready()]);
  await one.places.save("book", 0.4);
  await two.places.save("book", 0.7);
  await one.places.drop(ANA);
  const { places, state } = openPlaces({ storage: one.storage });
  await places.ready();
  expect(places.progressOf(untold("book"))).toBe(0);
  state.owner = BEN;
  expect(places.progressOf(untold("book"))).toBe(0.7);
});

test("a book that was read on in another tab a moment ago goes on there", async () => {
  const one = openPlaces();
  const two = openPlaces({ storage: one.storage });
  await one.places.save("book", 0.4);
  await two.places.save("book", 0.7);
  // Reads the other tab's 0.7 from storage. This tab's own save makes the book count as just read,
  // so the 0.7 stands against the server's 0.4.
  await one.places.ready();
  expect(one.places.progressOf(bookAt(0.4))).toBe(0.7);
});

test("a recording's place follows the report about it, and stays its listener's who has left meanwhile", async () => {
  const { places, sent, state } = openPlaces();
  const { promise: told, resolve } = deferred<void>();
  // Not awaited, as it waits for `told`. The place and its owner are noted before that, so the
  // change of user on the next line doesn't touch them.
  void places.saveRecording("part", 0.5, 2_000_000_000, { told });
  state.owner = BEN;
  const sending = places.flush();
  await vi.advanceTimersByTimeAsync(0);
  // `flush` waits for the open report as well; a place sent earlier could be replaced by the
  // server's own.
  expect(sent).toEqual([]);
  resolve();
  await sending;
  expect(sent).toEqual(["ana part 1000000000 false"]);
});

test("a recording is placed in its own time, and never taken for played before its end", async () => {
  const { places, sent } = openPlaces();
  await places.saveRecording("part", 0.5, 2_000_000_000);
  // Half of 2,000,000,000 ticks, which is 100 seconds. For a recording the played mark is sent
  // even when it is false, lest the server take the last minutes for the end.
  expect(sent).toEqual(["ana part 1000000000 false"]);
  expect(places.localSeconds("part")).toBe(100);
  // The server has noted the same report a moment later, with a place of its own.
  const reported = { Played: true, LastPlayedDate: new Date(NOON + 900).toISOString() };
  // By itself the played mark would read as 1, but a place noted here within the last 30 seconds
  // goes before it.
  expect(places.progressOf({ Id: "part", Type: "AudioBook", UserData: reported })).toBe(0.5);
});
