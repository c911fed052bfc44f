import { wait } from "../../../lib/wait";
import type { AudioElement } from "../../../platform/audio/types";
import type { AudioQueueItem, AudioState } from "../../../source/audio/AudioEngine";
import type { Jam, JamEntry, JamPlayback } from "../../../source/contract/jam";
import type { Track } from "../../../source/contract/music";
import type { Source } from "../../../source/contract/Source";
import type { ItemPlayer } from "../engine/createItemPlayer";
import type { PlayQueue } from "../engine/PlayQueue";
import { shuffled, stepFrom } from "../engine/queue";
import { trackItem } from "../queueItems";
import { createJamFollower } from "./createJamFollower";

/** So close to its end, a song isn't gone on with. */
const END_SEC = 1;
/** By then, the group has begun anew if somebody repeats its queue. */
const REPEATED_BY_MS = 1000;

type JamQueueParts = {
  source: Pick<Source, "getTracks" | "getTrackUrl" | "jamAdd" | "jamRemove" | "jamPlayback" | "jamReport">;
  element: AudioElement;
  player: ItemPlayer;
  modes: () => Pick<AudioState, "shuffle" | "repeat">;
  notify(text: string): void;
  /** Has what is shown and heard follow the queue as it is now. */
  refresh(): void;
};

/**
 * The queue of a group, as this user sees it: without the songs that their libraries don't hold. What is asked of it goes
 * to the group, whose answer comes with the next change of the Jam.
 */
export const createJamQueue = (first: Jam, { source, element, player, modes, notify, refresh }: JamQueueParts) => {
  let jam = first;
  const tracks = new Map<string, Track>();
  /** Asked for by the present record; the next one asks for what is missing again. */
  let asked: Jam | undefined;
  let requests = 0;
  /** What is on its way to the group's queue: a second press adds it no second time. */
  let adding = "";
  /** The user has paused this device alone. */
  let isSilenced = false;
  const follower = createJamFollower({
    element,
    player,
    report: (report) => void source.jamReport(report).catch(() => {}),
    ended: () => void queue.ended(),
  });

  const playing = () => jam.queue[jam.index];
  const isOver = () => player.duration() > 0 && player.position() > player.duration() - END_SEC;

  const toItem = ({ entryId, trackId, addedBy }: JamEntry): AudioQueueItem | undefined => {
    const track = tracks.get(trackId);
    const member = jam.members.find(({ id }) => id === addedBy);
    return (
      track && {
        ...trackItem(track, source.getTrackUrl),
        id: entryId,
        entryId,
        ...(member && { addedBy: { name: member.name, color: member.color, isMe: member.isMe } }),
      }
    );
  };
  const view = () => {
    const items = jam.queue.flatMap((entry) => toItem(entry) ?? []);
    const me = jam.members.find(({ isMe }) => isMe);
    return {
      items,
      index: items.findIndex(({ entryId }) => entryId === playing()?.entryId),
      jam,
      canControl: jam.guestsCanControl || !!me?.isHost,
    };
  };

  const learn = async () => {
    asked = jam;
    const missing = [...new Set(jam.queue.map(({ trackId }) => trackId))].filter((id) => !tracks.has(id));
    if (!missing.length) return;
    requests += 1;
    try {
      for (const track of await source.getTracks(missing)) tracks.set(track.id, track);
    } catch {
      // The next change of the Jam asks again.
    }
    requests -= 1;
    refresh();
  };
  /** Whether the group's song is one that this device can't get. */
  const isMissing = () => {
    const entry = playing();
    return !!entry && requests === 0 && asked === jam && !tracks.has(entry.trackId);
  };

  const ask = async (wanted: JamPlayback) => {
    try {
      await source.jamPlayback(wanted);
      return true;
    } catch {
      notify("The Jam couldn't be reached. Try again.");
      return false;
    }
  };
  /** `index` counts the songs that this user lacks, too. */
  const turnTo = (index: number) => ask({ index, playing: true, positionSec: 0 });

  const add = async (items: readonly AudioQueueItem[], next: boolean) => {
    const ids = items.flatMap(({ trackId }) => trackId ?? []);
    if (!ids.length) notify("A Jam plays songs alone. Leave it to hear a book.");
    if (!ids.length || `${ids}` === adding) return false;
    adding = `${ids}`;
    try {
      await source.jamAdd(ids, next);
      return true;
    } catch {
      notify("The songs couldn't be added to the Jam.");
      return false;
    } finally {
      adding = "";
    }
  };

  const queue: PlayQueue = {
    view,
    upcoming() {
      const next = jam.queue[jam.index + 1];
      return next && toItem(next);
    },
    async playNow(items, startIndex) {
      const { index, queue } = jam;
      const chosen = modes().shuffle ? shuffled({ items, index: startIndex }).items : items.slice(startIndex);
      const isAdded = await add(chosen, true);
      // An empty Jam begins with them by itself.
      if (isAdded && queue.length) await turnTo(index + 1);
    },
    add,
    async remove(index) {
      const { entryId } = view().items[index] ?? {};
      if (entryId) await source.jamRemove(entryId).catch(() => notify("The song couldn't be removed."));
    },
    move() {
      // Groups have no way to do it.
    },
    jump(index) {
      const item = view().items[index];
      if (item) void turnTo(jam.queue.findIndex(({ entryId }) => entryId === item.entryId));
    },
    step(by) {
      const index = stepFrom({ items: jam.queue, index: jam.index }, by, modes().repeat);
      if (index === undefined) void ask({ playing: false });
      else if (jam.queue.length) void turnTo(index);
    },
    async toggle() {
      isSilenced = false;
      if (player.isPlaying()) {
        player.pause();
        // Whoever can't reach the group is silent all the same.
        isSilenced = !(await ask({ playing: false }));
      }
      // Only this device was silent, such as during a call.
      else if (jam.playing) refresh();
      else if (isOver()) await turnTo(jam.index);
      else await ask({ playing: true });
    },
    seek: (positionSec) => ask({ positionSec }),
    /** Every device in the group notices the end of a song, and only one may move it on. */
    async ended() {
      if (jam.queue[jam.index + 1]) return void ask({ ended: playing()?.entryId });
      // Somebody may want to hear it all again.
      if (!modes().repeat) await wait(REPEATED_BY_MS);
      if (isOver()) queue.step(1);
    },
    failed() {
      // The others go on.
    },
    keepUp: (isAway) => follower.follow(jam, isAway || isSilenced || isMissing()),
  };

  void learn();
  return {
    ...queue,
    update(next: Jam) {
      jam = next;
      void learn();
    },
    dispose: follower.dispose,
  };
};
