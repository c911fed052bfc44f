import type { JellyfinItem } from "../../jellyfin/items";
import { groupBy } from "../../lib/lists";
import type { Episode } from "../../source/contract/titles";
import { mapEpisode } from "./mapEpisode";
import type { Pictures } from "./pictures";
import { lastPlayed } from "./userData";

const numbersOf = ({ Id, ParentIndexNumber, IndexNumber }: JellyfinItem) =>
  IndexNumber ? `${ParentIndexNumber}|${IndexNumber}` : Id;

/** Within a library, names tell episodes of one number apart. Another one may have the same in another language. */
const copiesAmong = (items: readonly JellyfinItem[]) => {
  const episodes: JellyfinItem[][] = [];
  for (const item of items) {
    const named = episodes.find((copies) => copies.some(({ Name }) => Name === item.Name));
    const copies = named ?? episodes.find((held) => held.every(({ SeriesId }) => SeriesId !== item.SeriesId));
    if (copies) copies.push(item);
    else episodes.push([item]);
  }
  return episodes;
};

/**
 * The episodes of a season. Servers list those of a show that lies in two libraries twice: one stands for both then, which
 * is the one that the user has played.
 */
export const mapSeasonEpisodes = (items: readonly JellyfinItem[], pictures: Pictures): Episode[] =>
  [...groupBy(items, numbersOf).values()].flatMap(copiesAmong).map((copies) => {
    const shown = lastPlayed(copies);
    const episode = mapEpisode(shown, pictures);
    const otherIds = copies.flatMap(({ Id }) => (Id === shown.Id ? [] : Id));
    return otherIds.length > 0 ? { ...episode, otherIds } : episode;
  });
