import { DirectOperationError } from "../errors";
import type { NamedWrites } from "../JellyfinClient";
import type { Payload } from "../payloadRules";
import type { DirectCall } from "./createDirectCall";
import { DIRECT_WRITE_OPERATIONS } from "./writeOperations";

export const createNamedWrites = (directCall: DirectCall): NamedWrites => {
  const directWrite = async <Reply>(name: string, payload: Payload = {}): Promise<Reply> => {
    const operation = Object.hasOwn(DIRECT_WRITE_OPERATIONS, name) ? DIRECT_WRITE_OPERATIONS[name] : undefined;
    if (!operation) throw new DirectOperationError(`Unknown write operation: ${name}`);
    const reply = await ("run" in operation
      ? operation.run(payload, directCall)
      : directCall(operation.build(payload)));
    return (reply ?? undefined) as Reply;
  };

  /** For callers who expect no answer. */
  const write = async (name: string, payload?: Payload): Promise<void> => {
    await directWrite(name, payload);
  };

  return {
    directWrite,
    setFavorite: (userId, itemId, favorite) => write("setFavorite", { userId, itemId, favorite }),
    setPlayed: (userId, itemId, played) => write("setPlayed", { userId, itemId, played }),
    updateItemUserData: (userId, itemId, data) => write("updateItemUserData", { userId, itemId, data }),
    createPlaylist: async (playlist) => {
      const reply = await directWrite<{ Id?: string } | undefined>("createPlaylist", playlist);
      if (!reply?.Id) throw new Error("Jellyfin did not return the new playlist id.");
      return { ...reply, Id: reply.Id };
    },
    addToPlaylist: (entries) => write("addToPlaylist", entries),
    removeFromPlaylist: (entries) => write("removeFromPlaylist", entries),
    createLiveTvTimer: (timer) => write("createLiveTvTimer", timer),
    cancelLiveTvTimer: (timer) => write("cancelLiveTvTimer", timer),
    sessionPlay: (play) => write("sessionPlay", play),
    sessionPlaystate: (playstate) => write("sessionPlaystate", playstate),
    sessionCommand: (command) => write("sessionCommand", command),
    reportCapabilities: (capabilities) => write("reportCapabilities", capabilities),
    logout: () => write("logout"),
    deleteDevice: (id) => write("deleteDevice", { id }),
    pingPlayback: (playback) => write("pingPlayback", playback),
    syncPlay: (request) => write("syncPlay", request),
    quickConnectAuthorize: async (approval) => (await directWrite("quickConnectAuthorize", approval)) === true,
  };
};
