/*
 * Checks that a screen can hold up a change of address until its promise has resolved. `Shown`
 * draws the game or the route's name, so the one paragraph tells whether the route has changed.
 * The tests keep the promise open with `deferred` and change the address meanwhile.
 */
import { act, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { deferred } from "../source/testing/deferred";
import { useRouter } from "./Router";
import { drawInApp } from "./testing/drawInApp";
import { useBeforeLeaving } from "./useBeforeLeaving";

const Game = ({ farewell }: { farewell: () => Promise<void> }) => {
  useBeforeLeaving(farewell);
  return <p>game</p>;
};

const Shown = ({ farewell }: { farewell: () => Promise<void> }) => {
  const { route } = useRouter();
  return route.name === "games" ? <Game farewell={farewell} /> : <p>{route.name}</p>;
};

/** As the browser's own keys do, and a typed address. */
const goTo = (hash: string) =>
  act(async () => {
    location.hash = hash;
    // Raised by hand, because the event that a new hash causes by itself comes only later.
    dispatchEvent(new Event("hashchange"));
  });

const shown = () => screen.getByRole("paragraph").textContent;

test("a screen stays up until it has finished, and then gives way to the latest address", async () => {
  const saved = deferred<void>();
  const farewell = vi.fn(() => saved.promise);
  await drawInApp(<Shown farewell={farewell} />, { at: "#/games" });
  await goTo("#/movies");
  await goTo("#/search");
  expect(shown()).toBe("game");
  // The second address replaces the first without another farewell.
  expect(farewell).toHaveBeenCalledTimes(1);
  await act(async () => saved.resolve());
  expect(shown()).toBe("search");
});

test("whoever returns meanwhile stays, and the next departure waits anew", async () => {
  const saves = [deferred<void>(), deferred<void>()];
  // A call is recorded before its function runs, so the first finds index 0 and the second index
  // 1.
  const farewell = vi.fn(() => saves[farewell.mock.calls.length - 1]!.promise);
  await drawInApp(<Shown farewell={farewell} />, { at: "#/games" });
  await goTo("#/movies");
  await goTo("#/games");
  await act(async () => saves[0]!.resolve());
  // The return called the first departure off, so its promise no longer moves the route.
  expect(shown()).toBe("game");
  await goTo("#/movies");
  expect(shown()).toBe("game");
  await act(async () => saves[1]!.resolve());
  // `#/movies` leads to the route named "library".
  expect(shown()).toBe("library");
});
