/*
 * Draws a poster card inside the menu's provider and drives the title menu by DOM events: right
 * click, menu key, touch, Escape and a change of route. The clock is faked, so each test moves it
 * by hand past the 450 ms in which a menu opened by touch ignores presses, and the 350 ms after
 * which a pressed change closes the menu. Entries are found by a test id made from their key, so
 * they are still found once their words turn into a question or "✓ Done".
 */
import { act, fireEvent, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { useRouter } from "../../navigation/Router";
import { drawInApp } from "../../navigation/testing/drawInApp";
import type { Source } from "../../source/contract/Source";
import { series } from "../../source/testing/titles";
import { PosterCard } from "../PosterCard";
import { ContextMenuProvider } from "./ContextMenuProvider";

const show = series("show", { name: "Ashgrove" });

/**
 * Gives the last test a way to change the route from inside the router, without going through the
 * card or its menu.
 */
const Elsewhere = () => {
  const { navigate } = useRouter();
  return <button type="button" onClick={() => navigate({ name: "downloads" })} />;
};

const drawCard = (source: Partial<Source> = {}) =>
  drawInApp(
    <ContextMenuProvider>
      <PosterCard title={show} width={150} onPress={() => {}} />
      <Elsewhere />
    </ContextMenuProvider>,
    { source },
  );

const card = () => screen.getByRole("link", { name: "Ashgrove" });
const entry = (key: string) => screen.getByTestId(`menu-${key}`);
const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
/**
 * Button 2 matters: with another button and no `buttons` held, `useMenuTrigger` takes the event
 * for the menu key and ignores the pointer's place.
 */
const rightClick = () => fireEvent.contextMenu(card(), { button: 2, clientX: 300, clientY: 200 });

beforeEach(() => {
  // `useMenuRun` compares `Date.now()` with the time of opening and closes by `setTimeout`, so
  // both have to move with the same clock.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "Date"] });
  // Vitest runs a function returned from `beforeEach` after the test, which gives the real timers
  // back even when the test fails.
  return () => vi.useRealTimers();
});

test("a right click opens the menu at the pointer, and the menu key at the card", async () => {
  await drawCard();
  vi.spyOn(card(), "getBoundingClientRect").mockReturnValue(new DOMRect(40, 100, 150, 225));
  rightClick();
  expect(screen.getByTestId("title-menu").style.left).toBe("300px");
  fireEvent.keyDown(window, { key: "Escape" });
  expect(screen.queryByTestId("title-menu")).toBeNull();
  // The pointer's place is about the middle of the card, 40 + 150 / 2 = 115, as some browsers
  // report it for the menu key. The menu must stand at the card's left edge, 40, instead.
  fireEvent.contextMenu(card(), { button: -1, clientX: 115, clientY: 212 });
  expect(screen.getByTestId("title-menu").style.left).toBe("40px");
});

test("a change is told as done, and the focus returns to the card", async () => {
  const setInMyList = vi.fn(async () => {});
  await drawCard({ setInMyList });
  act(() => card().focus());
  fireEvent.contextMenu(card());
  await act(async () => fireEvent.click(entry("list")));
  expect(setInMyList).toHaveBeenCalledWith("show", true);
  expect(entry("list").textContent).toBe("✓ Done");
  await wait(350);
  expect(screen.queryByTestId("title-menu")).toBeNull();
  expect(document.activeElement).toBe(card());
});

test("a change that the server refuses is not told as done", async () => {
  await drawCard({ setInMyList: () => Promise.reject(new Error("503")) });
  rightClick();
  await act(async () => fireEvent.click(entry("list")));
  // The refusal clears `done`, so the entry has its first words again, yet the menu still closes
  // after the same delay.
  expect(entry("list").textContent).toBe("Add to My List");
  await wait(350);
  expect(screen.queryByTestId("title-menu")).toBeNull();
});

test("a whole show is restarted only after a question", async () => {
  const setWatched = vi.fn(async () => {});
  await drawCard({ setWatched });
  rightClick();
  fireEvent.click(entry("restart"));
  expect(setWatched).not.toHaveBeenCalled();
  expect(screen.getByRole("menuitem", { name: "Restart show: Mark every episode unwatched?" })).toBe(entry("restart"));
  await act(async () => fireEvent.click(entry("restart")));
  expect(setWatched).toHaveBeenCalledWith("show", false);
});

test("the finger that held the card presses nothing when it comes up", async () => {
  const setInMyList = vi.fn(async () => {});
  await drawCard({ setInMyList });
  fireEvent.pointerDown(card(), { pointerType: "touch" });
  // The long press has just opened the menu, so the click below comes 0 ms after opening and is
  // dropped. After another 450 ms the limit is reached, and the same click counts.
  await wait(450);
  fireEvent.click(entry("list"));
  expect(setInMyList).not.toHaveBeenCalled();
  await wait(450);
  await act(async () => fireEvent.click(entry("list")));
  expect(setInMyList).toHaveBeenCalled();
});

test("a menu goes with the page that it was opened on", async () => {
  await drawCard();
  rightClick();
  fireEvent.click(screen.getAllByRole("button").find((button) => button.tagName === "BUTTON")!);
  await wait(0);
  expect(screen.queryByTestId("title-menu")).toBeNull();
});
