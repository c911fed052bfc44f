/*
 * Checks which side wins when `carryOver` joins a held title with a fresh reading, for a series
 * and for a film.
 */
import { describe, expect, test } from "vitest";
import { series, title } from "./testing/titles";
import { carryOver } from "./titleRecords";

describe("a title that is read again", () => {
  const progress = { positionSec: 1, durationSec: 2, label: "" };

  test("keeps what the fresh reading can't know", () => {
    const trailer = { id: "yt:1", name: "", image: "", durationSec: 0 };
    const held = series("a", { overview: "Old", trailers: [trailer], scores: { imdb: "8", tmdb: "7.5" }, progress });
    // Both sides have a tmdb score and a progress, so the test shows which one wins: the held 7.5
    // stays over 7.0, and position 1 over 9.
    const fresh = series("a", { name: "New", scores: { tmdb: "7.0" }, progress: { ...progress, positionSec: 9 } });
    expect(carryOver(held, fresh)).toMatchObject({
      name: "New",
      overview: "Old",
      trailers: [trailer],
      scores: { imdb: "8", tmdb: "7.5" },
      progress,
    });
  });

  // Only a series has its held place patched back in, so a film without fresh progress loses the
  // old one.
  test("as a film takes its place from the fresh reading", () => {
    expect(carryOver(title("a", { progress }), title("a"))).not.toHaveProperty("progress");
  });
});
