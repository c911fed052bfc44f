// @vitest-environment node
import { expect, test, vi } from "vitest";
import type { MediaTicket } from "../../jellyfin/media/MediaTarget";
import { fetchSubtitleTracks } from "./fetchSubtitleTracks";

/**
 * Runs one fetch with a fixed ticket and reply. The stub replaces the global fetch, so each call
 * sets its own reply.
 */
const fetchFrom = (ticket: MediaTicket, reply: Response) => {
  vi.stubGlobal("fetch", async (url: string, init?: RequestInit) => {
    // A mismatch throws inside the stubbed fetch and so rejects the call under test: the list must
    // be asked for at the ticket's address, without headers.
    expect([url, init?.headers]).toEqual([ticket.url, undefined]);
    return reply;
  });
  const client = { createMediaTicket: async () => ticket };
  return fetchSubtitleTracks(client, { itemId: "film", mediaSourceId: "cut" });
};

const ticket = { url: "/tracks", streamUrl: "/cues", prefetchUrl: "/prefetch" };

test("a list may leave out what the server doesn't know yet", async () => {
  const none = { tracks: [], durationSec: 0, complete: false };
  expect(await fetchFrom(ticket, Response.json({}))).toMatchObject(none);
  // The duration comes as text and has to leave as a number, while the completeness is lifted out
  // of the nested coverage.
  const known = { tracks: [{ id: "e2" }], durationSec: "380", coverage: { complete: true } };
  expect(await fetchFrom(ticket, Response.json(known))).toEqual({
    tracks: [{ id: "e2" }],
    durationSec: 380,
    complete: true,
    ticket: { tracksUrl: "/tracks", streamUrl: "/cues", prefetchUrl: "/prefetch" },
  });
});

// The first ticket lacks prefetchUrl, so that case fails before its reply is ever requested. The
// second has every address and fails on the status.
test.each<[string, MediaTicket, Response]>([
  ["The server does not support subtitle streaming.", { url: "/tracks", streamUrl: "/cues" }, Response.json({})],
  ["Subtitle tracks unavailable (503).", ticket, new Response("", { status: 503 })],
])("it fails with: %s", async (message, given, reply) => {
  await expect(fetchFrom(given, reply)).rejects.toThrow(message);
});
