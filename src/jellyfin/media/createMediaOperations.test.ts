/*
 * Drives a client from `testClient` through its media operations and compares both what each call
 * returns and which requests went out. A reply function given to `testClient` plays the server,
 * and `sent` or `lines` list the requests in order. The ticket tests run the same calls with and
 * without plugin flags, and the rest cover playback information, reports and skip segments.
 */
import { expect, test, vi } from "vitest";
import { testClient } from "../testing/testClient";
import type { MediaTarget } from "./MediaTarget";

const stream: MediaTarget = { kind: "stream", itemId: "i", mediaSourceId: "m" };
const frames: MediaTarget = { kind: "frames", itemId: "i", mediaSourceId: "m" };

test("without the plugin, media and socket addresses are the server's own", async () => {
  // A fixed clock makes the expiry exact: 1000 plus twelve hours (43,200,000 ms) for media, 1000
  // plus five minutes (300,000 ms) for sockets.
  vi.spyOn(Date, "now").mockReturnValue(1000);
  const { client, lines } = testClient();
  expect(await client.createMediaTicket(stream)).toEqual({
    url: "https://media.test/Videos/i/stream?MediaSourceId=m&Static=true&ApiKey=secret-token",
    expiresAt: 43_201_000,
  });
  expect(await client.createSocketTicket()).toEqual({
    url: "wss://media.test/socket?ApiKey=secret-token&deviceId=device-1",
    expiresAt: 301_000,
  });
  // The token is read anew for each ticket, so clearing it drops ApiKey from the next address.
  client.setAccessToken(null);
  expect((await client.createSocketTicket()).url).toBe("wss://media.test/socket?deviceId=device-1");
  await expect(client.createMediaTicket(frames)).rejects.toThrow("needs the Velmoria Companion plugin.");
  // Sockets wait until the server is ready for more.
  expect(lines()).toEqual(["GET /GetUtcTime", "GET /GetUtcTime"]);
});

test("the plugin issues the tickets that it offers, and no others", async () => {
  const reply = {
    url: "/Velmoria/Media/1",
    streamUrl: "/s",
    prefetchUrl: "https://cdn.test/p",
    expiresAt: 5,
    extra: 1,
  };
  // Streams and sockets both depend on the `media` flag, while frames and subtitles each have
  // their own.
  const { client, sent } = testClient(() => reply, { plugin: { media: true, frames: false, subtitles: true } });
  // Only addresses that begin with a slash get the server's address in front; the CDN address and
  // unknown fields such as `extra` pass unchanged.
  const absolute = { ...reply, url: "https://media.test/Velmoria/Media/1", streamUrl: "https://media.test/s" };

  expect(await client.createMediaTicket(stream)).toEqual(absolute);
  expect(await client.createMediaTicket({ ...frames, kind: "subtitles" })).toEqual(absolute);
  expect((await client.createSocketTicket()).url).toBe("wss://media.test/Velmoria/Media/1");
  await expect(client.createMediaTicket(frames)).rejects.toThrow("needs the Velmoria Companion plugin.");
  // Four tickets were asked for but three requests went out: the refused frames ticket fails
  // before anything is sent.
  expect(sent.map(({ line, body }) => [line, body])).toEqual([
    [
      "POST /Velmoria/MediaTicket",
      { kind: "media", path: "/Videos/i/stream", query: { MediaSourceId: "m", Static: "true" } },
    ],
    ["POST /Velmoria/MediaTicket", { kind: "subtitles", itemId: "i", mediaSourceId: "m" }],
    ["POST /Velmoria/MediaTicket", { kind: "socket" }],
  ]);
});

test("playback information is read, or for a playback asked for with its start", async () => {
  const { client, sent } = testClient();
  await client.getPlaybackInfo("i", "u");
  // The negative start is raised to 0 in the body.
  await client.getPlaybackInfo("i", "u", { isPlayback: true, mediaSourceId: "m", startTimeTicks: -5 });
  const common = "AutoOpenLiveStream=true&EnableAllMediaSources=true";
  expect(sent.map((request) => request.line)).toEqual([
    `GET /Items/i/PlaybackInfo?UserId=u&IsPlayback=false&${common}`,
    `POST /Items/i/PlaybackInfo?UserId=u&IsPlayback=true&${common}&MediaSourceId=m`,
  ]);
  expect(sent[1]?.body).toMatchObject({ MediaSourceId: "m", StartTimeTicks: 0, MaxStreamingBitrate: 120_000_000 });
});

test("reports reach the server whatever it answers", async () => {
  // Plain text is no valid JSON, so this passes only because reports ask for the reply as text.
  const { client, sent } = testClient(() => new Response("Thanks"));
  const report = { ItemId: "i", PositionTicks: 5 };
  await client.reportPlaybackStop(report);
  expect(sent[0]).toMatchObject({ line: "POST /Sessions/Playing/Stopped", body: report });
  expect(sent[0]?.headers.get("Content-Type")).toBe("application/json");
});

test("skip segments of the server, by word or number, without the very short", async () => {
  // Takes seconds and gives ticks, ten million to the second: 1.5 becomes 15,000,000.
  const segment = (Type: unknown, start: number, end: number) => ({
    Type,
    StartTicks: start * 1e7,
    EndTicks: end * 1e7,
  });
  const { client } = testClient(({ url }) =>
    url.endsWith("/broken")
      ? new Response("", { status: 500 })
      : {
          Items: [
            segment("Outro", 90, 100),
            segment(5, 1.5, 30),
            segment("Commercial", 40, 60),
            segment("Recap", 0, 2.5),
            { Type: "Intro", StartTicks: 0 },
          ],
        },
  );
  // Commercial has no known kind, the recap lasts 2.5 of the required 3 seconds, and the last item
  // lacks an end. The two left are sorted by start.
  expect(await client.getMediaSegments("i")).toEqual([
    { kind: "intro", startSec: 1.5, endSec: 30, source: "jellyfin" },
    { kind: "credits", startSec: 90, endSec: 100, source: "jellyfin" },
  ]);
  expect(await client.getMediaSegments("broken")).toEqual([]);
});

test("skip segments of the plugin", async () => {
  const { client } = testClient(() => ({
    segments: [
      { kind: "credits", startSec: 90, endSec: 91 },
      null,
      { kind: "outro", startSec: 5, endSec: 9 },
      { kind: "recap", startSec: "5", endSec: 9 },
      { kind: "intro", startSec: 0, endSec: 9 },
    ],
  }));
  // The credits of one second stay, as no minimum applies here. Null, the unknown kind "outro" and
  // the start given as a string are dropped.
  expect((await client.getPluginSkipSegments("i")).map(({ kind, endSec }) => [kind, endSec])).toEqual([
    ["intro", 9],
    ["credits", 91],
  ]);
});
