/*
 * Changes things on Jellyfin by operation name, through a table whose entries check a payload and
 * turn it into a request. directWrite finds the entry and either sends the one request it builds
 * or lets it run several in turn. The typed functions pack their arguments into a payload and go
 * through directWrite, most of them by way of write, which drops the answer. Bad payloads reject
 * before the request they would shape is sent.
 */
import { isRecord } from "../../lib/isRecord";
import { DirectOperationError } from "../errors";
import type { JellyfinUserData } from "../items";
import {
  asBoolean,
  asRecord,
  asString,
  optionalFiniteNumber,
  optionalIdList,
  optionalIsoDate,
  optionalStreamIndex,
  optionalString,
  type Payload,
  requireIdList,
} from "../payloadRules";
import type { BuiltRequest, Connection } from "../request/createConnection";
import { jsonInit } from "../request/jsonInit";
import { serverPath, withQuery } from "../request/serverPath";
import { preferencesPath } from "../users/preferencesPath";
import {
  type AddToPlaylist,
  type CreatePlaylist,
  GENERAL_COMMANDS,
  type ItemUserDataPatch,
  MEDIA_TYPES,
  PLAY_COMMANDS,
  PLAYSTATE_COMMANDS,
  type QuickConnectApproval,
  type RemoveFromPlaylist,
  type SessionCommand,
  type SessionPlay,
  type SessionPlaystate,
  SYNC_PLAY_ACTIONS,
  type SyncPlayRequest,
} from "./payloads";

/** `run` is for what takes more than one request. */
type WriteOperation =
  { build(payload: Payload): BuiltRequest } | { run(payload: Payload, send: Connection["call"]): Promise<unknown> };

/**
 * Shared by many entries and passed on as they are, so nothing may change them. The helper for
 * lasting requests spreads them into a new object for that reason.
 */
const POST = { method: "POST" };
const DELETE = { method: "DELETE" };
/** A mark or a place, which people leave right after: it is sent though the page closes. */
const lasting = (init: RequestInit): RequestInit => ({ ...init, keepalive: true });

