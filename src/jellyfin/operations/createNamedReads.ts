/*
 * Reads from Jellyfin by operation name, through a table that turns a payload into a request. The
 * typed functions pack their arguments into such a payload and call directRead, which finds the
 * entry, builds the request, sends it and narrows the reply where the entry asks for that. Live TV
 * channels and programs are sent through a wrapper that may ask a second time in another language.
 * That wrapper remembers what worked, for as long as the object made here lives.
 */
import { isRecord } from "../../lib/isRecord";
import { DirectOperationError, errorStatus } from "../errors";
import type { ItemPage, JellyfinUserData } from "../items";
import { IMAGE_TYPES } from "../library/fields";
import { asString, clampUnknownNumber, fieldList, optionalNumber, optionalString, type Payload } from "../payloadRules";
import type { ItemExtras, JellyfinLyrics, JellyfinSession, LiveTvTimers, SyncPlayGroup } from "../replies";
import type { BuiltRequest, Connection } from "../request/createConnection";
import { serverPath, withQuery } from "../request/serverPath";
import { liveTvChannels, liveTvPrograms } from "./liveTvReads";
import type { ChannelsOptions, MusicArtistsOptions, PlaylistItemsOptions, ProgramsOptions } from "./payloads";

type Call = Connection["call"];

/**
 * Only a page with an empty Items list is empty. A reply of another shape counts as having
 * something, so it doesn't cause a second request.
 */
const isEmpty = (reply: unknown) => isRecord(reply) && Array.isArray(reply.Items) && reply.Items.length === 0;

/**
 * Servers look for their channels in a folder that they know by its name in the request's language. It was named in the
 * server's own, or in that of whoever set the channels up: most likely the one that this device speaks.
 */
const createChannelCall = (call: Call): Call => {
  // Shared by all requests through this call, so a language that worked for one is tried first for
  // the next. "*" accepts any language and leaves the choice to the server.
  let languages = { usual: "*", other: new Intl.DateTimeFormat().resolvedOptions().locale };
  /** The last reply had something: an empty one then means what it says. */
  let isSure = false;
  // Headers are copied before the language is set, so the request of the caller stays as it was
  // and can be sent again in the other language.
  const callIn = (language: string, { path, init }: BuiltRequest) => {
    const headers = new Headers(init?.headers);
    headers.set("Accept-Language", language);
    return call({ path, init: { ...init, headers } });
  };

  // Suppose the device speaks "de" and nothing is known yet. An empty reply to "*" leads to a
  // second request in "de"; if that has entries, the two change places and the next request starts
  // with "de". Once a first reply has entries, the next empty one is returned as it is. That one
  // also clears isSure, so a further empty reply is tried in both languages again.
  return async (request) => {
    const { usual, other } = languages;
    const reply = await callIn(usual, request);
    // Has to be taken before the next line overwrites it: the decision rests on the reply before
    // this one.
    const wasSure = isSure;
    isSure = !isEmpty(reply);
    if (isSure || wasSure) return reply;
    const second = await callIn(other, request);
    // If both replies are empty, the order stays, as nothing shows that the other language is
    // better.
    if (!isEmpty(second)) languages = { usual: other, other: usual };
    return second;
  };
};

/**
 * An entry only describes a request. Sending it and handling errors is left to directRead, so
 * build can throw on a bad payload before anything goes out.
 */
type ReadOperation = {
  build(payload: Payload): BuiltRequest;
  /** What the caller gets of the reply, where that isn't all of it. */
  select?(reply: unknown): unknown;
  /**
   * For things that an item may simply not have: a 404 then gives null instead of an error.
   */
  nullOnNotFound?: boolean;
};

/**
 * The fields asked for with tracks when the payload names none.
 */
const TRACK_FIELDS = "PrimaryImageAspectRatio,Genres,DateCreated,ParentId,ProviderIds";

/**
 * Each entry can be called by its name, with a payload from anywhere, which it checks before anything is sent. So names and
 * fields are a contract, also of entries that the app itself has no use for. The typed functions below go the same way.
 */
