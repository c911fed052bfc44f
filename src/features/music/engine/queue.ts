import type { AudioQueueItem } from "../../../source/audio/AudioEngine";

export type Queue = {
  items: readonly AudioQueueItem[];
  index: number;
  /** All of a shuffled queue, as it was before. */
  ordered?: readonly AudioQueueItem[];
};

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

/** Does the same to the order that a shuffled queue goes back to. */
const inBothOrders = (
  queue: Queue,
  change: (items: readonly AudioQueueItem[]) => readonly AudioQueueItem[],
): Pick<Queue, "items" | "ordered"> => ({
  items: change(queue.items),
  ordered: queue.ordered && change(queue.ordered),
});

export const withNext = (queue: Queue, added: readonly AudioQueueItem[]): Queue => {
  const { items, index } = queue;
  const next = withOwnIds(added, items);
  const current = items[index];
  return {
    index,
    ...inBothOrders(queue, (order) => order.flatMap((item) => (item === current ? [item, ...next] : [item]))),
  };
};

export const withLast = (queue: Queue, added: readonly AudioQueueItem[]): Queue => {
  const last = withOwnIds(added, queue.items);
  return { index: queue.index, ...inBothOrders(queue, (order) => [...order, ...last]) };
};

/** What plays stays in the queue. */
export const withoutEntry = (queue: Queue, place: number): Queue => {
  const { items, index } = queue;
  const removed = items[place];
  if (place === index || !removed) return queue;
  return {
    index: place < index ? index - 1 : index,
    ...inBothOrders(queue, (order) => order.filter((item) => item !== removed)),
  };
};

/** Only what comes after the playing entry can be put into another order. */
export const withMoved = (queue: Queue, from: number, to: number): Queue => {
  const { items, index } = queue;
  const moved = items[from];
  if (!moved || from === index || to <= index) return queue;
  const rest = items.filter((_, place) => place !== from);
  // The playing entry moves up when one from before it goes behind it.
  const current = from < index ? index - 1 : index;
  return { ...queue, items: [...rest.slice(0, to), moved, ...rest.slice(to)], index: current };
};

/** All others follow the playing entry in a random order, whether they were heard or not. Chapters keep theirs. */
export const shuffled = (queue: Queue, random = Math.random): Queue => {
  const { items, index, ordered = items } = queue;
  const current = items[index];
  if (!current || items.some(({ kind }) => kind === "chapter")) return queue;
  const drawn = items.filter((item) => item !== current).map((item) => ({ item, lot: random() }));
  return {
    items: [current, ...drawn.sort((one, other) => one.lot - other.lot).map(({ item }) => item)],
    index: 0,
    ordered,
  };
};

export const unshuffled = (queue: Queue): Queue => {
  const { items, index, ordered } = queue;
  const current = items[index];
  return ordered && current ? { items: ordered, index: ordered.indexOf(current) } : queue;
};

/** Where a step leads; nothing at the end. */
export const stepFrom = (
  { items, index }: { items: readonly unknown[]; index: number },
  step: 1 | -1,
  repeats: boolean,
): number | undefined => {
  const target = index + step;
  if (target >= items.length) return repeats ? 0 : undefined;
  return Math.max(target, 0);
};
