import { DirectOperationError, errorStatus } from "../errors";
import type { NamedReads } from "../JellyfinClient";
import type { Payload } from "../payloadRules";
import { createChannelCall } from "./createChannelCall";
import type { DirectCall } from "./createDirectCall";
import { DIRECT_READ_OPERATIONS } from "./readOperations";

export const createNamedReads = (directCall: DirectCall): NamedReads => {
  const channelCall = createChannelCall(directCall);
  const directRead = async <Reply>(name: string, payload: Payload = {}, call = directCall): Promise<Reply> => {
    const operation = Object.hasOwn(DIRECT_READ_OPERATIONS, name) ? DIRECT_READ_OPERATIONS[name] : undefined;
    if (!operation) throw new DirectOperationError(`Unknown read operation: ${name}`);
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
    getMusicArtists: (userId, options) => directRead("getMusicArtists", { userId, ...options }),
    getInstantMix: (userId, itemId, limit = 50) => directRead("getInstantMix", { userId, itemId, limit }),
    getItemUserData: (userId, itemId) => directRead("getItemUserData", { userId, itemId }),
    getLyrics: (itemId) => directRead("getLyrics", { itemId }),
    getPlaylistItems: (userId, playlistId, options) =>
      directRead("getPlaylistItems", { userId, playlistId, ...options }),
    getLiveTvChannels: (userId, options) => directRead("getLiveTvChannels", { userId, ...options }, channelCall),
    getLiveTvPrograms: (userId, options) => directRead("getLiveTvPrograms", { userId, ...options }, channelCall),
    getLiveTvTimers: (options) => directRead("getLiveTvTimers", options),
    getSessions: (userId) => directRead("getSessions", { userId }),
    getSyncPlayGroups: () => directRead("getSyncPlayGroups"),
    getItemRemoteTrailers: (userId, itemId) => directRead("getItemRemoteTrailers", { userId, itemId }),
    getQuickConnectEnabled: () => directRead("getQuickConnectEnabled"),
  };
};
