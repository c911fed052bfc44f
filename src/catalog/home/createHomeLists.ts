import { itemsOf } from "../../jellyfin/library/itemsOf";
import type { SourceContext } from "../../source/SourceContext";
import type { HomeLists, ServerData } from "../../source/serverData";
import { isFavorite } from "../mapping/userData";
import { homeListRequests } from "../queries/homeListRequests";

export type HomeReading = NonNullable<ServerData["homeRaw"]>;

const SHARED_MS = 45_000;

/** Reads the lists behind the home page. Pages that are built shortly after each other share them. */
export const createHomeLists = (context: SourceContext) => {
  const readLists = async (userId: string, onGap: () => void): Promise<HomeLists> => {
    const client = context.client();
    const page = context.gates().pluginPages ? await client.getPluginHome().catch(() => null) : null;
    const requests = homeListRequests(client, userId);
    const names = Object.keys(requests) as (keyof HomeLists)[];
    const replies = await Promise.allSettled(
      names.map(async (name) => (page?.[name] ? itemsOf(page[name]) : requests[name]())),
    );

    const unread = replies.filter(({ status }) => status === "rejected");
    if (unread.length > 0) onGap();
    if (unread.length === names.length) throw new Error("The home page can't be read.");

    const itemsIn = (reply?: (typeof replies)[number]) => (reply?.status === "fulfilled" ? reply.value : []);
    const lists = Object.fromEntries(names.map((name, index) => [name, itemsIn(replies[index])])) as HomeLists;
    return { ...lists, favorites: lists.favorites.filter(isFavorite) };
  };

  /** The lists fail when none of them can be read. One that can't be read is empty, and the next page asks again. */
  return (userId: string): HomeReading => {
    const held = context.homeRaw;
    if (held?.userId === userId && Date.now() - held.at < SHARED_MS) return held;
    const forget = () => {
      if (context.homeRaw === reading) context.homeRaw = null;
    };
    const reading: HomeReading = { userId, at: Date.now(), lists: readLists(userId, forget) };
    context.homeRaw = reading;
    return reading;
  };
};
