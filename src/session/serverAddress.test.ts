/*
 * Checks how typed text becomes a server URL, which URLs it may have meant, and how a page's
 * settings name a default server and limit the hosts. Almost everything here calls functions with
 * plain values. The settings that runtimeConfig reads on import matter only to the test that
 * declares a constant, which therefore loads that module anew.
 */
import { Script } from "node:vm";
import { expect, test, vi } from "vitest";
import { parseRuntimeConfig, pickDefaultServer, serverAllowed } from "./runtimeConfig";
import { initialServerField, serverAddressToUrl, urlsMeant } from "./serverAddress";

test.each([
  ["  media.example:8096/jellyfin// ", "", "https://media.example:8096/jellyfin"],
  ["http://192.168.1.5:8096", "", "http://192.168.1.5:8096"], // home servers often have no certificate
  ["HTTPS://Media.example/", "", "HTTPS://Media.example"],
  ["https://http://attic:8096", "", "http://attic:8096"],
  ["http:/attic:8096", "", "http://attic:8096"],
  ["https:// media.example .", "", "https://media.example"],
  ["“media.example”", "", "https://media.example"],
  ["<https://media.example/jellyfin>,", "", "https://media.example/jellyfin"],
  ["192.168.1.5\uff1a8096", "", "https://192.168.1.5:8096"], // a colon as Chinese keyboards have it
  ["[fd12::1]:8096", "", "https://[fd12::1]:8096"],
  ["media.example/web/login.html", "", "https://media.example"],
  ["http://attic:8096/web/#/home", "", "http://attic:8096"], // copied from a browser
  ["https://media.example/jellyfin/web/index.html#!/home.html?a=/b", "", "https://media.example/jellyfin"],
  ["media.example/webapps/", "", "https://media.example/webapps"],
  [" / ", "default.example", "https://default.example"],
  ["", "", ""],
])("%j with the default %j leads to %j", (address, fallback, url) => {
  expect(serverAddressToUrl(address, fallback)).toBe(url);
});

test("the server field starts with the last address, else with the default", () => {
  expect(initialServerField(" media.example ", "default.example")).toBe("media.example");
  expect(initialServerField(null, " default.example ")).toBe("default.example");
});

test("a page can name a server and hold the app to some hosts", () => {
  const complain = vi.spyOn(console, "error").mockImplementation(() => {});
  const config = parseRuntimeConfig({
    server: " media.example ",
    allowedHosts: ["https://Media.example:8096/jellyfin", 7, "", "http://", "192.168.1.5"],
  });
  expect(config).toMatchObject({ server: "media.example", allowedHosts: ["media.example", "192.168.1.5"] });
  expect(complain.mock.calls.map(([, entry]) => entry)).toEqual([7, "http://"]);
  expect(pickDefaultServer(config, "built-in.example")).toBe("media.example");
  expect(parseRuntimeConfig({ allowedHosts: "media.example, attic" }).allowedHosts).toEqual(["media.example", "attic"]);
  expect(parseRuntimeConfig(undefined)).toMatchObject({ server: "", allowedHosts: [] });
  // A bare string has none of the expected members, so every setting comes out empty and the
  // built-in server is used, trimmed.
  expect(pickDefaultServer(parseRuntimeConfig("nonsense"), " built-in.example ")).toBe("built-in.example");
});

test("settings that the host declared with const count, and a path means that host", async () => {
  // A top-level `const` in a script is visible by its bare name but is no property of
  // `globalThis`, so a lookup there would miss it.
  new Script('const VELMORIA_CONFIG = { server: "/jellyfin" };').runInThisContext();
  // The settings are computed once on import; without the reset, the import below would return the
  // module loaded before the constant existed.
  vi.resetModules();
  const { DEFAULT_SERVER } = await import("./runtimeConfig");
  expect(DEFAULT_SERVER).toBe(`${location.origin}/jellyfin`);
});

// Only the exact hostname counts: what stands before an "@" is user info, and a subdomain is
// another host. Text that can't be parsed gives an empty name, which the list doesn't hold.
test.each([
  ["http://media.example:8096", true],
  ["MEDIA.example/jellyfin", true],
  ["https://media.example.evil.example", false],
  ["https://media.example@evil.example", false],
  ["https://sub.media.example", false],
  ["not a host", false],
  ["", false],
])("of one allowed host, %j is it: %s", (address, allowed) => {
  expect(serverAllowed(address, ["media.example"])).toBe(allowed);
  // An empty list means no limit, so even an unreadable address passes.
  expect(serverAllowed(address, [])).toBe(true);
});

test.each([
  ["attic:8096/", "https://attic:8096 http://attic:8096"],
  ["Attic.local/jellyfin", "https://Attic.local/jellyfin http://Attic.local/jellyfin http://Attic.local:8096/jellyfin"],
  ["192.168.1.5:8096/web/", "https://192.168.1.5:8096 http://192.168.1.5:8096"],
  ["172.31.0.2", "https://172.31.0.2 http://172.31.0.2 http://172.31.0.2:8096"],
  ["http://172.31.0.2", "http://172.31.0.2 https://172.31.0.2 http://172.31.0.2:8096"],
  ["[fd12::1]", "https://[fd12::1] http://[fd12::1] http://[fd12::1]:8096"],
  ["172.32.0.2", "https://172.32.0.2"],
  ["10.example", "https://10.example"],
  ["http://media.example", "http://media.example https://media.example"],
  ["[2001:db8::1]", "https://[2001:db8::1]"],
  ["https://attic", "https://attic"],
])("%j may mean %s", (address, urls) => {
  expect(urlsMeant(address).join(" ")).toBe(urls);
});
