/*
 * Feeds `readServer` made-up answers through a stubbed `fetch` and checks which count as a media
 * server and which message the others get.
 */
import { expect, test, vi } from "vitest";
import { readServer } from "./readServer";

/**
 * These are beginnings: `toThrow` with a string looks for it anywhere in the message, and the real
 * one goes on.
 */
const unreachable = "Couldn't reach a Jellyfin server at that address.";
const notJellyfin = "That address isn't a Jellyfin server.";

test.each([
  [
    { Id: "1", ServerName: " Attic ", Version: "12.0" },
    { name: "Attic", version: "12.0" },
  ],
  [
    { Id: "1", ProductName: "JELLYFIN Server" },
    { name: "media.example:8096", version: "" },
  ],
  // Just starting.
  [{ id: "1", serverName: "Attic", productName: "Jellyfin Server", startupWizardCompleted: false }, { name: "Attic" }],
])("%j is a media server", async (info, server) => {
  vi.stubGlobal("fetch", async () => new Response(JSON.stringify(info)));
  expect(await readServer("https://media.example:8096")).toMatchObject(server);
});

// The two 503s differ in their headers. A `Response` made from a string gets a Content-Type by
// itself and counts as starting; one with a null body has none and counts as shut.
test.each([
  [new Response(JSON.stringify({ Id: "1", ProductName: "Emby Server" })), notJellyfin],
  [new Response(JSON.stringify({ ServerName: "Attic" })), notJellyfin],
  [new Response("null"), notJellyfin],
  [new Response(JSON.stringify({ Id: "1", StartupWizardCompleted: false })), "This server isn't set up yet."],
  [new Response("<html>"), unreachable],
  [new Response("{}", { status: 404 }), unreachable],
  [new Response("<p>Starting</p>", { status: 503 }), "The server isn't ready yet."],
  [new Response(null, { status: 503 }), "This server lets nobody in from where you are."],
])("anything else is turned down", async (response, message) => {
  vi.stubGlobal("fetch", async () => response);
  await expect(readServer("https://media.example")).rejects.toThrow(message);
});

test("an address that can't be one, or that never answers, can't be reached", async () => {
  vi.useFakeTimers();
  vi.stubGlobal("fetch", (_url: string, { signal }: RequestInit) => {
    return new Promise((_, reject) => signal?.addEventListener("abort", () => reject(signal.reason)));
  });
  // The expectation is attached before the clock moves on, or the rejection at 8000 ms would have
  // nobody to handle it.
  const check = expect(readServer("https://media.example")).rejects.toThrow(unreachable);
  await vi.advanceTimersByTimeAsync(8000);
  await check;
  vi.useRealTimers();
  vi.unstubAllGlobals();
  // The real `fetch` is back here, and it rejects this address while parsing it, without a
  // request.
  await expect(readServer("https://not a host")).rejects.toThrow(unreachable);
});
