/*
 * Fills in fixed review templates with an item's name, for items whose `scores` hold a truthy
 * `imdb`; other items get an empty list.
 */
import type { LibraryItem } from "../library/Library";

const REVIEWS = [
  {
    source: "Evening Ledger",
    author: "Ines Farrow",
    content: (name: string) =>
      `${name} takes its time, and earns every minute of it. Long after the last picture you keep hearing the quiet between the lines, and wondering who in that room knew all along.`,
    rating: "8/10",
  },
  {
    source: undefined,
    author: "matinee_moth",
    content: (name: string) => `Watched ${name} twice in one weekend. The second time I brought my sister.`,
    rating: "9/10",
  },
];

/**
 * Spreading makes new objects, so the shared templates keep their `content` functions for the next
 * item.
 */
export const reviewsOf = ({ Name, scores }: LibraryItem) =>
  scores?.imdb ? REVIEWS.map((review) => ({ ...review, content: review.content(Name) })) : [];
