/*
 * Checks that the demo's pretend televisions keep time like real ones: they move on while playing,
 * stand still when paused and go idle at the end. Fake timers move the clock, so minutes pass
 * without waiting. Positions are checked by asking for the state after each step.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { openDemo } from "../testing/openDemo";

const TV = "demo-living-room";

beforeEach(() => {
  localStorage.clear();
  // Set before the demo is opened, so that it sees the faked clock from the start.
  vi.useFakeTimers();
});
afterEach(() => vi.useRealTimers());

test("a television plays what it is sent, and obeys", async () => {
  const source = openDemo();
  expect(await source.getCastState(TV)).toBe("idle");
  // Only the series is named; the state below shows that its first episode was chosen.
  await source.castPlay(TV, { titleId: "emberline", positionSec: 0 });
  vi.advanceTimersByTime(110_000);
  expect(await source.getCastState(TV)).toMatchObject({
    seriesId: "emberline",
    itemId: "emberline-s1e1",
    positionSec: 110,
    playing: true,
  });

  await source.castCommand(TV, "pause");
  // Ten seconds pass while paused. The seek then sets the place without starting playback again.
  vi.advanceTimersByTime(10_000);
  await source.castCommand(TV, "seek", 700);
  expect(await source.getCastState(TV)).toMatchObject({ positionSec: 700, playing: false });
  await source.castCommand(TV, "unpause");
  // 700 + 34 = 734 seconds, which reaches the end of the short film.
  vi.advanceTimersByTime(34_000);
  expect(await source.getCastState(TV)).toBe("idle"); // the film has ended
});

test("a television goes on at the same share of the short film that stands for a long one", async () => {
  const source = openDemo();
  // Half of the long film becomes half of the short one: 4920 of 9840 is 0.5, and 0.5 × 734 is
  // 367.
  await source.castPlay(TV, { titleId: "glasscity", positionSec: 4920 }); // of 9840 seconds
  expect(await source.getCastState(TV)).toMatchObject({ positionSec: 367 });
  // 370 fits within the short film and is taken as it stands. Scaled like the one above, it would
  // have come out near 28.
  await source.castPlay("demo-bedroom", { titleId: "glasscity", positionSec: 370 });
  expect(await source.getCastState("demo-bedroom")).toMatchObject({ positionSec: 370 });
});
