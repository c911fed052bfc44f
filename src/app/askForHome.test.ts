/*
 * Checks when askForHome settles and when it lets requests go: with a home kept by the device,
 * with none, and where home isn't wanted. The tests share firstPicture, a gate for the whole
 * module, and mayAsk tells whether it is open by racing it against a short wait. titlesOf peeks at
 * the answers held for a source.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { wait } from "../lib/wait";
import { firstPicture } from "../platform/firstPicture";
import type { Home } from "../source/contract/home";
import type { Source } from "../source/contract/Source";
import { homeQuery, homeTitleIds, homeTitlesQuery } from "../source/homeQueries";
import { peekQuery, queryKey } from "../source/query/queriesOf";
import { createTestSource } from "../source/testing/createTestSource";
import { title } from "../source/testing/titles";
import { askForHome } from "./askForHome";

const home: Home = {
  heroIds: [],
  rows: [{ id: "mylist", title: "My List", kind: "posters", items: [{ titleId: "film" }] }],
};
const titlesOf = (source: Source) => peekQuery(source, homeTitlesQuery(homeTitleIds(home)));
/**
 * Stands for a server that gives no answer: whoever awaited it would run into the test's timeout.
 */
const never = () => new Promise<never>(() => {});

/** Whether requests to the server may go. */
const mayAsk = () => Promise.race([firstPicture.drawn().then(() => true), wait(5).then(() => false)]);

// The gate is shared, so one that an earlier test opened has to be closed again.
beforeEach(firstPicture.awaitIt);

test("home that the device kept is drawn before the server is asked for anything", async () => {
  const kept = new Map<string, unknown>();
  const queryStore = { get: async (key: string) => kept.get(key), put: () => {}, clear: async () => {} };
  const getHome = vi.fn(never);
  const { source } = createTestSource({ queryStore, getHome, getTitles: never });
  // The keys depend on the source, so the map can be filled only once the source exists. The store
  // looks into it at each get and finds what was added later.
  kept.set(queryKey(source, homeQuery.key), home);
  kept.set(queryKey(source, "home:titles"), [title("film")]);
  await askForHome(source);
  expect(titlesOf(source)).toMatchObject([{ id: "film" }]);
  expect(getHome).not.toHaveBeenCalled();
  // The short wait wins the race while the gate is closed. It opens through goOn, called here in
  // place of a drawn page.
  expect(await mayAsk()).toBe(false);
  firstPicture.goOn();
  expect(await mayAsk()).toBe(true);
});

test("without any, nobody waits for the server, whose answer brings its titles along", async () => {
  const getHome = vi.fn(async () => home);
  const queryStore = { get: async () => undefined, put: () => {}, clear: async () => {} };
  const { source } = createTestSource({ queryStore, getHome, getTitles: async () => [title("film")] });
  await askForHome(source);
  expect(getHome).toHaveBeenCalledOnce();
  expect(await mayAsk()).toBe(true);
  // askForHome settles without waiting for the answers, and the titles are asked for only after
  // home's has come, hence the poll.
  await expect.poll(() => titlesOf(source)).toMatchObject([{ id: "film" }]);
});

test("nothing is asked for nobody, nor on the way to another page", async () => {
  const getHome = vi.fn(never);
  await askForHome(createTestSource({ getHome, getSession: () => null }).source);
  // The route is read from the hash. It is set back before the expectation, so that a failing one
  // doesn't leave it behind for other tests.
  location.hash = "#/movies";
  await askForHome(createTestSource({ getHome }).source);
  location.hash = "";
  expect(getHome).not.toHaveBeenCalled();
});
