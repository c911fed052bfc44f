/*
 * Checks signing in, the token check, Quick Connect and the addresses of preference documents, on
 * a client whose replies each test makes up. Time is faked, so a test with pauses or time-outs
 * starts its call, moves the clock and only then awaits the outcome.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ExpiredQuickConnectError } from "../errors";
import { testClient } from "../testing/testClient";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const refusal = (status: number) => new Response("", { status });

// The last number is the least time that passes: pauses of 250 and 500 ms make 750, and a time-out
// of 20,000 ms with one pause makes 20,250.
test.each([
  ["a server that fails twice", [refusal(500), refusal(500), { AccessToken: "t" }], 3, 750],
  ["a lost connection", [new TypeError("Failed to fetch"), { AccessToken: "t" }], 2, 250],
  ["a silent server", [new Promise(() => {}), { AccessToken: "t" }], 2, 20_250],
])("sign-in outlasts %s", async (_, replies, attempts, waited) => {
  const left = [...replies];
  const { client, sent } = testClient(() => {
    const reply = left.shift();
    // Thrown, an error acts as a failed `fetch`; a promise that never settles leaves the end to
    // the time-out.
    if (reply instanceof Error) throw reply;
    return reply;
  });
  const startedAt = Date.now();
  const result = client.authenticate("kim", "pässword");
  await vi.runAllTimersAsync();
  await expect(result).resolves.toEqual({ AccessToken: "t" });
  expect(Date.now() - startedAt).toBeGreaterThanOrEqual(waited);
  expect(sent).toHaveLength(attempts);
  expect(sent[0]).toMatchObject({
    line: "POST /Users/AuthenticateByName",
    body: { Username: "kim", Pw: "pässword" },
  });
});

// Two pauses allow three tries, and only for a 500.
test.each([
  [401, 1], // a wrong password: trying on could lock the account
  [502, 1],
  [500, 3],
])("sign-in gives up on %i after %i attempts", async (status, attempts) => {
  const { client, sent } = testClient(() => refusal(status));
  // The expectation is attached before the timers run, or the rejection would come with nobody
  // handling it.
  const failure = expect(client.authenticate("kim", "x")).rejects.toThrow(`Jellyfin request failed: ${status} `);
  await vi.runAllTimersAsync();
  await failure;
  expect(sent).toHaveLength(attempts);
});

test.each([
  [200, "valid"],
  [401, "rejected"],
  [403, "unknown"],
  [0, "unknown"], // no reply within the time-out
])("a token answered with %i is %s", async (status, verdict) => {
  // A `Response` can't be made with status 0, so 0 stands for a reply that never comes.
  const { client } = testClient(() => (status ? refusal(status) : new Promise(() => {})));
  const check = client.checkToken();
  // Exactly the check's time-out, which ends the silent request.
  await vi.advanceTimersByTimeAsync(15_000);
  await expect(check).resolves.toBe(verdict);
});

test("without a token there is nothing to check", async () => {
  const { client, sent } = testClient();
  client.setAccessToken(null);
  await expect(client.checkToken()).resolves.toBe("unknown");
  expect(sent).toEqual([]);
});

test("a Quick Connect code that the server forgot has expired; other failures pass", async () => {
  // The secret is part of the address, so the line tells the two codes apart. Neither call is
  // tried again, so no timers need to run.
  const { client } = testClient(({ line }) => refusal(line.includes("old") ? 404 : 500));
  await expect(client.quickConnectState("old")).rejects.toThrow(ExpiredQuickConnectError);
  await expect(client.quickConnectState("new")).rejects.toThrow("Jellyfin request failed: 500");
});

test("preference documents are read and replaced under one address", async () => {
  const { client, sent, lines } = testClient(({ line }) => (line.startsWith("GET") ? { CustomPrefs: {} } : undefined));
  const document = { id: "velmoria/next", userId: "u", client: "velmoria-web" };
  await client.getDisplayPreferences(document);
  await client.updateDisplayPreferences({ ...document, preferences: { CustomPrefs: { a: "b" } } });
  // The slash in the id is encoded, which keeps the id a single part of the path.
  const address = "/DisplayPreferences/velmoria%2Fnext?userId=u&client=velmoria-web";
  expect(lines()).toEqual([`GET ${address}`, `POST ${address}`]);
  expect(sent[1]?.body).toEqual({ CustomPrefs: { a: "b" } });
});
