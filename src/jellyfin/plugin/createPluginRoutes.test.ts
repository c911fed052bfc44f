/*
 * Drives the plugin's routes through a test client that records what is sent and answers from a
 * given function. The first test compares methods, paths and bodies in the order of the calls. The
 * second goes past `request`, so a 401 comes back as a reply instead of an error.
 */
import { expect, test, vi } from "vitest";
import { testClient } from "../testing/testClient";

test("the plugin's routes", async () => {
  const { client, sent, lines } = testClient(() => [{ Id: "a" }, { Id: "b" }]);
  await client.getPluginDiscoveryRows({ homeRows: [] });
  await client.getPluginCalendar("2026-03-01");
  await client.getPluginLibrary({ type: "Movie", sort: "name", start: 0, limit: 60, genres: [] });
  await client.getPluginLibrary({
    type: "Movie",
    sort: "name",
    start: 0,
    limit: 60,
    genres: ["A", "B"],
    anime: "only",
  });
  // The limit of 0 is raised to 1 in the path, and "a" drops out of the answer because it is the
  // title asked about.
  expect(await client.getPluginSimilar("a", 0)).toEqual([{ Id: "b" }]);
  await client.pluginCall("/Setup");
  // An empty object still counts as a body, so this is a POST; only undefined makes a GET.
  await client.pluginCall("/Setup", {});
  expect(lines()).toEqual([
    "POST /Velmoria/DiscoveryRows",
    "GET /Velmoria/Calendar?from=2026-03-01",
    "GET /Velmoria/Library?type=Movie&sort=name&start=0&limit=60",
    "GET /Velmoria/Library?type=Movie&sort=name&start=0&limit=60&genres=A%7CB&anime=only",
    "GET /Velmoria/Similar/a?limit=1",
    "GET /Velmoria/Setup",
    "POST /Velmoria/Setup",
  ]);
  expect(sent[0]?.body).toEqual({ serverUrl: "https://media.test", homeRows: [] });
  expect(sent.at(-1)?.body).toEqual({});
});

test("a bare fetch answers any status, keeps the caller's signal, and can end the session", async () => {
  const onUnauthorized = vi.fn();
  const { client, sent } = testClient(() => new Response(null, { status: 401 }), { onUnauthorized });
  const { signal } = new AbortController();
  const response = await client.pluginFetch("/Games", { method: "PUT", signal });
  expect([response.status, await response.text()]).toEqual([401, ""]);
  expect(sent[0]).toMatchObject({ line: "PUT /Velmoria/Games", signal });
  expect(sent[0]?.headers.get("Authorization")).toContain('Token="secret-token"');
  expect(onUnauthorized).toHaveBeenCalledWith({ path: "/Velmoria/Games", status: 401, token: "secret-token" });
});