/** Names and fields are a contract, as those of the reads are. */
const DIRECT_WRITE_OPERATIONS: Record<string, WriteOperation> = {
  reportPlaybackStart: { build: (payload) => ({ path: "/Sessions/Playing", init: jsonInit(payload) }) },
  reportPlaybackProgress: { build: (payload) => ({ path: "/Sessions/Playing/Progress", init: jsonInit(payload) }) },
  reportPlaybackStop: { build: (payload) => ({ path: "/Sessions/Playing/Stopped", init: jsonInit(payload) }) },
  setFavorite: {
    // Setting and clearing use the same address, and the method makes the difference: favorite
    // true sends POST, false sends DELETE.
    build: (payload) => ({
      path: serverPath`/Users/${asString(payload, "userId")}/FavoriteItems/${asString(payload, "itemId")}`,
      init: lasting(asBoolean(payload, "favorite") ? POST : DELETE),
    }),
  },
  setPlayed: {
    // Works as the favorite does: played true marks the item with POST, false takes the mark away
    // with DELETE.
    build: (payload) => ({
      path: serverPath`/Users/${asString(payload, "userId")}/PlayedItems/${asString(payload, "itemId")}`,
      init: lasting(asBoolean(payload, "played") ? POST : DELETE),
    }),
  },
  updateItemUserData: {
    build: (payload) => {
      const userId = asString(payload, "userId");
      const itemId = asString(payload, "itemId");
      const data = asRecord(payload.data);
      // Only these three fields are passed on, whatever else the data has. Played must be a real
      // boolean: the text "true" becomes undefined, not a mark.
      const body = {
        PlaybackPositionTicks: optionalFiniteNumber(data.PlaybackPositionTicks),
        Played: typeof data.Played === "boolean" ? data.Played : undefined,
        LastPlayedDate: optionalIsoDate(data, "LastPlayedDate", "payload.data"),
      };
      return { path: withQuery(serverPath`/UserItems/${itemId}/UserData`, { userId }), init: lasting(jsonInit(body)) };
    },
  },
  updateDisplayPreferences: {
    // The payload has two parts: query says whose preferences and for which client, and
    // preferences is the body, passed on as a whole without a check of its fields.
    build: (payload) => {
      const query = asRecord(payload.query);
      const path = preferencesPath({
        userId: asString(query, "userId", "payload.query"),
        client: asString(query, "client", "payload.query"),
        id: optionalString(query.id),
      });
      return { path, init: jsonInit(asRecord(payload.preferences)) };
    },
  },
  createPlaylist: {
    build: (payload) => {
      const UserId = asString(payload, "userId");
      // Without ids the playlist starts empty. The same user id that was checked above goes into
      // the body, not into the query.
      const body = {
        Name: asString(payload, "name"),
        Ids: optionalIdList(payload, "ids") ?? [],
        UserId,
        MediaType: optionalString(payload.mediaType),
        // Otherwise everybody on the server sees it.
        IsPublic: false,
      };
      // A missing type is allowed and skips the check; one that is given has to be in the list, or
      // nothing is sent.
      if (body.MediaType) oneOf(MEDIA_TYPES, body.MediaType, "payload.mediaType is not a Jellyfin media type.");
      return { path: "/Playlists", init: jsonInit(body) };
    },
  },
  addToPlaylist: {
    build: (payload) => {
      const UserId = asString(payload, "userId");
      const path = serverPath`/Playlists/${asString(payload, "playlistId")}/Items`;
      // The ids travel in the query as one text, "a,b" for two of them, so this POST has no body.
      return { path: withQuery(path, { Ids: requireIdList(payload, "ids").join(","), UserId }), init: POST };
    },
  },
  removeFromPlaylist: {
    // Takes the ids of entries, not of items: the same track can be in a playlist twice, and only
    // the entry tells which one goes.
    build: (payload) => ({
      path: withQuery(serverPath`/Playlists/${asString(payload, "playlistId")}/Items`, {
        EntryIds: requireIdList(payload, "entryIds").join(","),
      }),
      init: DELETE,
    }),
  },
  createLiveTvTimer: {
    // Takes two requests in a fixed order. The server first fills in the timer's defaults for the
    // program, and these are then posted back unchanged to create it. If the first fails, no timer
    // is made.
    run: async (payload, send) => {
      const programId = asString(payload, "programId");
      const defaults = await send({ path: withQuery("/LiveTv/Timers/Defaults", { programId }) });
      // The defaults become the body of the next request, so an empty or bare text reply has to
      // stop here. The status 502 marks it as the server's failure, not the caller's.
      if (!isRecord(defaults)) {
        throw new DirectOperationError("Jellyfin returned no timer defaults for this program.", 502);
      }
      return send({ path: "/LiveTv/Timers", init: jsonInit(defaults) });
    },
  },
  cancelLiveTvTimer: {
    build: (payload) => ({ path: serverPath`/LiveTv/Timers/${asString(payload, "timerId")}`, init: DELETE }),
  },
  sessionPlay: { build: sessionPlay },
  sessionPlaystate: {
    build: (payload) => {
      const sessionId = asString(payload, "sessionId");
      const command = asString(payload, "command");
      // The command becomes part of the path, so it has to be a known one before the address is
      // built.
      oneOf(PLAYSTATE_COMMANDS, command, "payload.command is not a Jellyfin playstate command.");
      // Jellyfin counts in ticks of 100 nanoseconds: 90 seconds are 900,000,000.
      const position = { SeekPositionTicks: optionalFiniteNumber(payload.seekPositionTicks) };
      return { path: withQuery(serverPath`/Sessions/${sessionId}/Playing/${command}`, position), init: POST };
    },
  },
  sessionCommand: {
    build: (payload) => {
      const path = serverPath`/Sessions/${asString(payload, "sessionId")}/Command`;
      const name = asString(payload, "name");
      oneOf(GENERAL_COMMANDS, name, "payload.name is not a Jellyfin general command.");
      // Numbers and booleans become texts and other values are left out: { Volume: 40, Mute: true,
      // List: [1] } is sent as { Volume: "40", Mute: "true" }.
      return { path, init: jsonInit({ Name: name, Arguments: argumentTexts(payload.arguments) }) };
    },
  },
  reportCapabilities: { build: (payload) => ({ path: "/Sessions/Capabilities/Full", init: jsonInit(payload) }) },
  logout: { build: () => ({ path: "/Sessions/Logout", init: POST }) },
  deleteDevice: {
    build: (payload) => ({ path: withQuery("/Devices", { id: asString(payload, "id") }), init: DELETE }),
  },
  pingPlayback: {
    build: (payload) => ({
      path: withQuery("/Sessions/Playing/Ping", { playSessionId: asString(payload, "playSessionId") }),
      init: POST,
    }),
  },
  syncPlay: {
    // An action without a body, null included, is sent as a bare POST. An empty object isn't
    // absent and is sent as JSON.
    build: (payload) => {
      const action = asString(payload, "action");
      oneOf(SYNC_PLAY_ACTIONS, action, `Unsupported SyncPlay action: ${action}`);
      const { body } = payload;
      return { path: serverPath`/SyncPlay/${action}`, init: isAbsent(body) ? POST : jsonInit(asRecord(body)) };
    },
  },
  quickConnectAuthorize: {
    build: (payload) => {
      const code = asString(payload, "code");
      // The whole code has to be 4 to 32 plain letters or digits: "123456" passes, "12 34" and
      // "123" don't.
      if (!/^[A-Za-z0-9]{4,32}$/.test(code)) {
        throw new DirectOperationError("payload.code is not a Quick Connect code.");
      }
      return {
        path: withQuery("/QuickConnect/Authorize", { code, userId: optionalString(payload.userId) }),
        init: POST,
      };
    },
  },
};

/**
 * Has to be a function declaration: the table above refers to it while the module loads, when a
 * const down here couldn't be read yet.
 */
