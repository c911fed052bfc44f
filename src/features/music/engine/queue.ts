import type { AudioQueueItem } from "../../../navigation/audio/AudioEngine";

export type Queue = { items: readonly AudioQueueItem[]; index: number };

export const EMPTY_QUEUE: Queue = { items: [], index: 0 };

/** Gives each entry an id of its own: a song may stand in a queue more than once. */
const withOwnIds = (items: readonly AudioQueueItem[], beside: readonly AudioQueueItem[] = []): AudioQueueItem[] => {
  const taken = new Set(beside.map(({ id }) => id));
  return items.map((item) => {
    let id = item.id;
    for (let copy = 2; taken.has(id); copy += 1) id = `${item.id}~${copy}`;
    taken.add(id);
    return id === item.id ? item : { ...item, id };
  });
};

export const queueOf = (items: readonly AudioQueueItem[], index = 0): Queue => ({ items: withOwnIds(items), index });

export const withNext = ({ items, index }: Queue, added: readonly AudioQueueItem[]): Queue => ({
  items: [...items.slice(0, index + 1), ...withOwnIds(added, items), ...items.slice(index + 1)],
  index,
});

export const withLast = ({ items, index }: Queue, added: readonly AudioQueueItem[]): Queue => ({
  items: [...items, ...withOwnIds(added, items)],
  index,
});

/** What plays stays in the queue. */
export const withoutEntry = (queue: Queue, place: number): Queue => {
  const { items, index } = queue;
  if (place === index || !items[place]) return queue;
  return { items: items.filter((_, other) => other !== place), index: place < index ? index - 1 : index };
};

/** Only what comes after the playing entry can be put into another order. */
export const withMoved = (queue: Queue, from: number, to: number): Queue => {
  const { items, index } = queue;
  const moved = items[from];
  if (!moved || from === index || to <= index) return queue;
  const rest = items.filter((_, place) => place !== from);
  // The playing entry moves up when one from before it goes behind it.
  const current = from < index ? index - 1 : index;
  return { items: [...rest.slice(0, to), moved, ...rest.slice(to)], index: current };
};

type StepOptions = { shuffle: boolean; repeat: boolean; random?: () => number };

/** Where a step leads; nothing at the end. */
export const stepFrom = (
  { items, index }: { items: readonly unknown[]; index: number },
  step: 1 | -1,
  { shuffle, repeat, random = Math.random }: StepOptions,
): number | undefined => {
  if (shuffle && step === 1 && items.length > 1) {
    const other = Math.floor(random() * (items.length - 1));
    return other >= index ? other + 1 : other;
  }
  const target = index + step;
  if (target >= items.length) return repeat ? 0 : undefined;
  return Math.max(target, 0);
};
