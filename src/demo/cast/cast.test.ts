import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { openDemo } from "../testing/openDemo";

const TV = "demo-living-room";

beforeEach(() => {
  localStorage.clear();
  vi.useFakeTimers();
});
afterEach(() => vi.useRealTimers());

test("a television plays what it is sent, and obeys", async () => {
  const source = openDemo();
  expect(await source.getCastState(TV)).toBe("idle");
  await source.castPlay(TV, { titleId: "emberline", positionSec: 100 });
  vi.advanceTimersByTime(10_000);
  expect(await source.getCastState(TV)).toMatchObject({
    seriesId: "emberline",
    itemId: "emberline-s1e1",
    positionSec: 110,
    playing: true,
  });

  await source.castCommand(TV, "pause");
  vi.advanceTimersByTime(10_000);
  await source.castCommand(TV, "seek", 700);
  expect(await source.getCastState(TV)).toMatchObject({ positionSec: 700, playing: false });
  await source.castCommand(TV, "unpause");
  vi.advanceTimersByTime(34_000);
  expect(await source.getCastState(TV)).toBe("idle"); // the film has ended
});

test("a television resumes a long film at the same share of the short one that stands for it", async () => {
  const source = openDemo();
  const { progress } = await source.getTitle("glasscity");
  await source.castPlay(TV, { titleId: "glasscity", positionSec: progress!.positionSec });
  expect(await source.getCastState(TV)).toMatchObject({ positionSec: (3240 / 9840) * 734 });
});
