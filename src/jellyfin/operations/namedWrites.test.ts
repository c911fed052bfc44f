/*
 * Runs named writes through a recording test client and checks the method, address and body that
 * each payload leads to. As with the reads, one table holds accepted payloads and one holds
 * refusals that must stop before anything is sent. The later tests use the client's own methods,
 * where the server's reply matters: a recording takes two requests, a playlist needs an id, and a
 * Quick Connect code needs a plain yes.
 */
import { expect, test } from "vitest";
import { testClient } from "../testing/testClient";

// The fourth entry is the expected body; a row without it expects none. Values are repaired or
// dropped where that is harmless: -5 ticks become 0, 12.7 become 12, `Played: "yes"` is left out,
// and so is a subtitle index of -1. Command arguments go out as text, so 40 becomes "40", while a
// list among them is dropped. A blank preferences id gives way to a default.
test.each<[string, Record<string, unknown>, string, unknown?]>([
  ["setFavorite", { userId: "u", itemId: "i", favorite: false }, "DELETE /Users/u/FavoriteItems/i"],
  ["setPlayed", { userId: "u", itemId: "i", played: true }, "POST /Users/u/PlayedItems/i"],
  [
    "updateItemUserData",
    { userId: "u", itemId: "i", data: { PlaybackPositionTicks: -5, Played: "yes", LastPlayedDate: 0 } },
    "POST /UserItems/i/UserData?userId=u",
    { PlaybackPositionTicks: 0, LastPlayedDate: "1970-01-01T00:00:00.000Z" },
  ],
  [
    "updateDisplayPreferences",
    { query: { userId: "u", client: "c", id: " " }, preferences: { a: 1 } },
    "POST /DisplayPreferences/velmoria-web?userId=u&client=c",
    { a: 1 },
  ],
  [
    "createPlaylist",
    { userId: "u", name: "Mix" },
    "POST /Playlists",
    { Name: "Mix", Ids: [], UserId: "u", IsPublic: false },
  ],
  ["addToPlaylist", { userId: "u", playlistId: "p", ids: ["a", "b"] }, "POST /Playlists/p/Items?Ids=a%2Cb&UserId=u"],
  ["removeFromPlaylist", { playlistId: "p", entryIds: ["a"] }, "DELETE /Playlists/p/Items?EntryIds=a"],
  [
    "sessionPlay",
    { sessionId: "s", itemIds: ["a"], startPositionTicks: 12.7, subtitleStreamIndex: -1 },
    "POST /Sessions/s/Playing?ItemIds=a&PlayCommand=PlayNow&StartPositionTicks=12",
  ],
  ["sessionPlaystate", { sessionId: "s", command: "Seek" }, "POST /Sessions/s/Playing/Seek"],
  [
    "sessionCommand",
    { sessionId: "s", name: "SetVolume", arguments: { Volume: 40, Muted: false, List: [1] } },
    "POST /Sessions/s/Command",
    { Name: "SetVolume", Arguments: { Volume: "40", Muted: "false" } },
  ],
  ["syncPlay", { action: "Leave" }, "POST /SyncPlay/Leave"],
  ["syncPlay", { action: "Seek", body: { PositionTicks: 1 } }, "POST /SyncPlay/Seek", { PositionTicks: 1 }],
  ["deleteDevice", { id: "web-1" }, "DELETE /Devices?id=web-1"],
  ["pingPlayback", { playSessionId: "p" }, "POST /Sessions/Playing/Ping?playSessionId=p"],
])("%s of %o", async (name, payload, line, body) => {
  // The server answers nothing here, and `createPlaylist` still succeeds: `directWrite` doesn't
  // insist on the new id, as the client's own method does further down.
  const { client, sent } = testClient(() => undefined);
  expect(await client.directWrite(name, payload)).toBeUndefined();
  expect(sent.map((request) => [request.line, request.body])).toEqual([[line, body]]);
});

