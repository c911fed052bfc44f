/*
 * Describes how to load a title's reviews, with the title's id as the dependency.
 */
import { query } from "../../../../source/query/query";

export const reviewsQuery = (titleId: string) =>
  query({ key: "reviews", deps: [titleId], load: (source) => source.getReviews(titleId) });