const DIRECT_READ_OPERATIONS: Record<string, ReadOperation> = {
  getMusicArtists: {
    // Any sort order but the exact word "Descending" gives "Ascending", so a wrong word doesn't
    // fail the request.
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
    // The one entry that takes a 404 as an answer, since a track without lyrics is nothing
    // unusual.
    build: (payload) => ({ path: serverPath`/Audio/${asString(payload, "itemId")}/Lyrics` }),
    nullOnNotFound: true,
  },
  getPlaylistItems: {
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
    build: (payload) => ({ path: withQuery("/LiveTv/Timers", { ChannelId: optionalString(payload.channelId) }) }),
  },
  getLiveTvRecordings: {
    // The fields are fixed here: unlike in the reads of music, payload.fields has no effect.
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
    // Limits the list to sessions that this user may control and that were active in the last 960
    // seconds, which is 16 minutes.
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
    // Fetches the whole item, as the extras are fields of it and have no address of their own
    // here.
    build: (payload) => ({
      path: withQuery(serverPath`/Items/${asString(payload, "itemId")}`, { userId: asString(payload, "userId") }),
    }),
    // Lists that are missing or aren't arrays become empty, and a reply that is no record gives
    // three empty lists, so callers can go through them without a check.
    select: (reply): ItemExtras => {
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
 * It may stand below the table that uses it, because select runs only once a reply has arrived,
 * after the module has loaded.
 */
const listOf = (value: unknown) => (Array.isArray(value) ? value : []);

export const createNamedReads = (connection: Connection) => {
  // Made once, so that channels and programs share the language that was found.
  const channelCall = createChannelCall(connection.call);
  // The last parameter decides how the request is sent. A read by name uses the plain connection
  // unless another call is passed, as the two Live TV functions below do.
  const directRead = async <Reply>(name: string, payload: Payload = {}, call = connection.call): Promise<Reply> => {
    // Names can come from anywhere, and a plain lookup would also find inherited ones such as
    // "toString". Only the table's own entries count.
    const operation = Object.hasOwn(DIRECT_READ_OPERATIONS, name) ? DIRECT_READ_OPERATIONS[name] : undefined;
    if (!operation) throw new DirectOperationError(`Unknown read operation: ${name}`);
    // Stands before the try, so an error about the payload can't be mistaken for a 404 from the
    // server.
    const request = operation.build(payload);
    try {
      const reply = await call(request);
      return (operation.select ? operation.select(reply) : reply) as Reply;
    } catch (error) {
      if (operation.nullOnNotFound && errorStatus(error) === 404) return null as Reply;
      throw error;
    }
  };

  return {
    directRead,
    getMusicArtists: (userId: string, options?: MusicArtistsOptions) =>
      directRead<ItemPage>("getMusicArtists", { userId, ...options }),
    // The limit of 50 is put into the payload here, so the entry's own fallback is for calls by
    // name.
    getInstantMix: (userId: string, itemId: string, limit = 50) =>
      directRead<ItemPage>("getInstantMix", { userId, itemId, limit }),
    /** Takes the id of one version of a film, too. */
    getItemUserData: (userId: string, itemId: string) =>
      directRead<JellyfinUserData>("getItemUserData", { userId, itemId }),
    /** Null for a track without lyrics. */
    getLyrics: (itemId: string) => directRead<JellyfinLyrics | null>("getLyrics", { itemId }),
    getPlaylistItems: (userId: string, playlistId: string, options?: PlaylistItemsOptions) =>
      directRead<ItemPage>("getPlaylistItems", { userId, playlistId, ...options }),
    // An empty answer may take two requests, one in each language.
    getLiveTvChannels: (userId: string, options?: ChannelsOptions) =>
      directRead<ItemPage>("getLiveTvChannels", { userId, ...options }, channelCall),
    getLiveTvPrograms: (userId: string, options?: ProgramsOptions) =>
      directRead<ItemPage>("getLiveTvPrograms", { userId, ...options }, channelCall),
    getLiveTvTimers: (options?: { channelId?: string }) => directRead<LiveTvTimers>("getLiveTvTimers", options),
    getSessions: (userId: string) => directRead<JellyfinSession[]>("getSessions", { userId }),
    getSyncPlayGroups: () => directRead<SyncPlayGroup[]>("getSyncPlayGroups"),
    getItemRemoteTrailers: (userId: string, itemId: string) =>
      directRead<ItemExtras>("getItemRemoteTrailers", { userId, itemId }),
    getQuickConnectEnabled: () => directRead<boolean>("getQuickConnectEnabled"),
  };
};
