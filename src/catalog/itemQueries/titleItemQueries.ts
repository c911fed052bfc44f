import type { ItemsQuery } from "../../jellyfin/library/ItemsQuery";
import { EPISODE_FIELDS, SEASON_FIELDS } from "./itemFields";

export const seasonsQuery = (userId: string, seriesId: string): ItemsQuery => ({
  userId,
  parentId: seriesId,
  includeItemTypes: "Season",
  recursive: false,
  limit: 200,
  sortBy: "SortName",
  fields: SEASON_FIELDS,
});

export const episodesQuery = (userId: string, seasonId: string): ItemsQuery => ({
  userId,
  parentId: seasonId,
  includeItemTypes: "Episode",
  recursive: false,
  enableUserData: true,
  // Some series hold all their thousand episodes in one.
  limit: 2000,
  // Specials then stand where they belong in the season.
  sortBy: "AiredEpisodeOrder,SortName",
  fields: EPISODE_FIELDS,
});
