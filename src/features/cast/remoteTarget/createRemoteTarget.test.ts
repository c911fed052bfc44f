/*
 * Checks when this app listens to other devices, whom it obeys, and which of several tabs acts.
 * `openTab` builds a target on hand-driven signals for socket and client, counts its holds on the
 * socket and gathers the kinds of command it passes on. A test starts the target, sends messages
 * as a server would, and compares what was heard. Several tabs are imitated within one document,
 * by a shared lock or by shared storage.
 */
import { expect, test, vi } from "vitest";
import type { SocketMessage } from "../../../jellyfin/socket/messages";
import { createSignal } from "../../../lib/createSignal";
import { createLatestTab, type LatestTab } from "../../../platform/createLatestTab";
import type { StorageListener } from "../../../platform/storage/types";
import type { TabLocks } from "../../../platform/tabLocks";
import { createRemoteTarget, TARGET_CAPABILITIES } from "./createRemoteTarget";
import { firstToPlay } from "./sentItem";

/**
 * Written with dashes here and sent without them, in capitals, further down: both have to count as
 * the same user.
 */
const ADA = "ada00000-0000-0000-0000-0000000ada02";
const BEN = "be0000000000000000000000000000be1";
const ADMIN = "ad0000000000000000000000000000ad1";

/** One lock for several tabs, handed on in the order in which they asked. */
const createLocks = (): TabLocks => {
  let last: Promise<unknown> = Promise.resolve();
  return {
    request(_name, { signal }, run) {
      // Checked only when the turn comes, so a tab that gave up while it waited is passed over and
      // the next one follows.
      const turn = last.then(() => (signal.aborted ? undefined : run()));
      // The next request waits for this turn to settle, thus for as long as the promise of `run`
      // is pending. That is how a tab keeps the lock.
      last = turn;
      return turn;
    },
  };
};

/**
 * For tests in which tabs don't matter: it is the latest from the start and never changes.
 */
const ONLY_TAB: LatestTab = { isLatest: () => true, onChange: () => () => {} };

const openTab = ({ locks, latestTab = ONLY_TAB }: { locks?: TabLocks; latestTab?: LatestTab } = {}) => {
  const messages = createSignal<SocketMessage>();
  const connected = createSignal();
  const rebuilt = createSignal();
  const reportCapabilities = vi.fn(async () => {});
  // Ben has no policy at all, so the lookup must cope with a user who lacks one.
  const getUsers = async () => [{ Id: BEN }, { Id: ADMIN, Policy: { IsAdministrator: true } }];
  // The id doubles as the type, so a test picks the kind of item by the id it sends.
  const getItem = async (Id: string) => ({ Id, Type: Id, MediaType: Id.endsWith("Channel") ? "Video" : "Audio" });
  let holds = 0;
  const target = createRemoteTarget({
    socket: {
      subscribe: (_types, handler) => messages.listen(handler),
      hold() {
        holds += 1;
        // Told from within the target's own call, so the target must bear the news of a rebuilt
        // client while it is still taking hold, without taking a second one.
        rebuilt.tell(); // asking for the client may build it
        return () => {
          holds -= 1;
        };
      },
      onConnected: connected.listen,
    },
    client: () => ({ reportCapabilities, getUsers, getItem }),
    userId: () => ADA,
    deviceId: () => "phone",
    onClientRebuilt: rebuilt.listen,
    locks,
    latestTab,
  });
  const heard: string[] = [];
  target.onCommand(({ kind }) => heard.push(kind));
  // Only undefined falls back to Ada. An explicit null is sent as it is, which lets a test leave
  // the sender empty.
  const send = (MessageType: string, command: object, ControllingUserId: unknown = ADA) =>
    messages.tell({ MessageType, Data: { ...command, ControllingUserId } });
  const receive = (Command: string, sender?: unknown) => send("Playstate", { Command }, sender);
  const write = (Name: string, sender: string) => send("GeneralCommand", { Name }, sender);
  return { target, heard, send, receive, write, connected, rebuilt, reportCapabilities, holds: () => holds };
};

test("only the user's own apps steer this one; the server's name opens a message, and no more", () => {
  const { target, heard, receive, write } = openTab();
  // Comes before the start, so nothing may be heard of it.
  receive("Pause");
  const stop = target.start();
  receive("Pause", "be0000000000000000000000000be1");
  receive("Pause", null);
  receive("Pause", "");
  // This sender is refused for Mute, but heard below for DisplayMessage.
  write("Mute", "0".repeat(32));
  expect(heard).toEqual([]);

  receive("Pause", ADA.replaceAll("-", "").toUpperCase());
  write("DisplayMessage", "0".repeat(32));
  expect(heard).toEqual(["pause", "message"]);
  stop();
  receive("Stop");
  expect(heard).toHaveLength(2);
});

