/*
 * Reads the lists that show what a user follows and reduces them to a set of title ids. Favourites
 * count by their own id, items in progress or next up by their series.
 */
import type { JellyfinClient } from "../../../jellyfin/createJellyfinClient";
import type { JellyfinItem } from "../../../jellyfin/items";
import { calendarMineRequests } from "../../itemQueries/calendarItemQueries";

type OwnLists = { favorites: JellyfinItem[]; nextUp: JellyfinItem[]; resume: JellyfinItem[] };

/**
 * These lists only mark entries, so one that fails counts as empty and doesn't cost the calendar.
 */
const orNone = (items: Promise<JellyfinItem[]>) => items.catch((): JellyfinItem[] => []);

export const readOwnLists = async (client: JellyfinClient, userId: string): Promise<OwnLists> => {
  const mine = calendarMineRequests(client, userId);
  const [favorites, nextUp, resume] = await Promise.all([
    orNone(mine.favorites()),
    orNone(mine.nextUp()),
    orNone(mine.resume()),
  ]);
  return { favorites, nextUp, resume };
};

/** The films and series that a user follows: favourites, and series that they are in the middle of. */
export const ownTitleIds = ({ favorites, nextUp, resume }: OwnLists): ReadonlySet<string | undefined> =>
  new Set([...favorites.map(({ Id }) => Id), ...[...nextUp, ...resume].map(({ SeriesId }) => SeriesId)]);
