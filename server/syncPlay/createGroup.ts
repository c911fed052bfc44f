/*
 * Keeps the queue, place and state that a group of devices shares, and sends each change to its
 * members through `tell`. The place is a position together with the moment at which it held, and
 * it moves on only while the group plays. A new song, a seek or a stalled device puts the group
 * into Waiting; each device then reports ready, and the last one sets the group playing or paused,
 * as `willPlay` says. Until the first queue is set the group is Idle with index -1, and requests
 * to play, pause or seek do nothing.
 */
import { dateText, randomId, toTicks } from "../formats";
import type { Session } from "../state";

type GroupState = "Idle" | "Waiting" | "Paused" | "Playing";
type Command = "Unpause" | "Pause" | "Seek" | "Stop";
/**
 * The entry has an id of its own because the same item may be queued twice.
 */
type Entry = { ItemId: string; PlaylistItemId: string };
type Member = { session: Session; buffers: boolean; pingMs: number };
type Tell = (type: "SyncPlayGroupUpdate" | "SyncPlayCommand", data: object, to: (session: Session) => boolean) => void;
/**
 * `when` is in milliseconds, like Date.now(), and says at what moment the position held.
 */
export type Report = { positionTicks: number; when: number; playing: boolean; playlistItemId: string };

const NO_ENTRY = "0".repeat(32);
/**
 * Stands in until a device reports its ping, and is also the shortest lead before a start.
 */
const DEFAULT_PING_MS = 500;
/** A device that is further from the group's place isn't ready. */
const LARGEST_OFFSET = toTicks(0.5);

