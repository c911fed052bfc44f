/*
 * Tests the rotation hook alone, then the carousel alone, then both joined in TwoHeroes. Time is
 * faked throughout, so turns and fades happen only when a test calls wait. The exact limits are
 * checked by stopping one millisecond short of them.
 */
import { act, fireEvent, renderHook, screen } from "@testing-library/react";
import type { PropsWithChildren } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import { drawInApp } from "../../navigation/testing/drawInApp";
import { FOCUS_LEAVE_MS } from "../../navigation/useFocusWithin";
import { AppearanceProvider } from "../../ui/theme/appearance";
import { HeroCarousel } from "./HeroCarousel";
import { useHeroRotation } from "./useHeroRotation";
import { swipeDirection } from "./useSwipes";

/**
 * Has to equal what autoplayDelay gives without reduced motion, or the checks at the limit fail.
 */
const TURN_MS = 9650;
/**
 * Half of fadeDuration, as the carousel fades one text out before it shows the next.
 */
const FADE_MS = 325;

beforeEach(() => {
  vi.useFakeTimers();
  // Vitest runs a function returned from beforeEach after each test, which brings the real timers
  // back.
  return () => vi.useRealTimers();
});

const wait = (ms: number) => act(() => vi.advanceTimersByTime(ms));

const rotate = (count: number, paused = false) =>
  renderHook((props) => useHeroRotation(props.count, props.paused), {
    initialProps: { count, paused },
    wrapper: ({ children }: PropsWithChildren) => <AppearanceProvider>{children}</AppearanceProvider>,
  });

// The step after 5000 ms leads from 1 to 2 and drops the running timer, so the next turn comes a
// full TURN_MS later, at (2 + 1) % 3 = 0. A step back from there wraps round to 2.
test("the heroes take turns, and each step starts a full wait", () => {
  const { result } = rotate(3);
  wait(TURN_MS);
  expect(result.current.index).toBe(1);
  wait(5000);
  act(() => result.current.onStep(1));
  wait(TURN_MS - 1);
  expect(result.current.index).toBe(2);
  wait(1);
  expect(result.current.index).toBe(0);
  act(() => result.current.onStep(-1));
  expect(result.current.index).toBe(2);
});

test("one hero stays, and so do all while the page holds them", () => {
  const { result, rerender } = rotate(1);
  wait(TURN_MS);
  expect(result.current.index).toBe(0);
  rerender({ count: 3, paused: true });
  wait(TURN_MS);
  expect(result.current.index).toBe(0);
});

// The kept index is still 4, and 4 % 3 = 1 is what is shown.
test("with fewer heroes than before there is still one on show", () => {
  const { result, rerender } = rotate(5);
  act(() => result.current.onGo(4));
  rerender({ count: 3, paused: false });
  expect(result.current.index).toBe(1);
});

// The sideways part must be over 24 and over 1.5 times the upright one: 30 beats 1.5 × 10 = 15,
// but not 1.5 × 25 = 37.5.
test.each([
  [-20, 0, undefined],
  [-30, 10, "next"],
  [-30, 25, undefined],
  [40, 0, "prev"],
])("a drag by %i, %i leads to %s", (dx, dy, direction) => expect(swipeDirection(dx, dy)).toBe(direction));

const onStep = vi.fn();
const onGo = vi.fn();
/**
 * Without an id the hero is missing; a name that differs from the id stands for a newer record of
 * the same hero.
 */
const carousel = (id: string | undefined, name = id, count = 3) => (
  <HeroCarousel hero={id ? { id, name } : undefined} count={count} index={0} onStep={onStep} onGo={onGo}>
    {(hero) => <p data-testid="hero">{hero.name}</p>}
  </HeroCarousel>
);
const shown = () => screen.getByTestId("hero").textContent;

// "c" comes 1 ms before "b" would have been shown and starts the fade's wait anew, so "b" never
// appears. A new record with the same id is shown at once, and a missing hero leaves the last one
// standing.
test("a hero's text fades out before the newest one takes its place", async () => {
  const { redraw } = await drawInApp(carousel("a"));
  redraw(carousel("b"));
  wait(FADE_MS - 1);
  redraw(carousel("c"));
  wait(FADE_MS - 1);
  expect(shown()).toBe("a");
  wait(1);
  expect(shown()).toBe("c");
  redraw(carousel("c", "renamed"));
  expect(shown()).toBe("renamed");
  redraw(carousel(undefined));
  wait(FADE_MS);
  expect(shown()).toBe("renamed");
});

/**
 * The index is the hero's id, so the button's text tells which turn has been reached.
 */
const TwoHeroes = () => {
  const rotation = useHeroRotation(2);
  return (
    <HeroCarousel {...rotation} hero={{ id: `${rotation.index}` }} count={2}>
      {({ id }) => <button type="button">{`Play ${id}`}</button>}
    </HeroCarousel>
  );
};

test("a hero stays while one of its keys has the focus", async () => {
  await drawInApp(<TwoHeroes />);
  const play = screen.getByRole("button", { name: "Play 0" });
  act(() => play.focus());
  // Each wait is an act of its own, since the fade's timer starts only once the turn has been
  // drawn.
  for (const ms of [TURN_MS, FADE_MS]) wait(ms);
  expect(play.textContent).toBe("Play 0");
  act(() => play.blur());
  // The hold ends FOCUS_LEAVE_MS after the blur, and only then does a full turn begin.
  for (const ms of [FOCUS_LEAVE_MS, TURN_MS, FADE_MS]) wait(ms);
  expect(play.textContent).toBe("Play 1");
});

test("a hero out of sight waits until it is seen again, and a click on its keys holds nothing", async () => {
  // The block's lower edge lies at -900 + 500 = -400, above the window, so turns are skipped. At
  // -100 + 500 = 400 it is in sight again.
  const rect = vi.spyOn(Element.prototype, "getBoundingClientRect").mockReturnValue(new DOMRect(0, -900, 800, 500));
  await drawInApp(<TwoHeroes />);
  const play = screen.getByRole("button", { name: "Play 0" });
  // Makes the focus look like one left by a click, which must not hold the hero.
  vi.spyOn(play, "matches").mockImplementation((selector) => selector !== ":focus-visible");
  act(() => play.focus());
  for (const ms of [TURN_MS, FADE_MS]) wait(ms);
  expect(play.textContent).toBe("Play 0");
  rect.mockReturnValue(new DOMRect(0, -100, 800, 500));
  for (const ms of [TURN_MS, FADE_MS]) wait(ms);
  expect(play.textContent).toBe("Play 1");
});

test("phones have dots, desktops have arrows, and a single hero has neither", async () => {
  const { redraw } = await drawInApp(carousel("a"), { width: 390 });
  fireEvent.click(screen.getByRole("button", { name: "Slide 2 of 3" }));
  expect(onGo).toHaveBeenCalledWith(1);
  redraw(carousel("a", "a", 1));
  expect(screen.queryAllByRole("button")).toEqual([]);
});

test("a desktop's arrows step through the heroes", async () => {
  const { redraw } = await drawInApp(carousel("a"));
  fireEvent.click(screen.getByRole("button", { name: "Previous title" }));
  expect(onStep).toHaveBeenCalledWith(-1);
  redraw(carousel("a", "a", 1));
  expect(screen.queryAllByRole("button")).toEqual([]);
});
