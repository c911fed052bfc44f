/*
 * Checks how subtitles are read, with `fetch` replaced by prepared replies: how a film is cut into
 * windows, when reading stops, which errors come out and how the server's own formats are cleaned.
 * One helper plays the replies in order and notes the range of each request, and another runs the
 * stream reader with defaults that a test can change.
 */
import { expect, test, vi } from "vitest";
import type { JellyfinClient } from "../../../jellyfin/createJellyfinClient";
import { openSubtitles } from "./openSubtitles";
import type { TrackRead } from "./readStreamedTrack";
import { readStreamedTrack } from "./readStreamedTrack";

/**
 * Lasts two seconds, so `cue(899)` reaches over the window border at 900.
 */
const cue = (s: number) => ({ type: "cue", s, e: s + 2, t: `line ${s}` });
const end = (changes = {}) => ({ type: "end", ...changes });

/** A server that answers these replies, one after another. */
const streaming = (...replies: (object[] | number)[]) => {
  const asked: string[] = [];
  vi.stubGlobal("fetch", async (url: string) => {
    const { searchParams } = new URL(url);
    asked.push(`${searchParams.get("from")}-${searchParams.get("to")}`);
    // The last reply is repeated once the list is used up, so a single partial reply can play a
    // server that never gets further.
    const reply = replies[Math.min(asked.length, replies.length) - 1]!;
    if (typeof reply === "number") return new Response("", { status: reply });
    return new Response(reply.map((event) => JSON.stringify(event)).join("\n")); // the last line has no end
  });
  return asked;
};

const reading = (changes: Partial<TrackRead> = {}): TrackRead => ({
  runtimeSec: 0,
  signal: new AbortController().signal,
  onProgress: () => {},
  ...changes,
});

const read = (source: "embedded" | "external", runtimeSec: number, changes: Partial<TrackRead> = {}) =>
  readStreamedTrack(
    "https://media.example/cues?format=ndjson",
    { trackId: "e/1", source },
    reading({ runtimeSec, ...changes }),
  );

test("a track inside the film is read by windows, and a line on their border once", async () => {
  // The partial reply makes the reader ask for 900-1800 again. `cue(899)` comes twice with the
  // same start, end and text, which gives the same key, so it is kept once.
  const asked = streaming([cue(10), cue(899), end()], [end({ partial: true })], [cue(899), cue(950), end()], [end()]);
  const progress: number[] = [];
  const events = await read("embedded", 2000, { onProgress: (part) => progress.push(part) });
  expect(events.map(({ s }) => s)).toEqual([10, 899, 950]);
  expect(asked).toEqual(["0-900", "900-1800", "900-1800", "1800-2000"]);
  // 900 / 2000 is 0.45 and 1800 / 2000 is 0.9. The last window returns before it would report.
  expect(progress).toEqual([0.45, 0.9]);
});

test("what is known to be whole isn't asked for again", async () => {
  expect(streaming([cue(1), end({ complete: true })])).toHaveLength(0);
  // By windows of 900 seconds, 5000 would take six requests; "complete" ends it after the first.
  expect(await read("embedded", 5000)).toHaveLength(1);
  const asked = streaming([cue(1), end()]);
  await read("external", 0);
  // An external track is asked for in one piece, and a runtime of 0 is raised to 1 so that the
  // range isn't empty.
  expect(asked).toEqual(["0-1"]);
});

// A number is a bare status, a list is a streamed body. The partial row fails at the 21st partial
// reply in a row.
test.each<[string, object[] | number]>([
  ["This subtitle can only be burned in.", 422],
  ["Subtitle download failed (503).", 503],
  ["Subtitle extraction is taking too long.", [end({ partial: true })]],
  ["No such track", [{ type: "error", message: "No such track" }]],
])("a track fails with: %s", async (message, reply) => {
  streaming(reply);
  await expect(read("embedded", 2000)).rejects.toThrow(message);
});

// `{\an8}` is a code and goes, while `{out}` has no backslash and stays as text.
test.each([
  ["subrip", Response.json({ TrackEvents: [{ Text: "{\\an8}Look {out}!" }] }), "Look {out}!"],
  ["ass", new Response("[Events]\nDialogue: 0,0:00:00.00,0:00:02.00,Top,,0,0,0,,{\\an8}Look out!"), "Look out!"],
])("the server's own lines come without the codes of their format: %s", async (Codec, reply, t) => {
  const stream = { Type: "Subtitle", Codec, Index: 2, Language: "eng" };
  vi.stubGlobal("fetch", async () => reply);
  // Empty options mean no plugin, so the server's own reading is taken. As the media source is
  // passed in, the client needs nothing but the ticket call.
  const client = { options: {}, createMediaTicket: async () => ({ url: "" }) } as unknown as JellyfinClient;
  const media = { itemId: "film", mediaSourceId: "film" };
  const { tracks, readTrack } = await openSubtitles(client, media, "ana", { Id: "film", MediaStreams: [stream] });
  expect(await readTrack({ trackId: tracks[0]!.id, source: "embedded" }, reading())).toMatchObject([{ t }]);
});
