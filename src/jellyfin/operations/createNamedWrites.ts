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

  /** The operation of that name, for callers who expect no answer. */
  const writes = (name: string) => async (payload?: Payload) => {
    await directWrite(name, payload);
  };
  const setFavorite = writes("setFavorite");
  const setPlayed = writes("setPlayed");
  const updateItemUserData = writes("updateItemUserData");
  const deleteDevice = writes("deleteDevice");

  return {
    directWrite,
    setFavorite: (userId, itemId, favorite) => setFavorite({ userId, itemId, favorite }),
    setPlayed: (userId, itemId, played) => setPlayed({ userId, itemId, played }),
    updateItemUserData: (userId, itemId, data) => updateItemUserData({ userId, itemId, data }),
    createPlaylist: async (playlist) => {
      const reply = await directWrite<{ Id?: string } | undefined>("createPlaylist", playlist);
      if (!reply?.Id) throw new Error("Jellyfin did not return the new playlist id.");
      return { ...reply, Id: reply.Id };
    },
    addToPlaylist: writes("addToPlaylist"),
    removeFromPlaylist: writes("removeFromPlaylist"),
    createLiveTvTimer: writes("createLiveTvTimer"),
    cancelLiveTvTimer: writes("cancelLiveTvTimer"),
    sessionPlay: writes("sessionPlay"),
    sessionPlaystate: writes("sessionPlaystate"),
    sessionCommand: writes("sessionCommand"),
    reportCapabilities: writes("reportCapabilities"),
    logout: () => writes("logout")(),
    deleteDevice: (id) => deleteDevice({ id }),
    pingPlayback: writes("pingPlayback"),
    syncPlay: writes("syncPlay"),
    quickConnectAuthorize: async (approval) => (await directWrite("quickConnectAuthorize", approval)) === true,
  };
};
