/*
 * Filters reviews by who wrote them, sums them up and turns their parts into text, as plain
 * functions that leave their input unchanged.
 */
import type { Review } from "../../../../source/contract/titles";

export type ReviewFilter = "all" | Review["source"];

/**
 * The share itself is enough: 3 fresh reviews of 5 count as mostly positive.
 */
const FRESH_SHARE = 0.6;

/**
 * For "all" the caller gets the very array it passed in, otherwise a new one.
 */
export const filterReviews = (reviews: readonly Review[], filter: ReviewFilter) =>
  filter === "all" ? reviews : reviews.filter(({ source }) => source === filter);

/** The figures above the list of reviews. */
export const summarise = (reviews: readonly Review[]) => {
  const critics = filterReviews(reviews, "critic");
  const positive = critics.filter(({ fresh }) => fresh).length;
  // An empty array flattens to nothing, so null scores drop out while a real 0 stays.
  const scores = filterReviews(reviews, "audience").flatMap(({ score }) => score ?? []);
  const total = scores.reduce((sum, score) => sum + score, 0);
  // A divisor of at least 1 turns 0 / 0 into 0 when there are no critics or no scores.
  return {
    critics: critics.length,
    members: reviews.length - critics.length,
    positive,
    mostlyPositive: positive / Math.max(1, critics.length) >= FRESH_SHARE,
    scored: scores.length,
    average: (total / Math.max(1, scores.length)).toFixed(1),
  };
};

/** "7", "7.5", and a dash for a review without a score */
export const scoreText = ({ score }: Pick<Review, "score">) =>
  score === null ? "–" : score.toFixed(1).replace(/\.0$/, "");

/** "CRITIC · THE MERIDIAN POST" */
export const outletLine = ({ source, outlet }: Pick<Review, "source" | "outlet">) =>
  `${source === "critic" ? "CRITIC · " : ""}${outlet.toUpperCase()}`;
