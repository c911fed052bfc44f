/*
 * Checks how the admin operations answer with and without the server's plugin, and which requests
 * they send for it. Each test gives a function that answers requests, then looks at the result and
 * at the recorded requests. The recurring question is which failures become an ordinary answer and
 * which reach the caller as a rejection.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { testClient } from "../../jellyfin/testing/testClient";
import { createTestContext } from "../../source/testing/createTestContext";
import { createAdminApi } from "./createAdminApi";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * The id becomes part of the address, so a test can tell which item a picture was asked for.
 */
const pictures = {
  primary: ({ Id }: { Id: string }) => `picture-${Id}`,
  backdrop: () => "",
  thumb: () => "",
  logo: () => "",
};

/**
 * The gate is on unless a test passes false, which stands for a server without the plugin.
 */
const start = (answer: Parameters<typeof testClient>[0], pluginAdmin = true) => {
  const server = testClient(answer);
  const { context } = createTestContext({
    client: server.client,
    gates: { pluginAdmin },
    session: { serverUrl: "https://media.test", isAdmin: true },
  });
  return { ...server, api: createAdminApi(context, () => pictures) };
};

const film = { id: "s", user: "Ben", playing: { itemId: "f" } };
const missing = () => new Response("", { status: 404 });

test("a plugin's status is its own, whatever it calls itself, with pictures of what plays", async () => {
  // The reply calls its scope "other", yet the result must say "velmoria". The film's item id "f"
  // yields "picture-f".
  const { api } = start(() => ({ scope: "other", jellyfin: { ok: true }, sessions: [film] }));
  expect(await api.getAdminStatus()).toMatchObject({
    scope: "velmoria",
    sessions: [{ user: "Ben", playing: { picture: "picture-f" } }],
  });
});

test("without the plugin the server's own word counts, and all its sessions", async () => {
  // Both requests meet one function: the sessions are told by their path, and whatever else is
  // asked gets the server's public description.
  const { api, sent } = start(
    ({ line }) =>
      line.includes("/Sessions")
        ? [{ Id: "s", UserName: "Ben", NowPlayingItem: { Id: "f", Name: "Film" } }]
        : { Version: "12.0.0", ServerName: "Home" },
    false,
  );
  expect(await api.getAdminStatus()).toMatchObject({
    scope: "jellyfin",
    jellyfin: { ok: true, version: "12.0.0", name: "Home" },
    sessions: [{ user: "Ben", playing: { title: "Film" } }],
  });
  // The public description is asked for without credentials, and the sessions without the filter
  // that would narrow them to those the user may control.
  expect(sent.find(({ line }) => line.includes("Public"))?.headers.has("Authorization")).toBe(false);
  expect(sent.some(({ line }) => line.includes("ControllableByUserId"))).toBe(false);
});

test("a server that accepts and never answers is told of after 20 seconds", async () => {
  const { api } = start(() => new Promise(() => {}), false);
  const status = api.getAdminStatus();
  // The reply never settles, so only the time limit can end the wait. The result is then an answer
  // with `ok: false`, not a rejection.
  await vi.advanceTimersByTimeAsync(20_000);
  expect(await status).toEqual({
    scope: "jellyfin",
    jellyfin: { ok: false, error: "The server took too long to answer." },
    sessions: [],
  });
});

test("an older plugin lacks some routes; other failures pass", async () => {
  // Everything but the status route replies 404, so the sessions can only come from the status.
  // For the metrics there is no such substitute, and the 404 becomes a reason naming the version.
  const { api } = start(({ line }) => (line.endsWith("/status") ? { jellyfin: {}, sessions: [film] } : missing()));
  expect(await api.getAdminSessions()).toMatchObject([{ user: "Ben" }]);
  expect(await api.getAdminMetrics(30)).toMatchObject({ available: false, reason: expect.stringContaining("1.4") });

  // The body mentions 404 while the status is 500. It must still reject, so the status decides and
  // not the text.
  const broken = start(() => new Response("failed: 404", { status: 500 })).api;
  await expect(broken.getAdminSessions()).rejects.toMatchObject({ status: 500 });
  await expect(broken.getAdminMetrics(30)).rejects.toMatchObject({ status: 500 });
});

test("what needs the plugin isn't asked of a server without it", async () => {
  const { api, lines } = start(missing, false);
  expect(await api.getAdminMetrics(30)).toMatchObject({ available: false });
  expect(await api.getPluginSettings()).toEqual([]);
  expect(await api.savePluginSettings("companion", {})).toMatchObject({ errors: { plugin: expect.any(String) } });
  // Nothing was sent at all. The answers above came from the gate alone, as `missing` would have
  // replied 404 to any request.
  expect(lines()).toEqual([]);
});

test("a refused setting is an answer", async () => {
  const errors = { port: "Too high" };
  // A 400 that carries errors by field resolves with them, so a form can show them.
  const { api, sent } = start(() => new Response(JSON.stringify({ errors }), { status: 400 }));
  expect(await api.savePluginSettings("companion", { port: 99_999 })).toEqual({ errors });
  expect(sent[0]).toMatchObject({ line: "POST /Velmoria/admin/settings", body: { plugin: "companion" } });
  // The same status without any errors in its body rejects instead, since there is nothing to show
  // beside a field.
  const refused = start(() => new Response("{}", { status: 400 })).api;
  await expect(refused.savePluginSettings("companion", {})).rejects.toMatchObject({ status: 400 });
});

test("a message goes out in the server's name, which every app accepts", async () => {
  const { api, sent } = start(() => undefined);
  // The slash in the id must arrive as %2F; left as it is, it would split the path into another
  // route.
  await api.messageAdminSession("a/b", "Dinner");
  expect(sent[0]).toMatchObject({
    line: "POST /Sessions/a%2Fb/Message",
    body: { Header: "Message from your server admin", Text: "Dinner", TimeoutMs: 10_000 },
  });
});
