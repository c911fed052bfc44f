/*
 * Runs nextByDate against a faked getItems that answers by filter or with a fixed list, and checks
 * which episode comes back. The daily case also checks when the server is asked and how.
 */
import { expect, test, vi } from "vitest";
import type { ItemsQuery } from "../jellyfin/library/ItemsQuery";
import { nextByDate } from "./nextByDate";
import { episode, halfWatched } from "./testing/items";

/**
 * The day has to be a single digit, since the date is built with a fixed leading zero.
 */
const issue = (day: number, more = {}) =>
  episode("daily", 1, day, { IndexNumber: undefined, PremiereDate: `2026-03-0${day}T00:00:00Z`, ...more });

test("a daily show goes on with the day after the last one seen", async () => {
  // Day 5 answers the query for played episodes, day 6 the one for unplayed.
  const getItems = vi.fn(async ({ filters }: ItemsQuery) => ({ Items: [issue(filters === "IsPlayed" ? 5 : 6)] }));
  expect(await nextByDate({ getItems }, "ana", issue(7))).toEqual(issue(6));
  expect(getItems).toHaveBeenLastCalledWith(expect.objectContaining({ minPremiereDate: issue(5).PremiereDate }));

  getItems.mockClear();
  // A numbered episode and a half-watched one come back as the same object.
  for (const known of [episode("show", 1, 7), issue(7, halfWatched)])
    expect(await nextByDate({ getItems }, "ana", known)).toBe(known);
  expect(getItems).not.toHaveBeenCalled();

  getItems.mockRejectedValue(new Error("offline"));
  expect(await nextByDate({ getItems }, "ana", issue(7))).toEqual(issue(7));
});

test("a file without a number or a date comes after the episodes that have numbers", async () => {
  const loose = episode("show", 1, 0, { IndexNumber: undefined, ParentIndexNumber: undefined });
  // The first search wants both numbers to be truthy, so season 0 fails it like a missing number.
  const getItems = vi.fn(async () => ({ Items: [loose, episode("show", 0, 1), episode("show", 1, 3)] }));
  expect(await nextByDate({ getItems }, "ana", loose)).toEqual(episode("show", 1, 3));
});

test("a series without any numbers begins with the first file that wasn't seen, whichever the server names", async () => {
  const lesson = (Name: string) => ({ ...episode("course", 1, 0), Id: Name, Name, IndexNumber: undefined });
  // Nothing here has both numbers, so the first entry outside season 0 is taken.
  const getItems = vi.fn(async () => ({ Items: [episode("course", 0, 1), lesson("Dovetails"), lesson("Glue")] }));
  expect(await nextByDate({ getItems }, "ana", lesson("Glue"))).toMatchObject({ Name: "Dovetails" });
});
