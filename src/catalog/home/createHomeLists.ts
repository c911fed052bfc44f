import { eachOnce } from "../../jellyfin/library/eachOnce";
import { itemsOf } from "../../jellyfin/library/itemsOf";
import { createSlot } from "../../lib/createSlot";
import { isRecent } from "../../lib/isRecent";
import { broughtBy } from "../../lib/settled";
import type { ReadStart, SourceContext } from "../../source/SourceContext";
import { homeListRequests } from "../itemQueries/homeListRequests";
import { isFavorite } from "../mapping/userData";
import { nextByDate } from "../nextByDate";
import type { HomeLists } from "./HomeLists";

export type HomeReading = {
  at: number;
  /** What people change later stands above these lists. */
  start: ReadStart;
  lists: Promise<HomeLists>;
  /** Known once the lists are there: some of them couldn't be read, and are empty. */
  hasGaps: boolean;
};

const SHARED_MS = 45_000;

/** Reads the lists behind the home page. Pages that are built shortly after each other share them. */
export const createHomeLists = (context: SourceContext) => {
  const last = context.keep(createSlot<HomeReading>(), "refresh", "watchState");

  const readLists = async (userId: string, onGap: () => void): Promise<HomeLists> => {
    const client = context.client();
    const page = context.gates().pluginPages ? await client.getPluginHome().catch(() => null) : null;
    const requests = homeListRequests(client, userId);
    const names = Object.keys(requests) as (keyof HomeLists)[];
    const replies = await Promise.allSettled(
      names.map(async (name) => (page?.[name] ? eachOnce(itemsOf(page[name])) : requests[name]())),
    );

    const unread = replies.filter((reply) => reply.status === "rejected");
    if (unread.length > 0) onGap();
    if (unread.length === names.length) throw unread[0]?.reason;

    const lists = Object.fromEntries(names.map((name, index) => [name, broughtBy(replies[index]) ?? []])) as HomeLists;
    const nextUp = await Promise.all(lists.nextUp.map((item) => nextByDate(client, userId, item)));
    return { ...lists, nextUp, favorites: lists.favorites.filter(isFavorite) };
  };

  /** The lists fail when none of them can be read. One that can't be read is empty, and the next page asks again. */
  return (userId: string): HomeReading => {
    const held = last.get();
    if (held && isRecent(held.at, SHARED_MS)) return held;
    const noteGap = () => {
      reading.hasGaps = true;
      if (last.get() === reading) last.clear();
    };
    const reading: HomeReading = {
      at: Date.now(),
      start: context.startRead(),
      hasGaps: false,
      lists: readLists(userId, noteGap),
    };
    last.set(reading);
    return reading;
  };
};
