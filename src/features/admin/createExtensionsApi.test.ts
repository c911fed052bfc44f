/*
 * Checks the extensions api against a test client whose answers are given by each test. The
 * requests recorded by that client are compared as well as the results, since some cases must send
 * nothing at all. Timeouts are tested with fake timers, which the hook after each test puts back.
 */
import { afterEach, expect, test, vi } from "vitest";
import { gatesFor } from "../../jellyfin/capabilities/featureGates";
import { testClient } from "../../jellyfin/testing/testClient";
import { createExtensionsApi } from "./createExtensionsApi";

// Fake timers left on would stop the tests that follow, whose waits depend on real ones.
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/**
 * Builds the api over a fresh client. The gates start from those of an unknown server, with
 * pluginAdmin alone set by the argument. The client's own helpers are returned too, so a test can
 * look at what was sent.
 */
const start = (answer: Parameters<typeof testClient>[0], pluginAdmin = true) => {
  const server = testClient(answer);
  const api = createExtensionsApi({ client: () => server.client, gates: () => ({ ...gatesFor(null), pluginAdmin }) });
  return { ...server, api };
};

const tab = { id: "a", title: "A", source: "/Velmoria/A", view: "list", filters: [] };

test("tabs are asked for where the server has an admin panel, and a failure isn't taken for none", async () => {
  const { api, lines } = start(() => ({ contract: 1, adminTabs: [tab] }));
  expect(await api.getExtensions()).toEqual([tab]);
  expect(lines()).toEqual(["GET /Velmoria/Extensions"]);

  // The same answer lies ready, but with the gate closed it is never fetched: the empty list comes
  // with no request recorded.
  const without = start(() => ({ contract: 1, adminTabs: [tab] }), false);
  expect(await without.api.getExtensions()).toEqual([]);
  expect(without.lines()).toEqual([]);

  expect(await start(() => new Response("", { status: 404 })).api.getExtensions()).toEqual([]); // an older plugin
  await expect(start(() => new Response("Oops", { status: 500 })).api.getExtensions()).rejects.toThrow("500");
});

test("a tab's pictures come from its server, and its failures in words", async () => {
  // The image is a path without a server, as a plugin sends it. The view must put the server's
  // address before it.
  const { api, lines } = start(() => ({ rows: [{ id: 1, title: "One", image: "/Velmoria/Image/1" }] }));
  const { rows } = await api.getExtensionView("/Velmoria/A", "waiting");
  expect(rows[0]?.image).toBe("https://media.test/Velmoria/Image/1");
  expect(lines()).toEqual(["GET /Velmoria/A?filter=waiting"]);
  // The path is refused before anything is sent, so the count of requests stays at the one made
  // above.
  await expect(api.getExtensionView("/Users")).rejects.toThrow("This tab isn't a plugin page on this server.");
  expect(lines()).toHaveLength(1);

  // Returns the promise unawaited, so that each expectation below can wait for its rejection. The
  // second case answers 200 with a list: a good status isn't enough when the body is no object.
  const failing = (answer: Parameters<typeof start>[0]) => start(answer).api.getExtensionView("/Velmoria/A");
  await expect(failing(() => new Response("{}", { status: 404 }))).rejects.toThrow("isn't on the server any more");
  await expect(failing(() => [])).rejects.toThrow("This tab couldn't be loaded (200).");
  await expect(failing(() => Promise.reject(new TypeError()))).rejects.toThrow("Couldn't reach the server.");
});

test("an action has five minutes, a file half of one", async () => {
  vi.useFakeTimers();
  // The answer never comes, so what ends each call is its own timeout.
  const { api, sent } = start(() => new Promise(() => {}));
  const action = api.runExtensionAction({ endpoint: "/Velmoria/Scan", body: {} });
  const ticket = api.fileTicket("/Velmoria/File", { id: 3 });
  // Both calls started together. At 30 s the ticket has run out while the action still waits.
  await vi.advanceTimersByTimeAsync(30_000);
  expect(await ticket).toEqual({ ok: false, message: "Couldn't reach the server." });
  expect(sent.map(({ line, body }) => [line, body])).toEqual([
    ["POST /Velmoria/Scan", {}],
    ["POST /Velmoria/File", { id: 3 }],
  ]);
  // A flag shows whether the action has settled without awaiting it, which would hang here until
  // the timers move.
  let answered = false;
  void action.then(() => {
    answered = true;
  });
  // 30 000 + 269 000 = 299 000 ms, a second short of the limit. The last 1000 ms reach 300 000,
  // and only then may the answer be there.
  await vi.advanceTimersByTimeAsync(269_000);
  expect(answered).toBe(false);
  await vi.advanceTimersByTimeAsync(1000);
  expect((await action).message).toContain("No answer after 5 minutes");
});

test("a ticket names the file on the server that was asked", async () => {
  const { api } = start(() => ({ file: { url: "/Velmoria/File/9", name: "save.zip" } }));
  expect(await api.fileTicket("/Velmoria/File", {})).toMatchObject({
    ok: true,
    url: "https://media.test/Velmoria/File/9",
    name: "save.zip",
  });
});
