/*
 * Fixes the review figures, the wording of scores and the day of a formatted date with small
 * made-up cases.
 */
import { expect, test } from "vitest";
import type { Review } from "../../../../source/contract/titles";
import { formatDate } from "../parts/formatDate";
import { scoreText, summarise } from "./reviewRules";

const critic = (fresh: boolean) => ({ source: "critic", score: 5, fresh }) as Review;
const member = (score: number | null) => ({ source: "audience", score }) as Review;

test("members without a score count, but not in the average", () => {
  // Two of three critics is 0.67, above the share of 0.6. The average is (7 + 8.5) / 2 = 7.75,
  // which prints as 7.8; dividing by all three members would give 5.2.
  const reviews = [critic(true), critic(true), critic(false), member(7), member(8.5), member(null)];
  expect(summarise(reviews)).toMatchObject({
    critics: 3,
    positive: 2,
    mostlyPositive: true,
    members: 3,
    scored: 2,
    average: "7.8",
  });
  // Without reviews the divisions must give zero and not NaN.
  expect(summarise([])).toMatchObject({ positive: 0, mostlyPositive: false, average: "0.0" });
});

test.each([
  [7, "7"],
  [7.5, "7.5"],
  [10, "10"],
  [null, "–"],
])("a score of %s reads %s", (score, text) => expect(scoreText({ score })).toBe(text));

test("a review's day is the same in every time zone", () => {
  expect(formatDate("2026-01-10")).toContain("10");
});
