import type { AudioQueueItem, AudioState } from "../../../navigation/audio/AudioEngine";
import type { AudioElement } from "../../../platform/audio/types";
import type { Jam, JamEntry, JamPlayback } from "../../../source/contract/jam";
import type { Track } from "../../../source/contract/music";
import type { Source } from "../../../source/contract/Source";
import type { ItemPlayer } from "../engine/createItemPlayer";
import type { PlayQueue } from "../engine/PlayQueue";
import { shuffled, stepFrom } from "../engine/queue";
import { trackItem } from "../queueItems";
import { createJamFollower } from "./createJamFollower";

type JamQueueParts = {
  source: Pick<Source, "getTracks" | "getTrackUrl" | "jamAdd" | "jamRemove" | "jamPlayback" | "jamReport">;
  element: AudioElement;
  player: ItemPlayer;
  modes: () => Pick<AudioState, "shuffle" | "repeat">;
  notify(text: string): void;
  /** More of the group's songs are known. */
  onKnown(): void;
};

/**
 * The queue of a group, as this user sees it: without the songs that their libraries don't hold. What is asked of it goes
 * to the group, whose answer comes with the next change of the Jam.
 */
export const createJamQueue = (first: Jam, { source, element, player, modes, notify, onKnown }: JamQueueParts) => {
  let jam = first;
  const tracks = new Map<string, Track>();
  /** Asked for by the present record; the next one asks for what is missing again. */
  let asked: Jam | undefined;
  let requests = 0;
  const follower = createJamFollower({
    element,
    player,
    report: (report) => void source.jamReport(report).catch(() => {}),
  });

  const playing = () => jam.queue[jam.index];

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
    onKnown();
  };
  /** Whether the group's song is one that this device can't get. */
  const isMissing = () => {
    const entry = playing();
    return !!entry && requests === 0 && asked === jam && !tracks.has(entry.trackId);
  };

  const ask = async (wanted: JamPlayback) => {
    try {
      await source.jamPlayback(wanted);
    } catch {
      notify("The Jam couldn't be reached. Try again.");
    }
  };
  /** `index` counts the songs that this user lacks, too. */
  const turnTo = (index: number) => ask({ index, playing: true, positionSec: 0 });

  const add = async (items: readonly AudioQueueItem[], next: boolean) => {
    const ids = items.flatMap(({ trackId }) => trackId ?? []);
    if (!ids.length) return false;
    try {
      await source.jamAdd(ids, next);
      return true;
    } catch {
      notify("The songs couldn't be added to the Jam.");
      return false;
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
    toggle: () => ask({ playing: !jam.playing }),
    seek: (positionSec) => ask({ positionSec }),
    /** Every device in the group notices the end of a song, and only one may move it on. */
    ended() {
      if (jam.queue[jam.index + 1]) void ask({ ended: playing()?.entryId });
      else queue.step(1);
    },
    failed() {
      // The others go on.
    },
    keepUp: (isAway) => follower.follow(jam, isAway || isMissing()),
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
