import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { JellyfinItem } from "../../jellyfin/items";
import type { GetItemOptions } from "../../jellyfin/library/createLibraryReads";
import { itemsOf } from "../../jellyfin/library/itemsOf";
import { createSharedReads, type SharedReads } from "../../lib/createSharedReads";
import type { SourceContext } from "../../source/SourceContext";
import { byIdsQuery } from "../itemQueries/libraryItemQueries";
import { lastPlayed, savedAtOf } from "../mapping/userData";

/** Catalogues of streams list dozens of sources that the server keeps no place for. */
const MOST_VERSIONS = 8;

/** What has a place of its own. */
const WATCHED: readonly unknown[] = ["Movie", "Episode", "Video", "MusicVideo"];

type MarksContext = Pick<SourceContext, "client" | "keep">;

const KEEP_MS = 3000;

type Marks = { listed?: JellyfinItem; versions: Pick<JellyfinItem, "Id" | "UserData">[] };

const isWhole = ({ listed, versions }: Marks) => listed !== undefined && versions.every(({ UserData }) => UserData);

type OwnReads = { listed: SharedReads<JellyfinItem | undefined>; marks: SharedReads<Marks> };

const reads = new WeakMap<MarksContext, OwnReads>();

/** Its page and its playback ask for the same one soon after the other. */
const readsOf = (context: MarksContext): OwnReads => {
  const keep = <Answer>(isKept: (answer: Answer) => boolean) =>
    context.keep(createSharedReads<Answer>({ keepMs: KEEP_MS, isKept }), "watchState", "refresh");
  const made = reads.get(context) ?? { listed: keep((item) => item !== undefined), marks: keep(isWhole) };
  reads.set(context, made);
  return made;
};

/** The first that the server lists of these; none where that fails. */
const readListed = (context: MarksContext, userId: string, ids: readonly string[]) =>
  readsOf(context).listed.join([userId, ...ids].join("|"), async () => {
    const query = { ...byIdsQuery(userId, ids, "UserData"), enableImages: false, enableTotalRecordCount: false };
    const items = await context
      .client()
      .getItems(query)
      .then(itemsOf, (): JellyfinItem[] => []);
    return items[0];
  });

/**
 * Of an episode, servers keep the mark from before its series was marked, and write it back with its next report. Told of
 * the mark alone, they write their former place beside it.
 */
const tellSeriesMark = async (client: JellyfinClient, userId: string, episode: JellyfinItem, listed?: JellyfinItem) => {
  const { Played, PlaybackPositionTicks } = listed?.UserData ?? {};
  if (episode.Type !== "Episode" || episode.Id !== listed?.Id || Played === episode.UserData?.Played) return;
  await client.updateItemUserData(userId, episode.Id, { Played, PlaybackPositionTicks }).catch(() => {});
};

/** The marks of a title, and of its other versions, of which lists know the title by one alone. */
const readMarks = (context: MarksContext, userId: string, item: JellyfinItem, others: readonly string[]) =>
  readsOf(context).marks.join([userId, item.Id, ...others].join("|"), async () => {
    const client = context.client();
    const findListed = async () =>
      (await readListed(context, userId, [item.Id])) ??
      (others.length > 0 ? readListed(context, userId, others) : undefined);
    const [listed, versions] = await Promise.all([
      findListed(),
      Promise.all(
        others.map(async (Id) => ({ Id, UserData: await client.getItemUserData(userId, Id).catch(() => undefined) })),
      ),
    ]);
    await tellSeriesMark(client, userId, item, listed);
    return { listed, versions };
  });

const versionsOf = ({ MediaSources = [] }: JellyfinItem) => {
  const ids = MediaSources.flatMap(({ Id }) => Id || []);
  return ids.length > 1 && ids.length <= MOST_VERSIONS ? ids : [];
};

/**
 * A film, series or episode as people know it, with their true place and marks.
 *
 * To the server, each version is an item of its own, with a place of its own, and lists of what was begun name the one that
 * was played. All other lists know a title by one id, which it has here. People go on with what they played last: that
 * version's place becomes the title's own, also when there is none because it was seen to its end.
 *
 * After a series was marked as a whole, or its library was scanned, the server goes on answering with the old places and
 * marks where it is asked for one film or episode. Its lists are right.
 */
export const toOwnItem = async (context: MarksContext, userId: string, item: JellyfinItem): Promise<JellyfinItem> => {
  const versions = versionsOf(item);
  if (versions.length === 0 && !WATCHED.includes(item.Type)) return item;

  const otherIds = versions.filter((id) => id !== item.Id);
  const { listed, versions: read } = await readMarks(context, userId, item, otherIds);
  const own = { Id: listed?.Id ?? item.Id, UserData: listed?.UserData ?? item.UserData };
  // Version 12 gives the film itself the latest date of them all, beside a place of its own.
  const others = [item, ...read].filter(({ Id }) => Id !== own.Id);
  const last = lastPlayed([...others, own]);
  if (versions.length === 0 || !savedAtOf(last)) return { ...item, ...own };
  return {
    ...item,
    Id: own.Id,
    UserData: { ...last.UserData, IsFavorite: own.UserData?.IsFavorite },
    MediaSources: item.MediaSources?.map((source) =>
      source.Id === last.Id ? { ...source, VelmoriaPlayedLast: true } : source,
    ),
  };
};

/** A film, series or episode with the user's place and marks as they truly are. */
export const readOwnItem = async (
  context: MarksContext,
  userId: string,
  itemId: string,
  options?: GetItemOptions,
): Promise<JellyfinItem> => {
  // Most are listed by this very id, and people wait for the film.
  void readListed(context, userId, [itemId]);
  return toOwnItem(context, userId, await context.client().getItem(itemId, userId, options));
};

export const playedLast = ({ MediaSources }: Pick<JellyfinItem, "MediaSources">) =>
  MediaSources?.find(({ VelmoriaPlayedLast }) => VelmoriaPlayedLast);
