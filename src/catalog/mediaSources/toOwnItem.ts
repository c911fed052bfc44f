import type { JellyfinItem } from "../../jellyfin/items";
import type { JellyfinClient } from "../../jellyfin/JellyfinClient";
import { itemsOf } from "../../jellyfin/library/itemsOf";
import { savedAtOf } from "../mapping/userData";
import { byIdsQuery } from "../queries/libraryQueries";

/** Catalogues of streams list dozens of sources that the server keeps no place for. */
const MOST_VERSIONS = 8;

type MarksClient = Pick<JellyfinClient, "getItems" | "getItemUserData">;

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
 * After a series was marked as a whole, the server goes on answering with the old marks where it is asked for one of its
 * episodes. Its lists are right.
 */
export const toOwnItem = async (client: MarksClient, userId: string, item: JellyfinItem): Promise<JellyfinItem> => {
  const versions = versionsOf(item);
  if (versions.length === 0 && item.Type !== "Episode") return item;

  const others = versions.filter((id) => id !== item.Id);
  const query = { ...byIdsQuery(userId, [item.Id, ...others], "UserData"), enableImages: false };
  const [[listed], read] = await Promise.all([
    client.getItems({ ...query, enableTotalRecordCount: false }).then(itemsOf, (): JellyfinItem[] => []),
    Promise.all(
      others.map(async (Id) => ({ Id, UserData: await client.getItemUserData(userId, Id).catch(() => undefined) })),
    ),
  ]);
  const own = { Id: listed?.Id ?? item.Id, UserData: listed?.UserData ?? item.UserData };
  const marks = new Map([item, ...read, own].map((version) => [version.Id, version]));
  const last = [...marks.values()].reduce((latest, version) =>
    (savedAtOf(version) ?? 0) > (savedAtOf(latest) ?? 0) ? version : latest,
  );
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

export const playedLast = ({ MediaSources }: Pick<JellyfinItem, "MediaSources">) =>
  MediaSources?.find(({ VelmoriaPlayedLast }) => VelmoriaPlayedLast);
