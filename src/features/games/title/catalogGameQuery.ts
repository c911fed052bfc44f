/*
 * Builds the query for one catalog title, keyed by its id.
 */
import { query } from "../../../source/query/query";

export const catalogGameQuery = (igdbId: number) =>
  query({ key: `games:title:${igdbId}`, load: (source) => source.getCatalogGame(igdbId), ownAnswerOnly: true });
