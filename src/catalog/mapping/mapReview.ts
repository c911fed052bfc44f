/*
 * Turns a review from the plugin into one for display, with a shortened excerpt beside the full
 * text.
 */
import type { PluginInsights } from "../../jellyfin/plugin/replies";
import type { Review } from "../../source/contract/titles";

const LONGEST = 220;

export const mapReview = (
  titleId: string,
  review: NonNullable<PluginInsights["reviews"]>[number],
  position: number,
): Review => {
  const { source, author = "", content = "", rating = "" } = review;
  // Reads leading digits, so "8/10" gives 8; a text without a number gives null.
  const score = Number.parseFloat(rating);
  return {
    id: `${titleId}-r${position}`,
    source: "audience",
    outlet: source || "TMDB",
    author,
    score: Number.isNaN(score) ? null : score,
    date: "",
    excerpt: content.length > LONGEST ? `${content.slice(0, LONGEST - 3).trimEnd()}…` : content,
    body: content,
  };
};
