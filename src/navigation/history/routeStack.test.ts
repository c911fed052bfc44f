/*
 * Checks the stack of routes as plain values: each push or pop returns a new stack, so one stack
 * can serve several expectations.
 */
import { expect, test } from "vitest";
import { HOME, type Route } from "../routes/Route";
import { backLeavesStack, popRoute, pushRoute, startOfStack } from "./routeStack";

const film: Route = { name: "title", id: "1" };
const play: Route = { name: "play", id: "1" };

test("back returns through the routes and then leaves the app from home", () => {
  const playing = pushRoute(pushRoute(startOfStack, film), play);
  expect(popRoute(playing).route).toEqual(film);
  expect(popRoute(popRoute(playing))).toEqual(startOfStack);
  expect(backLeavesStack(playing)).toBe(false);
  expect(backLeavesStack(startOfStack)).toBe(true);
});

test("a replaced route is not returned to", () => {
  const replaced = pushRoute(pushRoute(startOfStack, film), play, true);
  // Replacing drops the film and leaves only home behind, so one step back ends there.
  expect(popRoute(replaced).route).toEqual(HOME);
});

test("signing in and going home anew leave nothing behind", () => {
  const deep = pushRoute(startOfStack, film);
  expect(pushRoute(deep, { name: "login" }).behind).toEqual([]);
  expect(pushRoute(deep, HOME, true).behind).toEqual([]);
  // Without `replace`, home is a route like others: the first home and the film both stay behind
  // it.
  expect(pushRoute(deep, HOME).behind).toHaveLength(2);
});
