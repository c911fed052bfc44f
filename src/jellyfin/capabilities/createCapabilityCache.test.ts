import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { memoryStorage } from "../../platform/testing/memoryStorage";
import { NO_CAPABILITIES } from "./Capabilities";
import { CAPABILITIES_KEY_PREFIX, createCapabilityCache } from "./createCapabilityCache";
import { serverKey } from "./serverKey";

const server = "https://media.example";
const withGames = { contract: 1, features: { games: { provider: "plugin", version: 1 } } };

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

const setUp = (answer: () => Promise<Response> | Response) => {
  const requests: [url: string, init?: RequestInit][] = [];
  const heard: unknown[][] = [];
  const cache = createCapabilityCache({
    fetch: async (url, init) => {
      requests.push([String(url), init]);
      return answer();
    },
  });
  cache.subscribeCapabilities((...change) => heard.push(change));
  return { ...cache, requests, heard };
};

/** A server that takes the connection and never answers. */
const silent = () => new Promise<Response>(() => {});
const respondingToAbort = (cache: { requests: [string, RequestInit?][] }) => () =>
  new Promise<Response>((_resolve, reject) => {
    cache.requests.at(-1)?.[1]?.signal?.addEventListener("abort", () => reject(new DOMException("", "AbortError")));
  });

test.each([
  ["HTTPS://Media.Example:443//", "https://media.example"],
  ["https://media.example/Jellyfin/?a=1#b", "https://media.example/Jellyfin"],
  ["http://ana:secret@media.example:8096", "http://media.example:8096"],
  [" Not an address/ ", "not an address"],
  ["  ", ""],
  [undefined, ""],
])("the server at %j is known as %j", (address, key) => {
  expect(serverKey(address)).toBe(key);
});

test("callers at the same moment share one request, which carries no credentials", async () => {
  const { refreshCapabilities, getCapabilities, requests, heard } = setUp(() => Response.json(withGames));
  const [one, other] = await Promise.all([refreshCapabilities(server), refreshCapabilities(`${server}/`)]);
  expect(one).toBe(other);
  expect(getCapabilities("https://MEDIA.example:443/")).toBe(one);
  expect(requests).toMatchObject([
    [`${server}/Velmoria/Capabilities`, { cache: "no-store", headers: { Accept: "application/json" } }],
  ]);
  expect(heard).toEqual([[server, one, null]]);

  await refreshCapabilities(server, { maxAgeMs: 60_000 });
  expect(requests).toHaveLength(1);
  vi.advanceTimersByTime(60_001);
  await refreshCapabilities(server, { maxAgeMs: 60_000 });
  expect(requests).toHaveLength(2);
  expect(heard).toHaveLength(1); // the same answer changes nothing
});

test("where an answer of any age would do, a server that has given none is asked", async () => {
  const { refreshCapabilities, requests } = setUp(() => Response.json(withGames));
  for (const _time of [1, 2]) await refreshCapabilities(server, { maxAgeMs: Number.POSITIVE_INFINITY });
  expect(requests).toHaveLength(1);
});

test("what was learnt is there at the next start, until the plugin is gone", async () => {
  const device = memoryStorage({ [`${CAPABILITIES_KEY_PREFIX}https://damaged.example`]: "{cut off" });
  const first = setUp(() => Response.json(withGames));
  await first.restoreSavedCapabilities(device);
  await first.refreshCapabilities(server);

  const next = setUp(() => new Response(null, { status: 404 }));
  await next.restoreSavedCapabilities(device);
  expect(next.knownCapabilities(server)).toEqual(withGames);
  expect(next.knownCapabilities("https://damaged.example")).toBeNull();

  await next.refreshCapabilities(server);
  expect(next.heard).toEqual([[server, NO_CAPABILITIES, withGames]]);
  const last = setUp(silent);
  await last.restoreSavedCapabilities(device);
  expect(last.knownCapabilities(server)).toEqual(NO_CAPABILITIES);
});

test.each([
  ["a server that is starting", () => new Response(null, { status: 503 })],
  ["the proxy of one that restarts", () => new Response("404 page not found", { status: 404 })],
  ["a lost connection", () => Promise.reject(new TypeError("Failed to fetch"))],
])("%s takes nothing away, and is asked again after 30 seconds", async (_what, answer) => {
  let answerNow: () => Promise<Response> | Response = () => Response.json(withGames);
  const cache = setUp(() => answerNow());
  const known = await cache.refreshCapabilities(server);
  answerNow = answer;
  expect(await cache.refreshCapabilities(server)).toBe(known);
  expect(cache.heard).toHaveLength(1);

  const other = "https://other.example";
  expect(await cache.refreshCapabilities(other)).toEqual(NO_CAPABILITIES);
  cache.ensureCapabilitiesChecked(other);
  expect(cache.requests).toHaveLength(3);
  vi.advanceTimersByTime(30_000);
  cache.ensureCapabilitiesChecked(other);
  expect(cache.requests).toHaveLength(4);

  vi.advanceTimersByTime(30_000);
  cache.ensureCapabilitiesChecked(server); // has answered clearly
  expect(cache.requests).toHaveLength(4);
});

test("a server that never answers is given up after 6 seconds", async () => {
  const cache = setUp(() => respondingToAbort(cache)());
  const ready = cache.capabilitiesReady(server);
  await vi.advanceTimersByTimeAsync(6000);
  expect(await ready).toEqual(NO_CAPABILITIES);
});

test("waiting for a server has an end, and without an address there is nothing to wait for", async () => {
  const { capabilitiesReady, refreshCapabilities, ensureCapabilitiesChecked, requests } = setUp(silent);
  const ready = capabilitiesReady(server, 100);
  await vi.advanceTimersByTimeAsync(100);
  expect(await ready).toBe(NO_CAPABILITIES);

  ensureCapabilitiesChecked(" ");
  expect([await capabilitiesReady(""), await refreshCapabilities(" ")]).toEqual([NO_CAPABILITIES, NO_CAPABILITIES]);
  expect(requests).toHaveLength(1);
});
