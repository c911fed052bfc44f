/*
 * Tests the hook against a hand-made router whose route moves only when a test says so. That makes
 * it possible to let a route arrive late, out of step with the typing, or not at all. Fake timers
 * stand in for the typing pause.
 */
import { act, renderHook } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { RouterContext } from "../../../navigation/Router";
import type { Route } from "../../../navigation/routes/Route";
import { useSearchText } from "./useSearchText";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * Keeps the drawn route and the latest one apart, as they differ while a navigation is under way.
 * `navigate` merely records its calls, so each test has to bring the route back by `arrive`.
 */
const open = () => {
  let route: Route = { name: "search", query: "" };
  let latest: Route = route;
  const navigate = vi.fn();
  const hook = renderHook(({ query }) => useSearchText(query), {
    initialProps: { query: "" },
    wrapper: ({ children }) => (
      <RouterContext value={{ route, background: route, depth: 0, latest: () => latest, navigate, back: () => {} }}>
        {children}
      </RouterContext>
    ),
  });
  return {
    navigate,
    text: () => hook.result.current,
    type: async (text: string, pause = 220) => {
      // Set in an `act` of its own, so that the effect has started its timer before the clock
      // moves on.
      act(() => hook.result.current.setTyped(text));
      await act(() => vi.advanceTimersByTimeAsync(pause));
    },
    // Moves only what `latest()` tells and draws nothing: the state just after a title was
    // pressed.
    leaveFor: (next: Route) => {
      latest = next;
    },
    // Brings the drawn route up to date. A route other than a search gives an empty query unless
    // the test passes one.
    arrive: (next: Route, query = next.name === "search" ? next.query : "") => {
      route = next;
      latest = next;
      hook.rerender({ query });
    },
  };
};

test("the route follows the text at each pause, and brings in searches from elsewhere", async () => {
  const { navigate, text, type, arrive } = open();
  // 100 ms is short of the 220 ms pause, so the text is typed but not yet searched for. The next
  // keystroke cancels that timer, and the route never hears of "no".
  await type("no", 100);
  expect(text()).toMatchObject({ typed: "no", searched: "" });
  await type("nova");
  expect(text().searched).toBe("nova");
  expect(navigate.mock.calls).toEqual([[{ name: "search", query: "nova" }, { replace: true }]]);

  arrive({ name: "search", query: "nova" });
  // "nova" was sent by the hook itself, so its return changes nothing. "comedy" was not, so it
  // replaces both texts and isn't sent back to the route.
  arrive({ name: "search", query: "comedy" });
  expect(text()).toMatchObject({ typed: "comedy", searched: "comedy" });
  expect(navigate).toHaveBeenCalledOnce();
});

test("a route that comes late takes back nothing that was typed since", async () => {
  const { text, type, arrive } = open();
  await type("no");
  await type("nova");
  // "no" and "nova" are both on their way here. The return of "no" strikes it off and leaves
  // "nova" waiting, without touching the field.
  arrive({ name: "search", query: "no" });
  expect(text()).toMatchObject({ typed: "nova", searched: "nova" });
  arrive({ name: "search", query: "nova" });
  expect(text()).toMatchObject({ typed: "nova", searched: "nova" });
});

test("a title opened right after typing stays open", async () => {
  const { navigate, type, leaveFor, arrive } = open();
  await type("nova", 100);
  leaveFor({ name: "quick", id: "nova" });
  // The pause ends while the drawn route is still the search, but `latest()` already names the
  // title, so the hook must not navigate over it.
  await act(() => vi.advanceTimersByTimeAsync(220));
  arrive({ name: "quick", id: "nova" });
  await act(() => vi.advanceTimersByTimeAsync(220));
  expect(navigate).not.toHaveBeenCalled();
  // Back on the search, the text that was held back is told to the route after all.
  arrive({ name: "search", query: "" });
  expect(navigate).toHaveBeenCalledWith({ name: "search", query: "nova" }, { replace: true });
});
