import type { JellyfinItem } from "../../jellyfin/items";
import { groupBy } from "../../lib/lists";
import type { Episode } from "../../source/contract/titles";
import { mapEpisode } from "./mapEpisode";
import type { Pictures } from "./pictures";
import { savedAtOf } from "./userData";

const sameEpisode = ({ Id, ParentIndexNumber, IndexNumber, Name }: JellyfinItem) =>
  IndexNumber ? [ParentIndexNumber, IndexNumber, Name].join("|") : Id;

const playedLast = (copies: readonly JellyfinItem[]) =>
  copies.reduce((last, copy) => ((savedAtOf(copy) ?? 0) > (savedAtOf(last) ?? 0) ? copy : last));

/**
 * The episodes of a season. Servers list those of a show that lies in two libraries twice: one stands for both then, which
 * is the one that the user has played.
 */
export const mapSeasonEpisodes = (items: readonly JellyfinItem[], pictures: Pictures): Episode[] =>
  [...groupBy(items, sameEpisode).values()].map((copies) => {
    const shown = playedLast(copies);
    const episode = mapEpisode(shown, pictures);
    const otherIds = copies.flatMap(({ Id }) => (Id === shown.Id ? [] : Id));
    return otherIds.length > 0 ? { ...episode, otherIds } : episode;
  });