function sessionPlay(payload: Payload): BuiltRequest {
  const path = serverPath`/Sessions/${asString(payload, "sessionId")}/Playing`;
  const ItemIds = requireIdList(payload, "itemIds").join(",");
  // The default goes through the same check as a given command, so both have to be in
  // PLAY_COMMANDS.
  const PlayCommand = optionalString(payload.playCommand) ?? "PlayNow";
  oneOf(PLAY_COMMANDS, PlayCommand, "payload.playCommand is not a Jellyfin play command.");
  const query = {
    ItemIds,
    PlayCommand,
    StartPositionTicks: optionalFiniteNumber(payload.startPositionTicks),
    MediaSourceId: optionalString(payload.mediaSourceId),
    AudioStreamIndex: optionalStreamIndex(payload.audioStreamIndex),
    SubtitleStreamIndex: optionalStreamIndex(payload.subtitleStreamIndex),
    StartIndex: optionalFiniteNumber(payload.startIndex),
  };
  return { path: withQuery(path, query), init: POST };
}

/**
 * Compares exactly, capitals included: "playnow" isn't "PlayNow". It returns nothing, and callers
 * rely on the throw to stop them.
 */
function oneOf(words: readonly string[], word: string, message: string): void {
  if (!words.includes(word)) throw new DirectOperationError(message);
}

/**
 * Only null and undefined are absent; 0, "" and false are values and go on to the next check.
 */
const isAbsent = (value: unknown) => value === undefined || value === null;

/** The server takes texts alone. */
const argumentTexts = (value: unknown): Record<string, string> =>
  Object.fromEntries(
    Object.entries(isAbsent(value) ? {} : asRecord(value))
      .filter(([, entry]) => ["string", "number", "boolean"].includes(typeof entry))
      .map(([name, entry]) => [name, String(entry)]),
  );

export const createNamedWrites = ({ call }: Connection) => {
  // Being async, it turns whatever a build throws into a rejection, so callers handle bad payloads
  // and failed requests in one place.
  const directWrite = async <Reply>(name: string, payload: Payload = {}): Promise<Reply> => {
    // Own entries alone count, so an inherited name such as "constructor" is reported as unknown.
    const operation = Object.hasOwn(DIRECT_WRITE_OPERATIONS, name) ? DIRECT_WRITE_OPERATIONS[name] : undefined;
    if (!operation) throw new DirectOperationError(`Unknown write operation: ${name}`);
    // An entry with run gets the call itself and decides what to send and when; for the others the
    // one built request is sent here.
    const reply = await ("run" in operation ? operation.run(payload, call) : call(operation.build(payload)));
    // A null reply becomes undefined, so callers have one form of "no answer" to check. False and
    // 0 stay as they are.
    return (reply ?? undefined) as Reply;
  };

  /** For callers who expect no answer. */
  const write = async (name: string, payload?: Payload): Promise<void> => {
    await directWrite(name, payload);
  };

  return {
    directWrite,
    setFavorite: (userId: string, itemId: string, favorite: boolean) =>
      write("setFavorite", { userId, itemId, favorite }),
    setPlayed: (userId: string, itemId: string, played: boolean) => write("setPlayed", { userId, itemId, played }),
    // Uses directWrite instead of write because the server may answer with the new user data,
    // which callers can take over.
    updateItemUserData: (userId: string, itemId: string, data: ItemUserDataPatch) =>
      directWrite<JellyfinUserData | undefined>("updateItemUserData", { userId, itemId, data }),
    // Callers need the id to go on with the playlist, so a reply without one rejects, though the
    // server has accepted the request by then. Setting Id again tells the type that it is there.
    createPlaylist: async (playlist: CreatePlaylist) => {
      const reply = await directWrite<{ Id?: string } | undefined>("createPlaylist", playlist);
      if (!reply?.Id) throw new Error("Jellyfin did not return the new playlist id.");
      return { ...reply, Id: reply.Id };
    },
    addToPlaylist: (entries: AddToPlaylist) => write("addToPlaylist", entries),
    removeFromPlaylist: (entries: RemoveFromPlaylist) => write("removeFromPlaylist", entries),
    createLiveTvTimer: (timer: { programId: string }) => write("createLiveTvTimer", timer),
    cancelLiveTvTimer: (timer: { timerId: string }) => write("cancelLiveTvTimer", timer),
    sessionPlay: (play: SessionPlay) => write("sessionPlay", play),
    sessionPlaystate: (playstate: SessionPlaystate) => write("sessionPlaystate", playstate),
    sessionCommand: (command: SessionCommand) => write("sessionCommand", command),
    reportCapabilities: (capabilities: Record<string, unknown>) => write("reportCapabilities", capabilities),
    logout: () => write("logout"),
    deleteDevice: (id: string) => write("deleteDevice", { id }),
    pingPlayback: (playback: { playSessionId: string }) => write("pingPlayback", playback),
    syncPlay: (request: SyncPlayRequest) => write("syncPlay", request),
    // Only a reply of exactly true counts as approved; no answer or any other gives false. A
    // request that fails still rejects.
    quickConnectAuthorize: async (approval: QuickConnectApproval) =>
      (await directWrite("quickConnectAuthorize", approval)) === true,
  };
};
