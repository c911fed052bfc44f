/*
 * Tests the Jam API against a stub of the server, with no network and a clock that moves by hand.
 * The stub records each group action and answers it through the same socket handler that real
 * messages would take, so a test can remove an answer to play a silent server. Tests then push
 * group updates and commands, advance the time, and check both the resulting Jam and what was
 * sent.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { JellyfinClient } from "../../../jellyfin/createJellyfinClient";
import { createTestContext, testSession } from "../../../source/testing/createTestContext";
import { createJamApi } from "./createJamApi";

type Handler = (message: { MessageType: string; Data?: unknown }) => void;

// Date.now starts at this fixed moment in each test, which is what makes the absolute times in the
// commands below meaningful.
beforeEach(() => void vi.useFakeTimers({ now: Date.parse("2026-05-01T12:00:00Z") }));
afterEach(() => void vi.useRealTimers());

const ENTRY = { PlaylistItemId: "entry", ItemId: "song" };

/** A server whose clock is ten seconds ahead, and which answers as a test says. */
const setUp = ({ userName = "Ana" } = {}) => {
  // Placeholders until the API subscribes; from then on they hold its own listeners, so a test
  // speaks to it as the socket would.
  let hear: Handler = () => {};
  let greet = () => {};
  const sent: [string, unknown][] = [];
  const answers = new Map<string, () => void>();
  const groups = [
    { GroupId: "old", GroupName: "Film night" },
    { GroupId: "jam", GroupName: "Ben's Jam · JAM-0042" },
    { GroupId: "late", GroupName: "Other · JAM-0042" },
  ];
  const client = {
    request: async () => {
      // Reception and transmission are the same moment, and no time passes during the request, so
      // the measured difference is exactly ten seconds.
      const time = new Date(Date.now() + 10_000).toISOString();
      return { RequestReceptionTime: time, ResponseTransmissionTime: time };
    },
    getSyncPlayGroups: async () => groups,
    syncPlay: async ({ action, body }) => {
      // The action is recorded before it is answered, and the answer arrives before the promise
      // resolves. The API therefore has to cope with an update that comes ahead of the reply to
      // its own request.
      sent.push([action, body]);
      answers.get(action)?.();
    },
  } as Partial<JellyfinClient> & Pick<JellyfinClient, "syncPlay">;
  const release = vi.fn();
  const test = createTestContext({ client });
  const update = (Type: string, Data: unknown) => hear({ MessageType: "SyncPlayGroupUpdate", Data: { Type, Data } });
  // The extra fields come last and so replace the defaults. Ben is listed twice on purpose, as the
  // first test expects him once.
  const joined = (GroupId: string, more = {}) =>
    update("GroupJoined", { GroupId, GroupName: "Ben's Jam · JAM-0042", Participants: ["Ben", "Ana", "Ben"], ...more });
  const api = createJamApi(test.context, {
    sessionStore: { getState: () => ({ ...testSession, userName }) } as never,
    sessionSocket: {
      subscribe: (_types, handler) => {
        hear = handler;
        return () => {};
      },
      hold: () => release,
      reopen: () => {},
      connected: async () => {},
      onConnected: (listener) => {
        greet = listener;
        return () => {};
      },
    },
  });
  answers.set("New", () => joined("new", { GroupName: "Ana's Jam · JAM-4711", Participants: ["Ana"] }));
  answers.set("Join", () => joined("jam"));
  const tellQueue = () => update("PlayQueue", { Playlist: [ENTRY], PlayingItemIndex: 0, Reason: "NewPlaylist" });
  // Both actions get the same queue of one entry, whatever songs were sent, which is enough to
  // turn an empty Jam into one with a song.
  for (const action of ["SetNewQueue", "Queue"]) answers.set(action, tellQueue);
  const command = (Command: string, PositionTicks: number, When: string) =>
    hear({ MessageType: "SyncPlayCommand", Data: { Command, PositionTicks, When } });
  return { ...test, api, answers, sent, update, command, reconnect: () => greet(), release };
};

test("a Jam is joined by the digits of its code, and the first of two is meant", async () => {
  const { api, sent } = setUp();
  // Blanks, small letters and a long dash are all ignored; 0042 remains. The groups "jam" and
  // "late" both carry it, and the first in the list is joined.
  const jam = await api.joinJam(" jam–00 42 ");
  expect(sent[0]).toEqual(["Join", { GroupId: "jam" }]);
  expect(jam).toMatchObject({ id: "jam", code: "JAM-0042", name: "Ben's Jam", queue: [] });
  expect(jam.members.map(({ name, isHost, isMe }) => [name, isHost, isMe])).toEqual([
    ["Ben", true, false],
    ["Ana", false, true],
  ]);
});