// Words are compared exactly, so "audio" fails where "Audio" would pass. The ids ", ," shrink to
// an empty list and therefore count as missing. "../x" is no known command and so never becomes
// part of an address.
test.each<[string, Record<string, unknown>, string]>([
  ["setFavorite", { userId: "u", itemId: "i", favorite: "true" }, "payload.favorite must be a boolean."],
  ["updateItemUserData", { userId: "u", itemId: "i", data: [] }, "Request body must be an object."],
  [
    "updateItemUserData",
    { userId: "u", itemId: "i", data: { LastPlayedDate: "soon" } },
    "payload.data.LastPlayedDate must be an ISO date.",
  ],
  ["updateDisplayPreferences", { query: { userId: "u" } }, "payload.query.client is required."],
  ["createPlaylist", { userId: "u", name: "M", mediaType: "audio" }, "payload.mediaType is not a Jellyfin media type."],
  ["addToPlaylist", { userId: "u", playlistId: "p", ids: ", ," }, "payload.ids is required."],
  [
    "sessionPlay",
    { sessionId: "s", itemIds: "a", playCommand: "Play" },
    "payload.playCommand is not a Jellyfin play command.",
  ],
  ["sessionPlaystate", { sessionId: "s", command: "../x" }, "payload.command is not a Jellyfin playstate command."],
  ["sessionCommand", { sessionId: "s", name: "Explode" }, "payload.name is not a Jellyfin general command."],
  ["syncPlay", { action: "Dance" }, "Unsupported SyncPlay action: Dance"],
  ["quickConnectAuthorize", { code: "12-34" }, "payload.code is not a Quick Connect code."],
  ["explode", {}, "Unknown write operation: explode"],
])("%s with %o is refused before anything is sent", async (name, payload, message) => {
  const { client, sent } = testClient();
  await expect(client.directWrite(name, payload)).rejects.toMatchObject({ message, status: 400 });
  expect(sent).toEqual([]);
});

test("a recording is made from the server's own defaults", async () => {
  const defaults = { ProgramId: "p", PrePaddingSeconds: 60 };
  // The GET for the defaults gets an answer; the POST that follows gets none and needs none.
  const { client, sent } = testClient(({ line }) => (line.startsWith("GET") ? defaults : undefined));
  await client.createLiveTvTimer({ programId: "p" });
  // The order is part of the check: the defaults are fetched first, then posted back as they came.
  expect(sent.map(({ line, body }) => [line, body])).toEqual([
    ["GET /LiveTv/Timers/Defaults?programId=p", undefined],
    ["POST /LiveTv/Timers", defaults],
  ]);

  // A list can't serve as defaults. The status is 502, not 400, because the reply is at fault and
  // not the payload; the single request shows that no timer was posted.
  const without = testClient(() => []);
  await expect(without.client.createLiveTvTimer({ programId: "p" })).rejects.toMatchObject({ status: 502 });
  expect(without.sent).toHaveLength(1);
});

test("a playlist that the server didn't name is a failure", async () => {
  // The reply depends on the name in the request body: "Good" gets an id, any other name an empty
  // object.
  const { client } = testClient(({ body }) => ((body as { Name: string }).Name === "Good" ? { Id: "p" } : {}));
  expect(await client.createPlaylist({ userId: "u", name: "Good" })).toEqual({ Id: "p" });
  await expect(client.createPlaylist({ userId: "u", name: "Bad" })).rejects.toThrow(
    "Jellyfin did not return the new playlist id.",
  );
});

// Only the JSON value true approves. The same word in quotes is a JSON text, "Welcome" isn't JSON,
// and an empty reply says nothing; these give false instead of an error.
test.each([
  ["true", true],
  ['"true"', false],
  ["Welcome", false],
  ["", false],
])("a Quick Connect code answered with %j counts as approved: %s", async (reply, isApproved) => {
  // A `Response` made this way has status 200, so the text alone decides the outcome.
  const { client, lines } = testClient(() => new Response(reply));
  expect(await client.quickConnectAuthorize({ code: "123456", userId: "u" })).toBe(isApproved);
  expect(lines()).toEqual(["POST /QuickConnect/Authorize?code=123456&userId=u"]);
});
