import type { JellyfinItem, JellyfinUserData } from "../../jellyfin/items";
import type { JellyfinClient } from "../../jellyfin/JellyfinClient";
import { savedAtOf } from "../mapping/userData";

/** Catalogues of streams list dozens of sources that the server keeps no place for. */
const MOST_VERSIONS = 8;

/**
 * The server keeps a place for each version of a film, and the film itself answers for its first one. People go on with
 * what they played last: that version's place becomes the film's own, also when there is none because it was seen to its
 * end.
 */
export const withPlayedLast = async (
  client: Pick<JellyfinClient, "getItemUserData">,
  userId: string,
  item: JellyfinItem,
): Promise<JellyfinItem> => {
  const versions = item.MediaSources?.filter(({ Id }) => Id) ?? [];
  if (versions.length < 2 || versions.length > MOST_VERSIONS) return item;

  const readUserData = (id: string): Promise<JellyfinUserData | undefined> | JellyfinUserData | undefined =>
    id === item.Id ? item.UserData : client.getItemUserData(userId, id).catch(() => undefined);
  const played = await Promise.all(
    versions.map(async ({ Id }) => {
      const UserData = await readUserData(Id);
      return { Id, UserData, at: savedAtOf({ Id, UserData }) ?? 0 };
    }),
  );
  const last = played.reduce((latest, version) => (version.at > latest.at ? version : latest));
  if (last.at === 0) return item;
  return {
    ...item,
    UserData: { ...last.UserData, IsFavorite: item.UserData?.IsFavorite },
    MediaSources: item.MediaSources?.map((source) =>
      source.Id === last.Id ? { ...source, VelmoriaPlayedLast: true } : source,
    ),
  };
};

export const playedLast = ({ MediaSources }: Pick<JellyfinItem, "MediaSources">) =>
  MediaSources?.find(({ VelmoriaPlayedLast }) => VelmoriaPlayedLast);
