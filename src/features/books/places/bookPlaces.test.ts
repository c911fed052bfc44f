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

const openPlaces = ({
  storage = memoryStorage(),
  owner = ANA,
  online = true,
  item = {} as Partial<JellyfinItem>,
  /** The server's clock, beside the device's. */
  aheadMs = 0,
} = {}) => {
  const sent: string[] = [];
  const state = { owner, online };
  const client: PlacesClient = {
    request: async <Reply>() => ({ RequestReceptionTime: new Date(Date.now() + aheadMs).toISOString() }) as Reply,
    getItem: vi.fn(async (Id) => ({ Id, ...item })),
    updateItemUserData: vi.fn(async (userId, bookId, data) => {
      if (!state.online) throw new TypeError("Failed to fetch");
      sent.push(
        `${userId} ${bookId} ${data.PlaybackPositionTicks}${data.Played === undefined ? "" : ` ${data.Played}`}`,
      );
    }),
  };
  const places = createBookPlaces(() => state.owner, { storage: () => storage, clientForOwner: async () => client });
  return { places, sent, state, storage, client };
};

const unread = (Id: string) => ({ Id });

test.each([
  [{}, null],
  [{ UserData: { Played: false, PlaybackPositionTicks: 0 } }, null],
  [{ UserData: { Played: true, PlaybackPositionTicks: 0 } }, 1],
  [{ UserData: { Played: true, PlaybackPositionTicks: 2_500_000 } }, 0.25],
  [{ UserData: { PlaybackPositionTicks: 99_000_000 } }, 1],
  // Comics and PDFs count pages.
  [{ Path: "/a.cbz", RunTimeTicks: 70_000, UserData: { PlaybackPositionTicks: 35_000 } }, 0.5],
  [{ Type: "AudioBook", RunTimeTicks: 54e9, UserData: { PlayedPercentage: 37.5, PlaybackPositionTicks: 1 } }, 0.375],
])("the server's %j is read as %s", (item, progress) => {
  expect(serverPlace(item)?.progress ?? null).toBe(progress);
});

test("the newer of the device's place and the server's is shown", async () => {
  const { places } = openPlaces();
  await places.save("book", 0.4);
  const at = (ms: number) => ({
    Id: "book",
    UserData: { PlaybackPositionTicks: 8_000_000, LastPlayedDate: new Date(NOON + ms).toISOString() },
  });
  expect([at(-1), at(0), at(1)].map(places.progressOf)).toEqual([0.4, 0.4, 0.8]);
});

test("without the server, reading goes on where another device left the book", async () => {
  const { places } = openPlaces();
  await places.save("book", 0.4);
  const UserData = { PlaybackPositionTicks: 8_000_000, LastPlayedDate: new Date(NOON + 1).toISOString() };
  for (const Id of ["book", "other"]) places.progressOf({ Id, UserData });
  // An answer that was given before tells nothing new.
  places.progressOf({
    Id: "other",
    UserData: { PlaybackPositionTicks: 1, LastPlayedDate: new Date(NOON).toISOString() },
  });
  expect(["book", "other"].map(places.localProgress)).toEqual([0.8, 0.8]);
  // There, both are marked as unread.
  expect(places.progressOf(unread("other"))).toBe(0);
});

test("a book that is closed here keeps the place to which another device has read on", async () => {
  const { places, sent } = openPlaces();
  await places.save("book", 0.4, true);
  await vi.advanceTimersByTimeAsync(0);
  const LastPlayedDate = new Date(NOON + 60_000).toISOString();
  places.progressOf({ Id: "book", UserData: { PlaybackPositionTicks: 8_000_000, LastPlayedDate } });
  await places.save("book", 0.4);
  expect(sent).toEqual(["ana book 4000000"]);
  expect(places.localProgress("book")).toBe(0.8);
});

