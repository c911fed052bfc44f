/*
 * Gives the comparators that put titles in order; names run upwards, while year, score and arrival
 * put the highest first.
 */
import type { LibrarySort } from "../../source/contract/library";
import type { Progress, Title } from "../../source/contract/titles";

type Order = (a: Title, b: Title) => number;

export const isBegun = (title: Title): title is Title & { progress: Progress } =>
  (title.progress?.positionSec ?? 0) > 0;

/**
 * A missing or unreadable score counts as 0. A NaN here would leave the sort without a consistent
 * order.
 */
const scoreOf = ({ scores }: Title) => Number.parseFloat(scores.imdb ?? "") || 0;
const arrivalOf = ({ addedAt = "" }: Title) => Date.parse(addedAt) || 0;

export const byName: Order = (a, b) => a.name.localeCompare(b.name);
export const byScore: Order = (a, b) => scoreOf(b) - scoreOf(a);

export const ORDERS: Readonly<Record<LibrarySort, Order>> = {
  az: byName,
  year: (a, b) => b.year - a.year,
  rating: byScore,
  // What nobody knows the arrival of comes last.
  added: (a, b) => arrivalOf(b) - arrivalOf(a),
};
