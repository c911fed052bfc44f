import type { SyncPlayAction } from "../../../jellyfin/operations/payloads";
import { serverPath } from "../../../jellyfin/request/serverPath";
import type { SocketMessage } from "../../../jellyfin/socket/messages";
import { steadyNow } from "../../../lib/steadyNow";
import { secondsToTicks } from "../../../lib/ticks";
import { wait } from "../../../lib/wait";
import type { SessionServices } from "../../../session/createSessionServices";
import type { Jam, JamOperations } from "../../../source/contract/jam";
import type { SourceContext } from "../../../source/SourceContext";
import { createServerClock } from "./createServerClock";
import { EXAMPLE_CODE, newJamName, readJamCode } from "./inviteCode";
import { jamAfter } from "./jamMessages";
import { membersOf } from "./members";

const ANSWER_MS = 6000;
const QUEUE_ANSWER_MS = 1000;
const LOOK_EVERY_MS = 100;
const BETWEEN_REPORTS_MS = 500;
/** How long a group waits for one of its devices, and for one that it has waited for in vain. */
const SLEEPER_MS = 10_000;
const STILL_ASLEEP_MS = 2500;

type JamParts = Pick<SessionServices, "sessionSocket" | "sessionStore">;

/** Listening together, over the server's groups. What the server says makes the record; requests change nothing in it. */
export const createJamApi = (context: SourceContext, { sessionSocket, sessionStore }: JamParts): JamOperations => {
  const clock = createServerClock();
  let jam: Jam | null = null;
  let release: (() => void) | undefined;
  let lastReport = Number.NEGATIVE_INFINITY;
  let queueChanges = 0;
  /** How long a message takes to the server. */
  let distanceMs: number | undefined;
  let patience: ReturnType<typeof setTimeout> | undefined;
  /** This device has ended the present wait, and the one before. */
  let endsWait = false;
  let hasSleeper = false;

  const stopWaiting = () => {
    clearTimeout(patience);
    patience = undefined;
  };

  const me = () => sessionStore.getState().userName ?? "You";

  const keep = (next: Jam | null) => {
    if (next === jam) return;
    if (jam?.waiting && !next?.waiting) {
      hasSleeper = endsWait;
      endsWait = false;
    }
    jam = next;
    if (!jam?.waiting) stopWaiting();
    context.emit("jam");
  };

  const send = (action: SyncPlayAction, body?: Record<string, unknown>) => context.client().syncPlay({ action, body });

  const until = async (isTrue: () => boolean, ms: number) => {
    const end = steadyNow() + ms;
    while (!isTrue() && steadyNow() < end) await wait(LOOK_EVERY_MS);
    return isTrue();
  };

  /** Of a user with two devices in the group, one may have left. */
  const countMembers = async (id: string) => {
    const group = await context.client().request<{ Participants?: string[] }>(serverPath`/SyncPlay/${id}`);
    if (jam?.id === id && group.Participants) keep({ ...jam, members: membersOf(group.Participants, me()) });
  };

  const goOn = () => {
    endsWait = true;
    send("Unpause").catch(() => {});
  };

  const hear = (message: SocketMessage) => {
    const { Type, Command } = (message.Data ?? {}) as { Type?: string; Command?: string };
    if (Type === "PlayQueue") queueChanges += 1;
    keep(jamAfter(jam, message, { me: me(), now: steadyNow(), toLocal: clock.toLocal }));
    if (Type === "PlayQueue" || Command === "Seek") stopWaiting();
    // Whoever is ready is told to pause while the others aren't. One that sleeps would never be.
    if (Command === "Pause" && jam?.waiting) patience ??= setTimeout(goOn, hasSleeper ? STILL_ASLEEP_MS : SLEEPER_MS);
    if (Type === "UserLeft" && jam) void countMembers(jam.id).catch(() => {});
  };
  sessionSocket.subscribe(["SyncPlayGroupUpdate", "SyncPlayCommand"], hear);

  /** The server starts and stops a group the sooner, the better its members can be reached. */
  const tellDistance = async () => {
    if (distanceMs !== undefined) await send("Ping", { Ping: Math.round(distanceMs) }).catch(() => {});
  };
  /** Without the server's time, this device's has to do. */
  const measure = async () => {
    distanceMs = await clock.measure(context.client()).catch(() => undefined);
  };

  // A closed connection has put this device out of its group without a word.
  sessionSocket.onConnected(async () => {
    if (!jam) return;
    // While it slept, its own clock may have stood still.
    await measure();
    if (jam)
      await send("Join", { GroupId: jam.id })
        .then(tellDistance)
        .catch(() => {});
  });

  const letGo = () => {
    release?.();
    release = undefined;
  };
  // Nobody takes part in the name of somebody else.
  context.keep({
    clear() {
      jam = null;
      letGo();
    },
  });

  const connect = async () => {
    release ??= sessionSocket.hold();
    try {
      await sessionSocket.connected();
    } catch {
      throw new Error("Couldn't reach the Jam service.");
    }
    await measure();
  };

  /** The server takes songs that it can't add without complaint, and then says nothing. */
  const changeQueue = async (action: SyncPlayAction, body: Record<string, unknown>) => {
    const before = queueChanges;
    await send(action, body);
    if (!(await until(() => queueChanges > before, QUEUE_ANSWER_MS))) {
      throw new Error("The songs couldn't be added to the Jam.");
    }
  };

  const setQueue = (trackIds: readonly string[], startIndex: number, startSec: number) =>
    changeQueue("SetNewQueue", {
      PlayingQueue: trackIds,
      PlayingItemPosition: startIndex,
      StartPositionTicks: secondsToTicks(startSec),
    });

  return {
    getJam: () => jam,

    async getJamAccess() {
      // A server that doesn't say refuses by itself.
      const user = await context
        .client()
        .getCurrentUser()
        .catch(() => null);
      const access = user?.Policy?.SyncPlayAccess;
      return { start: access !== "None" && access !== "JoinGroups", join: access !== "None" };
    },

    async startJam(trackIds, startIndex, startSec) {
      await connect();
      const former = jam?.id;
      if (former) {
        await send("Leave").catch(() => {});
        keep(null);
      }
      await send("New", { GroupName: newJamName(me()) });
      if (!(await until(() => !!jam && jam.id !== former, ANSWER_MS))) {
        throw new Error("The Jam didn't start. Try again.");
      }
      void tellDistance();
      if (trackIds.length) await setQueue(trackIds, startIndex, startSec);
      return jam!;
    },

    async joinJam(typed) {
      const code = readJamCode(typed);
      if (!code) throw new Error(`Jam codes look like ${EXAMPLE_CODE}.`);
      const groups = await context.client().getSyncPlayGroups();
      const group = groups.find(({ GroupName }) => GroupName?.endsWith(code));
      // The server leaves out groups with songs that this user may not open.
      if (!group) {
        throw new Error(
          `That Jam code doesn't exist. Codes look like ${EXAMPLE_CODE}. If yours is right, the Jam may play songs that aren't shared with you.`,
        );
      }
      await connect();
      await send("Join", { GroupId: group.GroupId });
      if (!(await until(() => jam?.id === group.GroupId, ANSWER_MS))) throw new Error("Couldn't join that Jam.");
      void tellDistance();
      return jam!;
    },

    async leaveJam() {
      const was = jam;
      keep(null);
      if (was) await send("Leave").catch(() => {});
      letGo();
    },

    async jamAdd(trackIds, next = false) {
      if (!jam || !trackIds.length) return;
      // Songs that are only added to an empty queue would never start.
      if (jam.queue.length === 0) await setQueue(trackIds, 0, 0);
      else await changeQueue("Queue", { ItemIds: trackIds, Mode: next ? "QueueNext" : "Queue" });
    },

    async jamRemove(entryId) {
      if (jam) await send("RemoveFromPlaylist", { PlaylistItemIds: [entryId] });
    },

    async jamPlayback({ index = -1, playing, positionSec, ended }) {
      if (!jam) return;
      const entry = jam.queue[index];
      if (ended) return send("NextItem", { PlaylistItemId: ended });
      if (entry) return send("SetPlaylistItem", { PlaylistItemId: entry.entryId });
      if (playing !== undefined) return send(playing ? "Unpause" : "Pause");
      if (positionSec !== undefined) await send("Seek", { PositionTicks: secondsToTicks(positionSec) });
    },

    async jamSettings() {
      // The server's groups have no host who could keep control.
    },

    async jamReport({ positionSec, playing, buffering }) {
      const entry = jam?.queue[jam.index];
      if (!entry || steadyNow() - lastReport < BETWEEN_REPORTS_MS) return;
      lastReport = steadyNow();
      await send(buffering ? "Buffering" : "Ready", {
        When: new Date(clock.now()).toISOString(),
        PositionTicks: secondsToTicks(positionSec),
        IsPlaying: playing,
        PlaylistItemId: entry.entryId,
      });
    },
  };
};
