/*
 * Describes the request for a title's reviews, keyed by id.
 */
import { query } from "../../source/query/query";

export const reviewsQuery = (id: string) =>
  query({ key: "reviews", deps: [id], load: (source) => source.getReviews(id) });