// The first code has one digit too many; the second has the right form, but no group carries it.
test.each([
  ["12345", /^Jam codes look like JAM-\d{4}\.$/],
  ["JAM-9999", /^That Jam code doesn't exist\. Codes look like JAM-\d{4}\. If yours is right/],
])("the code %s is refused before anything is joined", async (code, message) => {
  const { api, sent } = setUp();
  await expect(api.joinJam(code)).rejects.toThrow(message);
  expect(sent).toEqual([]);
});

test("the server's moments are told by this device's clock", async () => {
  const { api, command, update } = setUp();
  await api.joinJam("0042");
  // 12:00:11 by the server is 12:00:01 here, ten seconds less. 50,000,000 ticks are 5 seconds, at
  // 10,000,000 to the second.
  command("Unpause", 50_000_000, "2026-05-01T12:00:11.0000000Z");
  expect(api.getJam()).toMatchObject({ playing: true, positionSec: 5, updatedAt: Date.parse("2026-05-01T12:00:01Z") });

  // Whoever stalls isn't told where the others stopped.
  await vi.advanceTimersByTimeAsync(4000);
  // It is now 12:00:04 on this device, 3 seconds after the start at 12:00:01, so the position is 5
  // + 3 = 8.
  update("StateUpdate", { State: "Waiting" });
  expect(api.getJam()).toMatchObject({ playing: false, waiting: true, positionSec: 8 });
});

test("a lost connection leads back into the group, unless that is gone", async () => {
  const { api, reconnect, sent, update } = setUp();
  // Without a Jam, a new connection has nothing to go back to, so nothing may be sent.
  reconnect();
  expect(sent).toEqual([]);
  await api.joinJam("0042");
  // Emptied in place, because the stub keeps writing to this same array.
  sent.length = 0;
  reconnect();
  // No time passes, but promises that are already due get to run.
  await vi.advanceTimersByTimeAsync(0);
  expect(sent[0]).toEqual(["Join", { GroupId: "jam" }]);
  update("GroupDoesNotExist", "");
  expect(api.getJam()).toBeNull();
});

test("a group goes on without a member who sleeps, but isn't started by one who only waits", async () => {
  const { api, sent, update, command } = setUp();
  await api.joinJam("0042");
  const told = () => sent.filter(([action]) => action === "Unpause").length;
  const wait = async (ms: number) => {
    // A Pause comes before each stretch without starting the count anew: otherwise no stretch
    // would last longer than 6 seconds, and the Unpause expected after 12 would never come.
    command("Pause", 0, "2026-05-01T12:00:11.0000000Z");
    await vi.advanceTimersByTimeAsync(ms);
  };
  update("StateUpdate", { State: "Waiting" });
  await wait(6000);
  // The next song starts the count afresh. 6 seconds before it and 6 after it don't add up, so
  // nothing is sent yet; 12 seconds after it, the first Unpause is.
  update("PlayQueue", { Playlist: [ENTRY], PlayingItemIndex: 0, Reason: "NextItem" });
  await wait(6000);
  expect(told()).toBe(0);
  await wait(6000);
  expect(told()).toBe(1);
  update("StateUpdate", { State: "Paused" });
  await wait(20_000);
  expect(told()).toBe(1);

  // Whoever sleeps costs the next songs less, until the group goes on by itself.
  update("StateUpdate", { State: "Waiting" });
  // This time 3 seconds are enough, where 6 were too few before.
  await wait(3000);
  expect(told()).toBe(2);
  update("StateUpdate", { State: "Playing" });
  // The group has gone on by itself in between, so the long patience is back and 6 seconds no
  // longer bring an Unpause.
  for (const State of ["Waiting", "Playing", "Waiting"]) update("StateUpdate", { State });
  await wait(6000);
  expect(told()).toBe(2);
});

test("songs for an empty Jam begin it, others are added, and what the server drops is told", async () => {
  const { api, answers, sent } = setUp();
  const { code } = await api.startJam([], 0, 0);
  expect(code).toBe("JAM-4711");
  // The first song meets an empty queue and is sent as a new one. The stub's answer fills the
  // queue, so the same call is then sent as an addition that plays next.
  await api.jamAdd(["song"], true);
  await api.jamAdd(["song"], true);
  expect(sent.filter(([action]) => /Queue/.test(action))).toEqual([
    ["SetNewQueue", { PlayingQueue: ["song"], PlayingItemPosition: 0, StartPositionTicks: 0 }],
    ["Queue", { ItemIds: ["song"], Mode: "QueueNext" }],
  ]);
  answers.delete("Queue");
  // The expectation is attached before the clock moves, so the rejection already has a handler
  // when it comes.
  const dropped = expect(api.jamAdd(["unknown"])).rejects.toThrow("couldn't be added");
  await vi.advanceTimersByTimeAsync(1500);
  await dropped;
});

test("a Jam that the server never opens is a failure, also for somebody who leaves another one for it", async () => {
  const { api, answers, sent } = setUp();
  await api.joinJam("0042");
  // From here the server takes the request for a new group but never announces one, so the start
  // can end by running out of time alone.
  answers.delete("New");
  const started = expect(api.startJam(["song"], 0, 0)).rejects.toThrow("The Jam didn't start. Try again.");
  await vi.advanceTimersByTimeAsync(7000);
  await started;
  expect(sent.map(([action]) => action)).toContain("Leave");
});

test("reports that follow each other closely are dropped, and those without a song", async () => {
  const { api, sent } = setUp();
  const report = () => api.jamReport({ positionSec: 1, playing: true, buffering: false });
  await api.joinJam("0042");
  // There is no song yet, so this report must neither be sent nor count as the latest one;
  // otherwise the one right after the add would be dropped.
  await report();
  await api.jamAdd(["song"]);
  sent.length = 0;
  await report();
  await vi.advanceTimersByTimeAsync(300);
  await report();
  await vi.advanceTimersByTimeAsync(300);
  await report();
  // Of the reports at 0, 300 and 600 ms, the middle one is too close to the first and is dropped.
  // The When of the first lies in 12:00:1x because it is given in the server's time.
  expect(sent).toHaveLength(2);
  expect(sent[0]).toEqual([
    "Ready",
    { When: expect.stringMatching(/12:00:1\d/), PositionTicks: 10_000_000, IsPlaying: true, PlaylistItemId: "entry" },
  ]);
});

test("nobody takes part in the name of the user before", async () => {
  const { api, switchUser, release } = setUp();
  await api.joinJam("0042");
  switchUser("ben");
  expect(api.getJam()).toBeNull();
  // The Jam's hold on the socket has to be given up too, not just its state cleared.
  expect(release).toHaveBeenCalled();
});