test("a device's wrong clock makes no place newer than it is", async () => {
  const { places, client } = openPlaces({ aheadMs: -3_600_000 });
  await places.save("book", 0.4);
  const sentAt = vi.mocked(client.updateItemUserData).mock.lastCall?.[2].LastPlayedDate;
  expect(sentAt).toBe(new Date(NOON - 3_600_000).toISOString());
  const readOn = { PlaybackPositionTicks: 8_000_000, LastPlayedDate: new Date(NOON - 3_540_000).toISOString() };
  expect(places.progressOf({ Id: "book", UserData: readOn })).toBe(0.8);
});

test("a finished book that is opened at its start stays finished", async () => {
  const { places, sent } = openPlaces();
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
  expect(sent).toEqual(["ana book 1000000", "ana book 1400000", "ana book 1900000"]);
});

test("a page that is turned while the one before is sent gets there as well", async () => {
  const { places, sent, client, storage } = openPlaces();
  const { promise, resolve } = deferred<void>();
  vi.mocked(client.updateItemUserData).mockReturnValueOnce(promise);
  const saving = places.save("book", 0.1);
  await vi.advanceTimersByTimeAsync(0);
  void places.save("book", 0.2);
  await vi.advanceTimersByTimeAsync(0);
  resolve();
  await saving;
  await vi.advanceTimersByTimeAsync(0);
  expect(sent).toEqual(["ana book 2000000"]);
  expect(await storage.getItem("velmoria-book-places")).not.toContain("unsent");
});

test("a place from offline outlives the app, and is sent unless another device has read on", async () => {
  const { places, state, storage } = openPlaces({ online: false });
  await places.save("book", 0.4);
  await places.save("other", 0.6);
  state.owner = BEN;
  await places.save("book", 0.9);

  await vi.advanceTimersByTimeAsync(DAY);
  const readSince = { UserData: { PlaybackPositionTicks: 1, LastPlayedDate: new Date(NOON + 60_000).toISOString() } };
  const later = openPlaces({ storage });
  vi.mocked(later.client.getItem).mockImplementation(async (Id, userId) =>
    Id === "book" && userId === "ana" ? { Id, ...readSince } : { Id },
  );
  await later.places.flush();
  expect(later.sent.sort()).toEqual(["ana other 6000000", "ben book 9000000"]);
  expect(later.places.progressOf({ Id: "book", ...readSince })).toBeLessThan(0.01);
});

test("places go to the account that has taken the user's place on the server", async () => {
  const owner = "https://media.test|eva";
  keepOwner(owner, "https://media.test", "eva-2");
  const { places, sent } = openPlaces({ owner });
  await places.save("book", 0.4);
  expect(sent).toEqual(["eva-2 book 4000000"]);
});

test("two tabs keep each other's places, and a removed user's go", async () => {
  const one = openPlaces();
  const two = openPlaces({ storage: one.storage, owner: BEN });
  await Promise.all([one.places.ready(), two.places.ready()]);
  await one.places.save("book", 0.4);
  await two.places.save("book", 0.7);
  await one.places.drop(ANA);
  const { places, state } = openPlaces({ storage: one.storage });
  await places.ready();
  expect(places.progressOf(unread("book"))).toBe(0);
  state.owner = BEN;
  expect(places.progressOf(unread("book"))).toBe(0.7);
});

test("a recording's place follows the report about it, and stays its listener's who has left meanwhile", async () => {
  const { places, sent, state } = openPlaces();
  const { promise: told, resolve } = deferred<void>();
  void places.saveRecording("part", 0.5, 2_000_000_000, { told });
  state.owner = BEN;
  const sending = places.flush();
  await vi.advanceTimersByTimeAsync(0);
  expect(sent).toEqual([]);
  resolve();
  await sending;
  expect(sent).toEqual(["ana part 1000000000 false"]);
});

test("a recording is placed in its own time, and never taken for played before its end", async () => {
  const { places, sent } = openPlaces();
  await places.saveRecording("part", 0.5, 2_000_000_000);
  expect(sent).toEqual(["ana part 1000000000 false"]);
  expect(places.localSeconds("part")).toBe(100);
  // The server has noted the same report a moment later, with a place of its own.
  const reported = { Played: true, LastPlayedDate: new Date(NOON + 900).toISOString() };
  expect(places.progressOf({ Id: "part", Type: "AudioBook", UserData: reported })).toBe(0.5);
});
