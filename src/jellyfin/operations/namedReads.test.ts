/*
 * Runs named reads through a test client that records its requests, and checks how a payload
 * becomes an address or an error. The first table compares complete request lines, so the order
 * and encoding of parameters count as well. The second expects a refusal with status 400 and no
 * request at all. The remaining tests cover what the tables can't: a request body, and replies
 * that are turned into null, an error or a trimmed object.
 */
import { expect, test } from "vitest";
import { testClient } from "../testing/testClient";

/**
 * `%2C` is an encoded comma. The list is written out here instead of imported, so that a change to
 * the image types shows up as a failing test.
 */
const images = "EnableImageTypes=Primary%2CBackdrop%2CThumb%2CLogo";

// Operation, payload and expected address. Numbers bend to fit: a limit of 10,000 becomes 500,
// "abc" becomes the default 50, and 0 becomes 1. "descending" in lower case isn't the server's
// word, so the order stays Ascending. In "a,,b, c" the blank entry is dropped and the space
// trimmed, and a date of 0 is the epoch, not a missing value.
test.each<[string, Record<string, unknown>, string]>([
  [
    "getMusicArtists",
    { userId: " u ", limit: 10_000, sortOrder: "descending", fields: "Genres,Overview", startIndex: "" },
    `/Artists/AlbumArtists?UserId=u&Recursive=true&IncludeItemTypes=MusicAlbum&Fields=Genres%2COverview&ImageTypeLimit=1&${images}&Limit=500&SortBy=SortName&SortOrder=Ascending&EnableTotalRecordCount=true`,
  ],
  [
    "getInstantMix",
    { userId: "u", itemId: "i", limit: "abc" },
    `/Items/i/InstantMix?UserId=u&Limit=50&Fields=PrimaryImageAspectRatio%2CGenres%2CDateCreated%2CParentId%2CProviderIds&${images}&ImageTypeLimit=1&EnableUserData=true`,
  ],
  [
    "getPlaylistItems",
    { userId: "u", playlistId: "p", fields: "Genres", limit: 0, startIndex: "40" },
    `/Playlists/p/Items?UserId=u&Fields=Genres&${images}&ImageTypeLimit=1&EnableUserData=true&Limit=1&StartIndex=40`,
  ],
  [
    "getLiveTvChannels",
    { userId: "u", lean: true, addCurrentProgram: false, limit: 1, isKids: true, isNews: "true" },
    "/LiveTv/Channels?UserId=u&AddCurrentProgram=false&EnableImages=true&EnableUserData=true&ImageTypeLimit=1&EnableImageTypes=Primary&Limit=1&IsKids=true",
  ],
  [
    "getLiveTvPrograms",
    { userId: "u", channelInfoOnly: true, isAiring: true, limit: 5000 },
    "/LiveTv/Programs?UserId=u&Fields=ChannelInfo&EnableImages=false&EnableUserData=false&EnableTotalRecordCount=false&SortBy=StartDate&Limit=5000&IsAiring=true",
  ],
  [
    "getLiveTvPrograms",
    { userId: "u", channelIds: "a,,b, c", minEndDate: 0, maxStartDate: "2026-01-02T03:04:05Z", isSports: true },
    `/LiveTv/Programs?UserId=u&Fields=Overview%2CChannelInfo%2CPrimaryImageAspectRatio%2CGenres&EnableImages=true&ImageTypeLimit=1&${images}&EnableUserData=true&EnableTotalRecordCount=false&SortBy=StartDate&Limit=1000&ChannelIds=a%2Cb%2Cc&MaxStartDate=2026-01-02T03%3A04%3A05.000Z&MinEndDate=1970-01-01T00%3A00%3A00.000Z&IsSports=true`,
  ],
  ["getLiveTvTimers", {}, "/LiveTv/Timers"],
  ["getSessions", { userId: "u" }, "/Sessions?ControllableByUserId=u&ActiveWithinSeconds=960"],
])("%s reads what its payload asks for", async (name, payload, path) => {
  const { client, lines } = testClient();
  await client.directRead(name, payload);
  // Comparing the whole list also proves that exactly one request went out.
  expect(lines()).toEqual([`GET ${path}`]);
});

test("the programmes of many channels are asked for in a body, for the address would grow too long", async () => {
  const { client, sent } = testClient();
  // One more than the 60 that fit in an address, so this is the shortest list that needs a body.
  const channelIds = Array.from({ length: 61 }, (_, index) => `c${index}`);
  await client.getLiveTvPrograms("u", { channelIds, minEndDate: 0, isMovie: true });
  // `toMatchObject` lets further keys pass, so a flag that should be absent needs its own check
  // below.
  expect(sent[0]).toMatchObject({
    line: "POST /LiveTv/Programs",
    body: {
      ChannelIds: channelIds,
      MinEndDate: "1970-01-01T00:00:00.000Z",
      IsMovie: true,
      Limit: 1000,
      SortBy: ["StartDate"],
      EnableImageTypes: ["Primary", "Backdrop", "Thumb", "Logo"],
    },
  });
  expect(sent[0]?.body).not.toHaveProperty("IsKids");
});

// "Genres, Overview" fails because of its space. The 501 ids are well formed one by one, but there
// is one too many. "toString" is there because every plain object inherits that name, and it must
// not pass for an operation.
test.each<[string, Record<string, unknown>, string]>([
  [
    "getMusicArtists",
    { userId: "u", fields: "Genres, Overview" },
    "Field and sort lists must be comma-separated names.",
  ],
  ["getInstantMix", { itemId: " " }, "payload.itemId is required."],
  ["getLiveTvPrograms", { userId: "u", channelIds: 7 }, "payload.channelIds must be a list of ids."],
  ["getLiveTvPrograms", { userId: "u", channelIds: ["a_b"] }, "payload.channelIds must be a list of Jellyfin ids."],
  [
    "getLiveTvPrograms",
    { userId: "u", channelIds: Array.from({ length: 501 }, () => "c") },
    "payload.channelIds must be a list of Jellyfin ids.",
  ],
  ["getLiveTvPrograms", { userId: "u", maxEndDate: "soon" }, "payload.maxEndDate must be an ISO date."],
  ["toString", {}, "Unknown read operation: toString"],
])("%s with %o is refused before anything is sent", async (name, payload, message) => {
  const { client, sent } = testClient();
  await expect(client.directRead(name, payload)).rejects.toMatchObject({ message, status: 400 });
  expect(sent).toEqual([]);
});

test("a track without lyrics has none; a failing server is a failure, whatever its reply says", async () => {
  // Both replies mention 404, one as its status and one only in its text. Only the status may
  // decide.
  const { client } = testClient(({ url }) =>
    url.includes("silent") ? new Response("", { status: 404 }) : new Response("request failed: 404", { status: 500 }),
  );
  expect(await client.getLyrics("silent")).toBeNull();
  await expect(client.getLyrics("broken")).rejects.toThrow("Jellyfin request failed: 500");
});

test("trailers, taglines and studios are lists, also where the item has none", async () => {
  // `RemoteTrailers` is missing and `Studios` is a text instead of a list; both must come out as
  // empty lists, and `Name` must not come through.
  const { client } = testClient(() => ({ Name: "Alien", Taglines: ["In space…"], Studios: "Fox" }));
  expect(await client.getItemRemoteTrailers("u", "i")).toEqual({
    RemoteTrailers: [],
    Taglines: ["In space…"],
    Studios: [],
  });
});
