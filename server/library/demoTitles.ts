/*
 * Builds the demo catalogue's titles and gives their episodes other names and overviews where
 * there are texts for a title's id.
 */
import { buildCatalog } from "../../src/demo/catalog/buildCatalog";
import type { Title } from "../../src/source/contract/titles";
import { EPISODE_TEXTS } from "./episodeTexts";

const withEpisodeTexts = (title: Title): Title => {
  const texts = EPISODE_TEXTS[title.id];
  if (!texts) return title;
  const seasons = title.seasons.map((season) => ({
    ...season,
    episodes: season.episodes.map((episode, index) => {
      // Texts go by place and start again with each season; an episode past their end keeps its
      // own.
      const [name, overview] = texts[index] ?? [episode.name, episode.overview];
      return { ...episode, name, overview };
    }),
  }));
  return { ...title, seasons };
};

/** The app's built-in titles; a picture is named by its file alone. */
export const demoTitles = () => Object.values(buildCatalog((fileName) => fileName)).map(withEpisodeTexts);
