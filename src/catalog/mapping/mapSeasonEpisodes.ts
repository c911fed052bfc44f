import type { JellyfinItem } from "../../jellyfin/items";
import { groupBy } from "../../lib/lists";
import type { Episode } from "../../source/contract/titles";
import { mapEpisode } from "./mapEpisode";
import type { Pictures } from "./pictures";
import { lastPlayed } from "./userData";

const sameEpisode = ({ Id, ParentIndexNumber, IndexNumber, Name }: JellyfinItem) =>
  IndexNumber ? [ParentIndexNumber, IndexNumber, Name].join("|") : Id;

/**
 * The episodes of a season. Servers list those of a show that lies in two libraries twice: one stands for both then, which
 * is the one that the user has played.
 */
export const mapSeasonEpisodes = (items: readonly JellyfinItem[], pictures: Pictures): Episode[] =>
  [...groupBy(items, sameEpisode).values()].map((copies) => {
    const shown = lastPlayed(copies);
    const episode = mapEpisode(shown, pictures);
    const otherIds = copies.flatMap(({ Id }) => (Id === shown.Id ? [] : Id));
    return otherIds.length > 0 ? { ...episode, otherIds } : episode;
  });
