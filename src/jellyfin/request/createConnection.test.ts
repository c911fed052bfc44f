/*
 * Checks what a connection sends and how it reads the replies, through a client whose server is a
 * function in the test. Much of it is about telling a token that the server refused, which is
 * reported through `onUnauthorized`, from a 401 that says nothing about the session. The rest
 * covers headers, addresses, time-outs, errors and what the observability hook hears. The clock is
 * faked for all tests, so time-outs pass only when a test moves it.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { failureReason } from "../../lib/failureReason";
import { isUnanswered } from "../../lib/isUnanswered";
import { JellyfinRequestError } from "../errors";
import { type SentRequest, testClient } from "../testing/testClient";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const refusal = (status: number, body = "") => new Response(body, { status });

test("every request names the app and its device, and the user once there is a token", async () => {
  const { client, sent } = testClient();
  // `send` copies the caller's headers first and sets Authorization after, so "Basic x" is lost
  // while "X-Other" stays.
  await client.request("/Users/Me", { headers: { Authorization: "Basic x", "X-Other": "kept" } });
  client.setAccessToken(null);
  await client.request("/Users/Me");
  const identity = 'MediaBrowser Client="Velmoria", Device="Firefox", DeviceId="device-1", Version="1.2.3"';
  expect(sent.map((request) => request.headers.get("Authorization"))).toEqual([
    `${identity}, Token="secret-token"`,
    identity,
  ]);
  expect(sent[0]?.headers.get("X-Other")).toBe("kept");
});

test("slashes at the end of the server's address don't double", async () => {
  // Only the slashes at the end go; the "/jellyfin" before them belongs to the address and must
  // stay.
  const { client, sent } = testClient(undefined, { serverUrl: "https://media.test/jellyfin//" });
  await client.request("/Users");
  expect(sent[0]?.url).toBe("https://media.test/jellyfin/Users");
});

test("a refused request tells the status, the path and the reply", async () => {
  // The reply's text names another status, 500, which must not be mistaken for the 404 of the
  // request.
  const { client } = testClient(() => refusal(404, "request failed: 500"));
  const failure = await client.request("/Items/1").catch((error) => error);
  expect(failure).toBeInstanceOf(JellyfinRequestError);
  expect(failure).toMatchObject({
    message: "Jellyfin request failed: 404 /Items/1 request failed: 500",
    status: 404,
    path: "/Items/1",
    body: "request failed: 500",
  });
});

test("replies without content, of text and of broken JSON", async () => {
  const { client } = testClient(({ line }) => (line.endsWith("/none") ? undefined : new Response("")));
  await expect(client.request("/none")).resolves.toBeUndefined();
  await expect(client.request("/empty", {}, 1000, "text")).resolves.toBe("");
  // An empty reply is fine as text, but it isn't JSON. The parser's error reaches the caller
  // unchanged, since no time-out was involved.
  await expect(client.request("/empty")).rejects.toThrow(SyntaxError);
});

test("a silent server times out, also halfway through its reply", async () => {
  const observabilityHook = vi.fn();
  // The headers arrive at once and the body never ends. Only the request's signal breaks it off,
  // as a real fetch would do with a reply that is still being read.
  const halfway = ({ signal }: SentRequest) =>
    new Response(
      new ReadableStream({
        start: (stream) => signal?.addEventListener("abort", () => stream.error(new Error("cut off"))),
      }),
    );
  const { client } = testClient(
    (request) => (request.line.endsWith("/halfway") ? halfway(request) : new Promise(() => {})),
    {
      observabilityHook,
    },
  );

  // The expectation is attached before the clock moves, so the rejection finds a handler when it
  // comes. Awaiting it here would wait forever, as the time-out can't pass until the next line.
  const silent = expect(client.request("/silent")).rejects.toThrow(
    "Jellyfin request timed out after 120000ms: /silent",
  );
  await vi.advanceTimersByTimeAsync(120_000);
  await silent;
  const cutOff = expect(client.request("/halfway", {}, 500)).rejects.toThrow("timed out after 500ms: /halfway");
  await vi.advanceTimersByTimeAsync(500);
  await cutOff;

  // The halfway request is observed twice: with 200 when its headers came, then with 0 when the
  // time ran out over its body.
  expect(observabilityHook.mock.calls.map(([{ path, status, ok }]) => [path, status, ok])).toEqual([
    ["/silent", 0, false],
    ["/halfway", 200, true],
    ["/halfway", 0, false],
  ]);
});

test("a 401 tells of the token that was refused, even when another one is in use by then", async () => {
  const onUnauthorized = vi.fn();
  const { client } = testClient(() => refusal(401), { onUnauthorized });
  const request = client.request("/Users/Me");
  // `request` took its token before its first wait, so this change comes too late for it. The
  // notice must name "secret-token", or the newer session would be blamed.
  client.setAccessToken("newer");
  await expect(request).rejects.toThrow("Jellyfin request failed: 401 ");
  expect(onUnauthorized.mock.calls).toEqual([[{ path: "/Users/Me", status: 401, token: "secret-token" }]]);
});

test("a 401 to a sign-in, or without a token, ends no session", async () => {
  const onUnauthorized = vi.fn();
  const { client } = testClient(() => refusal(401), { onUnauthorized });
  await client.authenticate("kim", "wrong").catch(() => {});
  await client.quickConnectAuthenticate("s").catch(() => {});
  await client.quickConnectState("s").catch(() => {});
  await client.checkToken();
  // Without a token `noteReply` returns at once, as there is no session to end.
  client.setAccessToken(null);
  await client.request("/Users/Me").catch(() => {});
  expect(onUnauthorized).not.toHaveBeenCalled();
});

const PAGE = { "Content-Type": "text/html; charset=utf-8" };

// Each row gives a name, the status, the headers and the address that the reply claims to come
// from. An empty address is what a constructed Response has anyway.
test.each<[string, number, Record<string, string>, string]>([
  ["the page of a hotel's network", 200, PAGE, ""],
  ["a proxy that wants a password of its own", 401, PAGE, ""],
  ["one that says so without a page", 401, { "WWW-Authenticate": "Basic" }, ""],
  ["an address to which the token didn't come along", 401, {}, "https://elsewhere.test/Users/Me"],
])("%s is no answer, and ends no session", async (_what, status, headers, url) => {
  const onUnauthorized = vi.fn();
  // `url` is read-only on a Response and can't be given to its constructor, so it is defined on
  // the object.
  const reply = Object.defineProperty(new Response("", { status, headers }), "url", { value: url });
  const { client } = testClient(() => reply, { onUnauthorized });
  // Read as text, the empty page with status 200 would otherwise pass as a good reply; as JSON it
  // would fail for the wrong reason.
  const failure = await client.request("/Users/Me", {}, 1000, "text").catch((error) => error);
  expect(isUnanswered(failure)).toBe(true);
  expect(failureReason(failure)).toBe("the answer didn't come from the media server");
  // Such a reply neither confirms the token nor refuses it.
  expect(await client.checkToken()).toBe("unknown");
  expect(onUnauthorized).not.toHaveBeenCalled();
});

test("reads that are about whoever asks have an address of their own for each device", async () => {
  const { client, sent } = testClient();
  await client.getCurrentUser();
  await client.pluginCall("/Requests?limit=1");
  await client.pluginCall("/Requests", {});
  // The id is joined with "?" or, after a query, with "&". The POST goes without, because `send`
  // adds it only when no method is given.
  expect(sent.map(({ url }) => url.replace("https://media.test", ""))).toEqual([
    "/Users/Me?deviceId=device-1",
    "/Velmoria/Requests?limit=1&deviceId=device-1",
    "/Velmoria/Requests",
  ]);
});

test("a gateway whose own session ran out ends none of the server's", async () => {
  const onUnauthorized = vi.fn();
  // `Response.json` sets a Content-Type, and by that `refusesToken` knows that the 401 isn't the
  // server's own.
  const { client } = testClient(() => Response.json({ error: "expired" }, { status: 401 }), { onUnauthorized });
  await expect(client.request("/Users/Me")).rejects.toThrow("401");
  expect(await client.checkToken()).toBe("unknown");
  expect(onUnauthorized).not.toHaveBeenCalled();
});

test("the secret of a Quick Connect code stays out of messages and observations", async () => {
  const observabilityHook = vi.fn();
  const { client } = testClient(() => refusal(500), { observabilityHook });
  const failure = await client.quickConnectState("c0ffee").catch((error) => error);
  // `request` masks the path before it goes into an error or an observation, while the address it
  // sends keeps the secret.
  expect(failure.message).toContain("/QuickConnect/Connect?Secret=…");
  expect(JSON.stringify([failure, observabilityHook.mock.calls])).not.toContain("c0ffee");
});
