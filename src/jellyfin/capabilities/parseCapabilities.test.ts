import { expect, test } from "vitest";
import { FEATURE_KEYS, NO_CAPABILITIES } from "./Capabilities";
import { gatesFor } from "./featureGates";
import { parseCapabilities, parseCapabilitiesText } from "./parseCapabilities";

const offered = { provider: "plugin" };
const features = (entries: object, rest: object = {}) =>
  parseCapabilities({ contract: 1, features: entries, ...rest })?.features;

test("a full document opens every gate", () => {
  const all = Object.fromEntries(FEATURE_KEYS.map((key) => [key, offered]));
  const record = parseCapabilities({
    contract: 3,
    plugin: { version: "1.4.0.0" },
    sources: { version: "2.0" },
    catalogStreams: { tag: " velmoria catalog " },
    features: {
      ...all,
      membership: { ...offered, url: " https://account.example/ana " },
      requests: { ...offered, mode: "direct", fourK: { film: true, show: "yes" }, search: true },
      teleport: offered,
    },
  });
  expect(record).toMatchObject({ contract: 1, plugin: { version: "1.4.0.0" } });
  expect(Object.keys(record?.features ?? {})).toEqual([...FEATURE_KEYS]);

  const { requestsFourK, ...gates } = gatesFor(record);
  expect(requestsFourK).toEqual({ film: true, show: false });
  expect(Object.entries(gates).filter(([, gate]) => gate === false || gate === null)).toEqual([]);
  expect(gates).toMatchObject({
    discoveryRows: "plugin",
    skipSegments: "plugin",
    membershipUrl: "https://account.example/ana",
    requests: "direct",
    catalogStreamTag: "velmoria catalog",
  });
});

test("a server without the plugin keeps every gate closed", () => {
  const { skipSegments, requestsFourK, ...gates } = gatesFor(null);
  expect(skipSegments).toBe("jellyfin");
  expect(requestsFourK).toEqual({ film: false, show: false });
  expect(Object.values(gates).filter(Boolean)).toEqual([]);
  expect(gatesFor(null)).toBe(gatesFor(NO_CAPABILITIES));
});

test.each([null, "text", [], {}, { contract: 0 }, { contract: "1" }])("%j is no document of the plugin", (value) => {
  expect(parseCapabilities(value)).toBeNull();
});

test("a page in place of the document is none", () => {
  expect(parseCapabilitiesText("<!doctype html>")).toBeNull();
});

test.each([
  ["of another provider", { games: { provider: "other" } }],
  ["that needs sources", { gameRequests: offered }],
  ["with an insecure account page", { membership: { ...offered, url: "http://account.example" } }],
  ["with a script for an account page", { membership: { ...offered, url: "javascript:alert(1)" } }],
  ["with a name in the account page", { membership: { ...offered, url: "https://ana@account.example" } }],
  ["with an endless account page", { membership: { ...offered, url: `https://a.example/${"x".repeat(300)}` } }],
  ["with an unknown mode", { requests: { ...offered, mode: "Seerr" } }],
])("a feature %s is dropped", (_why, entries) => {
  expect(features(entries)).toEqual({});
});

test.each([
  [2.7, 2],
  [0, 1],
  ["2", 1],
  [undefined, 1],
])("the feature version %j counts as %d", (version, counted) => {
  expect(features({ games: { ...offered, version } })).toEqual({ games: { ...offered, version: counted } });
});

test("features that need media tickets stay closed without them", () => {
  const record = parseCapabilities({
    contract: 1,
    features: { seekPreviews: offered, progressiveSubtitles: offered, cloudSaves: offered },
  });
  expect(gatesFor(record)).toMatchObject({ seekPreviews: false, progressiveSubtitles: false, cloudSaves: false });
});