/** People who hear the same at the same moment. It goes on only when every device has told that it is ready. */
export const createGroup = (name: string, tell: Tell) => {
  const id = randomId();
  const members = new Map<string, Member>();
  let queue: Entry[] = [];
  let index = -1;
  let state: GroupState = "Idle";
  let position = 0;
  /** When the group was at `position`; ahead of now while a start is agreed on. */
  let since = Date.now();
  /** What happens once everybody is ready. */
  let willPlay = false;
  // Moves when entries are set, added or removed, not when the group turns to another entry or
  // seeks.
  let changedAt = Date.now();

  const everybody = () => true;
  const only =
    ({ id: wanted }: Session) =>
    (session: Session) =>
      session.id === wanted;
  const allBut =
    ({ id: left }: Session) =>
    (session: Session) =>
      session.id !== left;
  // Every message passes this filter, so somebody has to be a member at the moment of sending to
  // get it.
  const inGroup = (to: (session: Session) => boolean) => (session: Session) => members.has(session.id) && to(session);

  const update = (Type: string, Data: unknown, to: (session: Session) => boolean = everybody) =>
    tell("SyncPlayGroupUpdate", { GroupId: id, Data, Type }, inGroup(to));
  // Sends `position` and `since` as they are, so both must be up to date before the call.
  const command = (Command: Command, to: (session: Session) => boolean = everybody) =>
    tell(
      "SyncPlayCommand",
      {
        GroupId: id,
        PlaylistItemId: queue[index]?.PlaylistItemId ?? NO_ENTRY,
        When: dateText(since),
        PositionTicks: position,
        Command,
        EmittedAt: dateText(Date.now()),
      },
      inGroup(to),
    );
  const enter = (next: GroupState, Reason: string) => {
    state = next;
    update("StateUpdate", { State: next, Reason });
  };

  // A start that is still ahead gives a negative difference, which counts as 0. With `since` 3 s
  // ago the result is 3 s in ticks.
  const elapsed = () => (state === "Playing" ? Math.max(toTicks((Date.now() - since) / 1000), 0) : 0);
  // Has to run while the state is still Playing: in any other state nothing has elapsed, and the
  // time played since the start would be lost.
  const stand = () => {
    position += elapsed();
    since = Date.now();
  };
  const tellQueue = (Reason: string, to?: (session: Session) => boolean) =>
    update(
      "PlayQueue",
      {
        Reason,
        LastUpdate: dateText(changedAt),
        Playlist: queue,
        PlayingItemIndex: index,
        StartPositionTicks: position + elapsed(),
        IsPlaying: state === "Playing",
        ShuffleMode: "Sorted",
        RepeatMode: "RepeatNone",
      },
      to,
    );

  const waitForAll = () => {
    for (const member of members.values()) member.buffers = true;
  };
  const isWaiting = () => [...members.values()].some(({ buffers }) => buffers);

  const play = () => {
    const slowest = Math.max(...[...members.values()].map(({ pingMs }) => pingMs), 0);
    // The start lies far enough ahead for the slowest device to hear of it. Pings of 80 and 400
    // give 800 ms; with 100 as the slowest, the minimum of 500 ms holds.
    since = Date.now() + Math.max(slowest * 2, DEFAULT_PING_MS);
    command("Unpause");
    enter("Playing", "Unpause");
  };
  const goOn = () => {
    if (willPlay) return play();
    command("Pause");
    enter("Paused", "Ready");
  };

  /** Another song: nobody hears it before everybody has it. */
  const turnTo = (next: number, reason: string, startTicks = 0) => {
    index = next;
    position = startTicks;
    since = Date.now();
    state = "Waiting";
    willPlay = true;
    waitForAll();
    tellQueue(reason);
  };

  return {
    id,
    has: (session: Session) => members.has(session.id),
    isEmpty: () => members.size === 0,
    // A user with two devices in the group is named once.
    describe: () => ({
      GroupId: id,
      GroupName: name,
      State: state,
      Participants: [...new Set([...members.values()].map(({ session }) => session.user.name))],
      LastUpdatedAt: dateText(Date.now()),
    }),
    itemIds: () => queue.map(({ ItemId }) => ItemId),

    join(session: Session) {
      const isNew = !members.has(session.id);
      // Whoever joins again gets a fresh entry, with the ping back at its default.
      members.set(session.id, { session, buffers: false, pingMs: DEFAULT_PING_MS });
      if (isNew) update("UserJoined", session.user.name, allBut(session));
      update("GroupJoined", this.describe(), only(session));
      if (state === "Idle") return command("Stop", only(session));
      tellQueue("NewPlaylist", only(session));
      // The newcomer alone becomes unready here, so a group that was playing or paused waits for
      // this one device.
      members.get(session.id)!.buffers = true;
      if (state === "Playing") {
        // The place is fixed before the state changes, and the group plays on from there once the
        // newcomer is ready.
        stand();
        willPlay = true;
        command("Pause", allBut(session));
      } else if (state === "Paused") willPlay = false;
      enter("Waiting", "Buffer");
    },
    leave(session: Session) {
      if (!members.has(session.id)) return;
      // Told before the deletion, since afterwards the filter would hold the message back. The
      // remaining members hear of it after the deletion.
      update("GroupLeft", id, only(session));
      members.delete(session.id);
      update("UserLeft", session.user.name);
      // The one who left may have been the last that the others waited for.
      if (state === "Waiting" && members.size && !isWaiting()) goOn();
    },

    setQueue(itemIds: readonly string[], start: number, startTicks: number) {
      // Covers an empty list as well, as 0 is not below its length.
      if (start >= itemIds.length) return;
      queue = itemIds.map((ItemId) => ({ ItemId, PlaylistItemId: randomId() }));
      changedAt = Date.now();
      turnTo(start, "NewPlaylist", startTicks);
    },
    add(itemIds: readonly string[], next: boolean) {
      if (!itemIds.length) return;
      const added = itemIds.map((ItemId) => ({ ItemId, PlaylistItemId: randomId() }));
      // Both places lie behind the current entry, so `index` needs no change.
      const place = next ? index + 1 : queue.length;
      queue = [...queue.slice(0, place), ...added, ...queue.slice(place)];
      changedAt = Date.now();
      tellQueue(next ? "QueueNext" : "Queue");
    },
    remove(entryIds: readonly string[]) {
      const playing = queue[index]?.PlaylistItemId;
      queue = queue.filter(({ PlaylistItemId }) => !entryIds.includes(PlaylistItemId));
      changedAt = Date.now();
      // Entries before the playing one may have gone: with A, B, C and C playing, removing A moves
      // the index from 2 to 1. If C itself goes, the group turns to the entry that took its place,
      // or to the last one.
      const place = queue.findIndex(({ PlaylistItemId }) => PlaylistItemId === playing);
      if (place >= 0) index = place;
      else if (queue.length) return turnTo(Math.min(index, queue.length - 1), "RemoveItems");
      tellQueue("RemoveItems");
    },
    turnToEntry(entryId: string) {
      const place = queue.findIndex(({ PlaylistItemId }) => PlaylistItemId === entryId);
      if (place >= 0) turnTo(place, "SetCurrentItem");
    },
    /** Whoever names an entry that doesn't play any more has been overtaken. */
    step(entryId: string, by: 1 | -1) {
      // When two members skip the same song at once, the second request names an entry that is
      // already over, so the group moves by one and not by two. Beyond either end nothing happens.
      if (queue[index]?.PlaylistItemId !== entryId || !queue[index + by]) return;
      turnTo(index + by, by === 1 ? "NextItem" : "PreviousItem");
    },

    unpause(session: Session) {
      if (index < 0) return;
      // The group already plays, so the asker alone is told the running start again.
      if (state === "Playing") return command("Unpause", only(session));
      // Also without those who aren't ready.
      play();
    },
    pause(session: Session) {
      if (index < 0) return;
      if (state === "Paused") return command("Pause", only(session));
      stand();
      willPlay = false;
      command("Pause");
      // A waiting group stays in Waiting; with `willPlay` off, it ends in Paused once everybody is
      // ready.
      if (state === "Playing") enter("Paused", "Pause");
    },
    seek(ticks: number) {
      if (index < 0) return;
      // A second seek during the wait keeps the earlier choice, or it would leave a playing group
      // paused.
      if (state !== "Waiting") willPlay = state === "Playing";
      position = ticks;
      since = Date.now();
      waitForAll();
      command("Seek");
      enter("Waiting", "Seek");
    },

    buffering(session: Session, { playlistItemId }: Report) {
      const member = members.get(session.id)!;
      // A report on another entry comes from a device that is behind; it gets the queue and the
      // group goes on undisturbed.
      if (playlistItemId !== queue[index]?.PlaylistItemId) return tellQueue("SetCurrentItem", only(session));
      member.buffers = true;
      if (state !== "Playing") return;
      stand();
      willPlay = true;
      command("Pause", allBut(session));
      enter("Waiting", "Buffer");
    },
    ready(session: Session, { positionTicks, when, playing, playlistItemId }: Report) {
      const member = members.get(session.id)!;
      if (state === "Idle") return command("Stop", only(session));
      if (playlistItemId !== queue[index]?.PlaylistItemId) return tellQueue("SetCurrentItem", only(session));
      if (state === "Playing") return command("Unpause", only(session));
      if (state === "Paused") return command("Pause", only(session));
      const place = positionTicks + (playing ? toTicks((Date.now() - when) / 1000) : 0);
      // With the group at 10 s, a halted device at 10.4 s passes, while one at 10.6 s is sent to
      // the group's place. It stays unready until it reports again.
      if (!playing && Math.abs(place - position) > LARGEST_OFFSET) return command("Seek", only(session));
      member.buffers = false;
      // Devices that are ready early are held in pause until the last one reports.
      if (!isWaiting()) goOn();
      else if (willPlay) command("Pause", only(session));
    },
    ping(session: Session, ms: number) {
      members.get(session.id)!.pingMs = ms;
    },
  };
};

export type Group = ReturnType<typeof createGroup>;
