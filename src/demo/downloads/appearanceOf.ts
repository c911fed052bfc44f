import { episodeLabel } from "../../features/downloads/episodeLabel";
import type { DownloadItem } from "../../source/contract/downloads";
import type { Title } from "../../source/contract/titles";
import { findEpisode } from "../catalog/findEpisode";

/** How a download names and shows itself. A title that has left the catalogue has its id alone. */
export const appearanceOf = (
  titles: Readonly<Record<string, Title>>,
  titleId: string,
  episodeId?: string,
): Pick<DownloadItem, "name" | "episodeLabel" | "image"> => {
  const title = titles[titleId];
  const episode = findEpisode(titles, episodeId)?.episode;
  return {
    name: title?.name ?? titleId,
    image: episode?.still ?? title?.thumb,
    ...(episode && { episodeLabel: episodeLabel(episode.seasonNumber, episode.number, episode.name) }),
  };
};
