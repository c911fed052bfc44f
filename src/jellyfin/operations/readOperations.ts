/*
 * Maps the name of each read to a recipe for its request. A `build` checks the payload and returns
 * a path, usually for a GET, though a programme read for many channels carries a body. It sends
 * nothing itself; what becomes of the reply is declared beside it, through `nullOnNotFound` and
 * `select`. Required ids throw when missing, while limits are clamped, so a request that gets
 * built has its user or item filled in wherever the read needs one.
 */
import { isRecord } from "../../lib/isRecord";
import { asString, clampUnknownNumber, fieldList, optionalNumber, optionalString } from "../payloadRules";
import type { ItemExtras } from "../replies";
import { serverPath, withQuery } from "../request/serverPath";
import { IMAGE_TYPES } from "./imageTypes";
import { liveTvChannels, liveTvPrograms } from "./liveTvReads";
import type { ReadOperation } from "./operation";

const TRACK_FIELDS = "PrimaryImageAspectRatio,Genres,DateCreated,ParentId,ProviderIds";

/**
 * This is a plain object, so `toString` and the like can be found on it by inheritance. A lookup
 * by name has to accept own keys only.
 */
export const DIRECT_READ_OPERATIONS: Record<string, ReadOperation> = {
  getMusicArtists: {
    // Parameters appear in the address in the order written here, and the tests compare it letter
    // by letter.
    build: (payload) => ({
      path: withQuery("/Artists/AlbumArtists", {
        UserId: asString(payload, "userId"),
        Recursive: true,
        // Authors of audiobooks count as album artists, too.
        IncludeItemTypes: "MusicAlbum",
        Fields: fieldList(payload.fields, "PrimaryImageAspectRatio,SortName,Genres,Overview,ChildCount,ProviderIds"),
        ImageTypeLimit: 1,
        EnableImageTypes: IMAGE_TYPES,
        Limit: clampUnknownNumber(payload.limit, 1, 500, 100),
        SortBy: fieldList(payload.sortBy, "SortName"),
        SortOrder: optionalString(payload.sortOrder) === "Descending" ? "Descending" : "Ascending",
        EnableTotalRecordCount: true,
        ParentId: optionalString(payload.parentId),
        SearchTerm: optionalString(payload.searchTerm),
        StartIndex: optionalNumber(payload.startIndex),
      }),
    }),
  },
  getInstantMix: {
    // The path is evaluated before the query, so when both ids are missing the error names
    // `itemId`.
    build: (payload) => ({
      path: withQuery(serverPath`/Items/${asString(payload, "itemId")}/InstantMix`, {
        UserId: asString(payload, "userId"),
        Limit: clampUnknownNumber(payload.limit, 1, 200, 50),
        Fields: fieldList(payload.fields, TRACK_FIELDS),
        EnableImageTypes: IMAGE_TYPES,
        ImageTypeLimit: 1,
        EnableUserData: true,
      }),
    }),
  },
  getItemUserData: {
    build: (payload) => ({
      path: withQuery(serverPath`/UserItems/${asString(payload, "itemId")}/UserData`, {
        UserId: asString(payload, "userId"),
      }),
    }),
  },
  getLyrics: {
    // Not every track has lyrics, so a 404 is an ordinary answer here and gives null; other
    // failures still throw.
    build: (payload) => ({ path: serverPath`/Audio/${asString(payload, "itemId")}/Lyrics` }),
    nullOnNotFound: true,
  },
  getPlaylistItems: {
    // No default limit, unlike the other lists: a fallback would cut a long playlist short without
    // the caller having asked for it.
    build: (payload) => ({
      path: withQuery(serverPath`/Playlists/${asString(payload, "playlistId")}/Items`, {
        UserId: asString(payload, "userId"),
        Fields: fieldList(payload.fields, `${TRACK_FIELDS},Overview`),
        EnableImageTypes: IMAGE_TYPES,
        ImageTypeLimit: 1,
        EnableUserData: true,
        Limit: optionalNumber(payload.limit, 1, 1000),
        StartIndex: optionalNumber(payload.startIndex),
      }),
    }),
  },
  getLiveTvChannels: { build: liveTvChannels },
  getLiveTvPrograms: { build: liveTvPrograms },
  getLiveTvTimers: {
    // Without a channel the parameter is dropped, which leaves plain `/LiveTv/Timers`.
    build: (payload) => ({ path: withQuery("/LiveTv/Timers", { ChannelId: optionalString(payload.channelId) }) }),
  },
  getLiveTvRecordings: {
    // The limit is 100 when missing and otherwise stays within 1 to 1000.
    build: (payload) => ({
      path: withQuery("/LiveTv/Recordings", {
        UserId: asString(payload, "userId"),
        Fields: "Overview,ChannelInfo,PrimaryImageAspectRatio,Genres,DateCreated",
        EnableImages: true,
        ImageTypeLimit: 1,
        EnableImageTypes: IMAGE_TYPES,
        EnableUserData: true,
        Limit: clampUnknownNumber(payload.limit, 1, 1000, 100),
      }),
    }),
  },
  getSessions: {
    // 960 seconds are 16 minutes; sessions idle for longer aren't asked for.
    build: (payload) => ({
      path: withQuery("/Sessions", { ControllableByUserId: asString(payload, "userId"), ActiveWithinSeconds: 960 }),
    }),
  },
  getSyncPlayGroups: { build: () => ({ path: "/SyncPlay/List" }) },
  getLocalTrailers: {
    build: (payload) => ({
      path: withQuery(serverPath`/Items/${asString(payload, "itemId")}/LocalTrailers`, {
        userId: asString(payload, "userId"),
      }),
    }),
  },
  getItemRemoteTrailers: {
    // Fetches the item itself; `select` then cuts the reply down to the three lists.
    build: (payload) => ({
      path: withQuery(serverPath`/Items/${asString(payload, "itemId")}`, { userId: asString(payload, "userId") }),
    }),
    select: (reply): ItemExtras => {
      // A reply that is no object is treated as an empty one, so callers get three empty lists
      // instead of an error.
      const item = isRecord(reply) ? reply : {};
      return {
        RemoteTrailers: listOf(item.RemoteTrailers),
        Taglines: listOf(item.Taglines),
        Studios: listOf(item.Studios),
      };
    },
  },
  getQuickConnectEnabled: { build: () => ({ path: "/QuickConnect/Enabled" }) },
};

/**
 * Defined after the table that uses it, which works because `select` runs only once the module has
 * loaded. Calling it while the table is being built would throw. A text such as "Fox" isn't
 * wrapped into a list but replaced by an empty one.
 */
const listOf = (value: unknown) => (Array.isArray(value) ? value : []);
