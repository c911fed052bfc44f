import type { JellyfinItem } from "../../jellyfin/items";
import { withKnown } from "../../lib/withKnown";
import { bareTitle } from "../../source/bareTitle";
import type { Title } from "../../source/contract/titles";
import { mapEpisode } from "./mapEpisode";
import { IMAGE, type Pictures } from "./pictures";
import { seriesImages } from "./titleImages";
import { progressOf } from "./userData";

/** The series of an episode, so far as the episode tells, for rows that show one under the other. */
export const seriesFromEpisode = (episode: JellyfinItem, pictures: Pictures): Title =>
  withKnown(
    bareTitle({
      id: episode.SeriesId || episode.Id,
      kind: "series",
      name: episode.SeriesName || episode.Name || "",
      year: episode.ProductionYear ?? 0,
      certification: episode.OfficialRating ?? "",
      genres: episode.Genres ?? [],
      ...seriesImages(episode, pictures),
      thumb: pictures.primary(episode, IMAGE.thumb),
      nextEpisode: mapEpisode(episode, pictures),
    }),
    { progress: progressOf(episode) },
  );
