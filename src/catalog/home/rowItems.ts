import type { JellyfinItem } from "../../jellyfin/items";
import { withKnown } from "../../lib/withKnown";
import type { HomeRowKind, RowItem } from "../../source/contract/home";
import { numbersLabel } from "../mapping/episodeNumbers";
import { IMAGE, type Pictures } from "../mapping/pictures";
import { progressOf } from "../mapping/userData";

export const isEpisode = ({ Type }: JellyfinItem) => Type === "Episode";

/** An episode stands for its series. */
export const titleIdOf = (item: JellyfinItem) => (isEpisode(item) && item.SeriesId) || item.Id;

/** A card of a row. An episode shows a picture of its own, and which one it is. */
export const toRowItem = (item: JellyfinItem, kind: HomeRowKind, pictures: Pictures): RowItem => {
  const goesOn = kind === "continue";
  return withKnown<RowItem>(
    { titleId: titleIdOf(item) },
    {
      progress: goesOn ? progressOf(item) : undefined,
      image: isEpisode(item) ? pictures.primary(item, IMAGE.thumb) : undefined,
      caption: isEpisode(item) && !goesOn ? captionOf(item) : undefined,
    },
  );
};

const captionOf = (item: JellyfinItem) => [numbersLabel(item), item.Name?.toUpperCase()].filter(Boolean).join(" · ");
