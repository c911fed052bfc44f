import { uniqueBy } from "../../../lib/lists";
import type { Channel } from "../../../source/contract/livetv";

/** How many channels are read and drawn at first, and at each step after. */
export const FIRST_SCREEN = 50;

/** The rows that stand on screen, and the view to which they belong. */
export type DrawnOrder = { key: string; ids: string[] };

type GuideRows = {
  drawn: DrawnOrder;
  rows: Channel[];
  /** Some row would stand elsewhere by now. */
  held: boolean;
};

/** By number, then by name. Channels without a number follow all others. */
export const compareServerOrder = (one: Pick<Channel, "number" | "name">, other: Pick<Channel, "number" | "name">) => {
  const [first, second] = [Number.parseFloat(one.number), Number.parseFloat(other.number)];
  const [isFirst, isSecond] = [Number.isFinite(first), Number.isFinite(second)];
  if (isFirst && isSecond && first !== second) return first - second;
  if (isFirst !== isSecond) return isFirst ? -1 : 1;
  return one.name.localeCompare(other.name);
};

const rankOf = ({ favorite, airing }: Channel) => (favorite ? 0 : airing ? 1 : 2);

/** Favourites, then what the guide has something for now, then the rest. */
export const orderLineup = (channels: readonly Channel[]) =>
  [...channels].sort((one, other) => rankOf(one) - rankOf(other));

/** Channels that are drawn keep their places at the top. */
const keepDrawnOrder = (drawn: readonly string[], channels: readonly Channel[]) => {
  if (drawn.length === 0) return [...channels];
  const known = new Map(channels.map((channel) => [channel.id, channel]));
  const kept = new Set(drawn);
  return [...drawn.flatMap((id) => known.get(id) ?? []), ...channels.filter(({ id }) => !kept.has(id))];
};

type FirstReads = { favourites: Channel[]; airing?: Channel[]; firstPage: Channel[] };

/** One list of what the quick reads found, in the server's order. */
export const composeFirstScreen = ({ favourites, airing = [], firstPage }: FirstReads) => {
  const onNow = [...airing].sort(compareServerOrder).slice(0, FIRST_SCREEN);
  const all = [...favourites, ...onNow, ...firstPage];
  const marked = (mark: "favorite" | "airing") => new Set(all.filter((one) => one[mark]).map(({ id }) => id));
  const [favorites, airs] = [marked("favorite"), marked("airing")];
  return uniqueBy(all, ({ id }) => id)
    .map((channel) => ({ ...channel, favorite: favorites.has(channel.id), airing: airs.has(channel.id) }))
    .sort(compareServerOrder);
};

/** Orders a view's rows. As long as `key` stays the same, those that somebody looks at don't move. */
export const guideRows = (
  before: DrawnOrder | undefined,
  key: string,
  channels: readonly Channel[],
  count: number,
): GuideRows => {
  const fresh = orderLineup(channels);
  const rows = keepDrawnOrder(before?.key === key ? before.ids : [], fresh);
  const shown = rows.slice(0, count);
  return {
    drawn: { key, ids: shown.map(({ id }) => id) },
    rows,
    held: shown.some(({ id }, place) => id !== fresh[place]?.id),
  };
};
