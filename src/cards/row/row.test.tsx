/*
 * Tests a row outside a television: how many cards it draws and when, where the focus goes, and
 * when its scroll keys are of use. Timers are fake, so cards that are added later appear only when
 * a test moves the clock. Cards are 150 wide with gaps of 20, so each takes up 170.
 */
import { act, fireEvent, screen, within } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { drawInApp } from "../../navigation/testing/drawInApp";
import { title } from "../../source/testing/titles";
import { PosterCard } from "../PosterCard";
import { Row } from "./Row";

const press = vi.fn();
/**
 * Leaving out a place keeps the keys and names of the other cards, so a redraw removes just that
 * one.
 */
const row = (count: number, without?: number) => (
  <Row title="Films" testID="films" itemWidth={150}>
    {Array.from({ length: count }, (_, place) => place)
      .filter((place) => place !== without)
      .map((place) => (
        <PosterCard key={place} title={title(`film ${place}`)} width={150} onPress={press} />
      ))}
  </Row>
);
const cards = () => within(screen.getByTestId("cards-films")).getAllByRole("link");

beforeEach(() => {
  // The function returned below runs after each test and brings the real timers back.
  vi.useFakeTimers();
  return () => vi.useRealTimers();
});

test("a row in view starts with what fills it, and has every card soon after", async () => {
  await drawInApp(row(40));
  expect(cards()).toHaveLength(8);
  // Each step has its own `act`, so that React draws one batch before the clock moves on to the
  // next.
  for (let rest = 0; rest < 4; rest++) await act(() => vi.advanceTimersByTimeAsync(300));
  expect(cards()).toHaveLength(40);
});

test("a row far below starts with one card, and has more as soon as it is scrolled", async () => {
  // Every element now claims to stand 5000 pixels down, far below the window.
  vi.spyOn(Element.prototype, "getBoundingClientRect").mockReturnValue(new DOMRect(0, 5000, 1280, 300));
  await drawInApp(row(40));
  expect(cards()).toHaveLength(1);
  fireEvent.scroll(screen.getByTestId("cards-films"));
  expect(cards().length).toBeGreaterThan(10);
});

test("a row of thousands has the cards around where it stands, and as many as a screen reader needs", async () => {
  await drawInApp(row(3000));
  for (let rest = 0; rest < 12; rest++) await act(() => vi.advanceTimersByTimeAsync(300));
  const names = () => cards().map((card) => card.getAttribute("aria-label"));
  expect(names().length).toBeLessThan(100);
  const strip = screen.getByTestId("cards-films");
  for (const card of [2000, 1000]) {
    // Card 2000 starts 2000 * 170 = 340000 pixels along. The second jump goes back, so both
    // directions are covered.
    strip.scrollLeft = card * 170;
    fireEvent.scroll(strip);
    expect(names()).toEqual(expect.arrayContaining([card - 1, card, card + 8].map((place) => `film ${place}`)));
    expect(names().length).toBeLessThan(200);
  }
});

test("the focus stays in the row when its card goes", async () => {
  const { redraw } = await drawInApp(row(4));
  act(() => cards()[2]!.focus());
  redraw(row(4, 2));
  act(() => void vi.advanceTimersToNextFrame());
  expect(cards()).toContain(document.activeElement);
});

test("a desktop's keys scroll the row; back has no use at its start", async () => {
  await drawInApp(row(40));
  const back = screen.getByRole("button", { name: "Scroll Films back" });
  expect(back.getAttribute("aria-disabled")).toBe("true");
  const strip = screen.getByTestId("cards-films");
  strip.scrollBy = vi.fn();
  fireEvent.click(screen.getByRole("button", { name: "Scroll Films forward" }));
  // A page is 0.8 of the width between the gutters, 56 on each side: 934.4 pixels, which is more
  // than the least step of one card, 170.
  expect(strip.scrollBy).toHaveBeenCalledWith(expect.objectContaining({ left: expect.closeTo(0.8 * (1280 - 112)) }));
  strip.scrollLeft = 300;
  fireEvent.scroll(strip);
  expect(back.getAttribute("aria-disabled")).toBeNull();
});

test("forward has no use where all cards fit, nor at the row's end", async () => {
  const { redraw } = await drawInApp(row(5));
  const isOff = () =>
    screen.getByRole("button", { name: "Scroll Films forward" }).getAttribute("aria-disabled") === "true";
  // Five cards need 5 * 170 - 20 + 112 = 942 pixels, less than the window's 1280, so there is
  // nowhere to scroll.
  expect(isOff()).toBe(true);
  redraw(row(9));
  expect(isOff()).toBe(false);
  const strip = screen.getByTestId("cards-films");
  // The farthest place for nine cards: 1530 - 20 + 112 - 1280 = 342.
  strip.scrollLeft = 9 * 170 - 20 + 112 - 1280;
  fireEvent.scroll(strip);
  expect(isOff()).toBe(true);
  // Twelve cards move the end to 852. The row still stands at 342, so forward is of use again
  // without another scroll.
  redraw(row(12));
  expect(isOff()).toBe(false);
});

test("a phone's row has no keys", async () => {
  await drawInApp(row(3), { width: 390 });
  expect(screen.queryAllByRole("button")).toEqual([]);
});