test.each([
  ["AudioBook", "playAudio"],
  ["TvChannel", "playChannel"],
])("what is sent opens in the player for it: %s", async (sent, kind) => {
  const { target, heard, send } = openTab();
  target.start();
  send("Play", { PlayCommand: "PlayNow", ItemIds: [sent] });
  // Polled, since the item's type is fetched before the command can be told.
  await expect.poll(() => heard).toEqual([kind]);
});

test.each([
  ["a series", ["s0e1", "s0e2", "s1e1"], "s1e1"],
  ["its second special, with all that follows it", ["s0e2", "s1e1"], "s0e2"],
  ["a series of nothing but specials", ["s0e1", "s0e2"], "s0e1"],
])("what plays of %s", (_name, sent, first) => {
  // Leading specials are skipped for the first item that is none: s1e1 in the first row. A list
  // that doesn't begin with the first special was started at a special on purpose, so s0e2 stays.
  // With nothing but specials, the first of them plays.
  expect(firstToPlay(sent, [{ id: "s0e1" }, { id: "s0e2" }])).toBe(first);
});

test("an administrator can end what plays here, and nobody else", async () => {
  const { target, heard, receive } = openTab();
  target.start();
  // Ben's Stop and the administrator's Pause must both be dropped. The exact list at the end shows
  // that only the administrator's Stop came through.
  receive("Stop", BEN);
  receive("Pause", ADMIN);
  receive("Stop", ADMIN);
  await expect.poll(() => heard).toEqual(["stop"]);
});

test("a server learns at each connection what the device can do, and through each new client", () => {
  const { target, connected, rebuilt, reportCapabilities, holds } = openTab();
  const stop = target.start();
  connected.tell();
  connected.tell();
  expect(reportCapabilities.mock.calls).toEqual([[TARGET_CAPABILITIES], [TARGET_CAPABILITIES]]);
  // The hold moves to the new client and isn't added to the old one, so the count stays at one.
  rebuilt.tell();
  expect(holds()).toBe(1);
  stop();
  // A second stop must not release again, which would bring the count to -1. Nor may a client
  // rebuilt afterwards bring the hold back.
  stop();
  rebuilt.tell();
  expect(holds()).toBe(0);
});

test("of two tabs one acts, and the other takes over when it ends", async () => {
  const locks = createLocks();
  const [first, second] = [openTab({ locks }), openTab({ locks })];
  const stop = first.target.start();
  second.target.start();
  await expect.poll(() => first.holds()).toBe(1);
  // Both tabs get the same message, but only the one with the lock may pass it on.
  for (const tab of [first, second]) tab.receive("Pause");
  expect([first.heard, second.heard, second.holds()]).toEqual([["pause"], [], 0]);

  // Ending the first target frees the lock, and the second one's waiting request gets its turn.
  stop();
  await expect.poll(() => second.holds()).toBe(1);
  for (const tab of [first, second]) tab.receive("Stop");
  expect([first.heard, second.heard]).toEqual([["pause"], ["stop"]]);
});

// No `locks` are given here, so the choice rests on `createLatestTab` and the storage it shares.
test("without locks the tab looked at last acts, also from the background, and another one once it is closed", () => {
  const watchers: StorageListener[] = [];
  const visibility = vi.spyOn(document, "visibilityState", "get");
  /** As browsers do: the other tabs hear of what is written. */
  const tellOthers = (self: number) => {
    // A browser tells a change of storage to other documents, not to the one that wrote. With both
    // tabs in one document the test has to pass it on, leaving out the writer by its number.
    for (const [tab, heard] of watchers.entries()) if (tab !== self) heard("velmoria:latest-tab");
  };
  const open = () => {
    visibility.mockReturnValue("visible");
    const latestTab = createLatestTab({ storage: localStorage, watch: (heard) => watchers.push(heard) });
    const tab = openTab({ latestTab });
    tab.target.start();
    // The tab just opened is the last watcher and the one that wrote, so the tabs before it are
    // told.
    tellOthers(watchers.length - 1);
    return tab;
  };
  const [first, second] = [open(), open()];
  // Both tabs are hidden now, yet the second one was looked at last and keeps its hold.
  visibility.mockReturnValue("hidden");
  document.dispatchEvent(new Event("visibilitychange", { bubbles: true }));
  expect([first.holds(), second.holds()]).toEqual([0, 1]);
  second.receive("Pause");
  expect(second.heard).toEqual(["pause"]);

  // Stands for the second tab being closed: its entry goes, the first tab hears of it and takes
  // over although it is hidden.
  localStorage.removeItem("velmoria:latest-tab");
  tellOthers(1);
  expect(first.holds()).toBe(1);
});
