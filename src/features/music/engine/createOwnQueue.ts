import type { AudioState } from "../../../source/audio/AudioEngine";
import type { ItemPlayer } from "./createItemPlayer";
import type { PlayQueue } from "./PlayQueue";
import {
  EMPTY_QUEUE,
  type Queue,
  queueOf,
  shuffled,
  stepFrom,
  unshuffled,
  withLast,
  withMoved,
  withNext,
  withoutEntry,
} from "./queue";

/** So many entries in a row that can't be played mean that nothing can. */
const MOST_FAILURES = 3;

type OwnQueueParts = {
  player(): ItemPlayer;
  modes: () => Pick<AudioState, "shuffle" | "repeat">;
  /** Brings what is heard to what the queue says now; `again` begins it anew also where it is the same. */
  show(how: { play: boolean; again?: boolean }): void;
};

type OwnQueue = PlayQueue & {
  /** Goes on with what was played elsewhere. */
  take(queue: Queue): void;
};

/** What this device plays by itself. */
export const createOwnQueue = ({ player, modes, show }: OwnQueueParts): OwnQueue => {
  let queue = EMPTY_QUEUE;
  let failures = 0;
  /** The first entry of those failures. */
  let firstFailed: string | undefined;

  const play = (next: Queue, again = false) => {
    queue = next;
    show({ play: true, again });
  };

  const own: OwnQueue = {
    take({ items, index }) {
      queue = { items, index: Math.max(index, 0) };
    },
    view: () => ({ ...queue, jam: null, canControl: true }),
    upcoming: () => queue.items[stepFrom(queue, 1, modes().repeat) ?? -1],
    playNow(items, startIndex) {
      failures = 0;
      const next = queueOf(items, startIndex);
      play(modes().shuffle ? shuffled(next) : next, true);
    },
    add(items, next) {
      if (queue.items.length) play((next ? withNext : withLast)(queue, items));
      else own.playNow(items, 0);
    },
    remove: (index) => play(withoutEntry(queue, index)),
    move: (from, to) => play(withMoved(queue, from, to)),
    shuffle: (on) => play(on ? shuffled(queue) : unshuffled(queue)),
    jump(index) {
      failures = 0;
      if (queue.items[index]) play({ ...queue, index });
    },
    step(by) {
      const index = stepFrom(queue, by, modes().repeat);
      // A single song is repeated, too.
      if (index === queue.index && by === 1) play(queue, true);
      else if (index !== undefined) own.jump(index);
      else player().pause();
    },
    toggle() {
      failures = 0;
      if (player().isPlaying()) player().pause();
      else player().play();
    },
    seek: (seconds) => player().seek(seconds),
    ended: () => own.step(1),
    failed() {
      if (failures === 0) firstFailed = queue.items[queue.index]?.id;
      failures += 1;
      const index = failures < MOST_FAILURES ? stepFrom(queue, 1, false) : undefined;
      if (index !== undefined) return play({ ...queue, index });
      // The user's next try begins where this one did.
      const first = queue.items.findIndex(({ id }) => id === firstFailed);
      queue = { ...queue, index: Math.max(first, 0) };
      show({ play: false });
    },
  };
  return own;
};
