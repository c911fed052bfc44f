/*
 * Tests the demo's titles through the complete source, so that ids, computed values and errors are
 * checked as the app would meet them.
 */
import { beforeEach, expect, test } from "vitest";
import { openDemo } from "../testing/openDemo";

beforeEach(() => localStorage.clear());

test("an episode leads to its series, and tells when it aired and how far it was watched", async () => {
  const source = openDemo();
  expect((await source.getTitle("ashgrove-s1e3")).id).toBe("ashgrove");
  const { year } = await source.getTitle("ashgrove");
  // Season 1 falls in the year of the series. Episode 3 gives month 4, day 13 and a rating of 7.6
  // + 0.9.
  expect(await source.getEpisodeDetails("ashgrove-s1e3")).toMatchObject({
    airDate: `${year}-04-13`,
    rating: "8.5",
    progressSec: 2100,
  });
  // Episode 9 wraps round: 9 % 9 is 0, which leaves month 01 and day 10.
  expect(await source.getEpisodeDetails("emberline-s1e9")).toMatchObject({ airDate: "2021-01-10" });
  expect(await source.getEpisodeDetails("emberline-s1e5")).toMatchObject({ rating: "7.7" });
});

test.each([
  ["getTitle", "Unknown title nothing"],
  ["getSimilar", "Unknown title nothing"],
  ["getReviews", "Unknown title nothing"],
  ["getEpisodeDetails", "Unknown episode nothing"],
] as const)("%s fails for what isn't there, as a server does", async (operation, message) => {
  await expect(openDemo()[operation]("nothing")).rejects.toMatchObject({ message, status: 404 });
});

test("reviews lie around the title's own score, critics first", async () => {
  const reviews = await openDemo().getReviews("northlight");
  // These follow from a score of 8 for the title: 8 + 0.4 for the first critic, 8 - 1.1 for the
  // last member.
  expect(reviews.map(({ source, score }) => `${source} ${score}`)).toEqual([
    ...["critic 8.4", "critic 7.7", "critic 8.1", "critic 7.2"],
    ...["audience 8.6", "audience 7.8", "audience 8.2", "audience 6.9"],
  ]);
  expect(reviews[0]).toMatchObject({ excerpt: "Northlight trusts you to keep up.", fresh: true });
});
