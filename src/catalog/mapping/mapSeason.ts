/*
 * Maps a season item to a season whose episode list starts empty; one without a number becomes
 * season 1, and its episode count may be undefined.
 */
import type { JellyfinItem } from "../../jellyfin/items";
import { withKnown } from "../../lib/withKnown";
import type { Season } from "../../source/contract/titles";
import { IMAGE, type Pictures } from "./pictures";

export const mapSeason = (item: JellyfinItem, pictures: Pictures): Season =>
  withKnown<Season>(
    {
      id: item.Id,
      number: item.IndexNumber ?? 1,
      name: item.Name ?? "",
      image: pictures.primary(item, IMAGE.season),
      episodes: [],
    },
    { episodeCount: item.ChildCount },
  );
