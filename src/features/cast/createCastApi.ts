/*
 * Carries out the cast operations through Jellyfin's sessions: it lists the user's other apps,
 * sends them what to play and how to go on, and reads back what they show. It remembers no session
 * between calls, so callers pass the id each time. Positions are seconds on this side and ticks on
 * the server's, and are converted here. The target through which other apps steer this one is made
 * once, together with the API.
 */
import { progressOf } from "../../catalog/mapping/userData";
import { readOwnItem } from "../../catalog/mediaSources/ownItem";
import type { JellyfinItem } from "../../jellyfin/items";
import type { JellyfinSession } from "../../jellyfin/replies";
import { secondsToTicks, ticksToSeconds } from "../../lib/ticks";
import type { SessionServices } from "../../session/createSessionServices";
import type { CastAnswer, CastOperations } from "../../source/contract/cast";
import type { Title } from "../../source/contract/titles";
import type { SourceContext } from "../../source/SourceContext";
import { createRemoteTarget, type RemoteTargetDeps } from "./remoteTarget/createRemoteTarget";
import { isTarget, toCastDevice } from "./sessionTargets";

const UNKNOWN_VOLUME = 50;

/**
 * A session may come without `PlayState`: it then counts as playing, at volume 50. A reported
 * volume of 0 stays 0, as only a missing one is replaced.
 */
const playbackOf = (item: JellyfinItem, { PlayState = {} }: JellyfinSession): CastAnswer => ({
  itemId: item.Id,
  seriesId: item.SeriesId,
  positionSec: ticksToSeconds(PlayState.PositionTicks),
  durationSec: ticksToSeconds(item.RunTimeTicks),
  playing: !PlayState.IsPaused,
  volume: PlayState.VolumeLevel ?? UNKNOWN_VOLUME,
});

type CastApiParts = Pick<
  SessionServices,
  "sessionSocket" | "sessionStore" | "clientDeviceId" | "getJellyfinClient" | "onJellyfinClientRebuilt"
> &
  Pick<RemoteTargetDeps, "locks" | "latestTab"> & { completeTitle(id: string): Promise<Title> };

/** Steers the user's other apps through the server, and lets them steer this one. */
export const createCastApi = (context: SourceContext, parts: CastApiParts): CastOperations => {
  const { sessionStore, clientDeviceId, completeTitle } = parts;
  const target = createRemoteTarget({
    ...parts,
    socket: parts.sessionSocket,
    client: parts.getJellyfinClient,
    onClientRebuilt: parts.onJellyfinClientRebuilt,
    // A function, so the target reads whoever is signed in at that moment, not who was when it was
    // made.
    userId: () => sessionStore.getState().userId,
    deviceId: clientDeviceId,
  });

  // Tries the episode asked for, then the next one of the series, then the title's own id, which
  // is what a film ends up with. The complete title is loaded only when no episode is given.
  const itemToPlay = async (titleId: string, episodeId: string | undefined) => {
    // Lists don't know what comes next of a series, which would begin with its specials.
    return episodeId ?? (await completeTitle(titleId)).nextEpisode?.id ?? titleId;
  };

  // Answers undefined where the item has no progress.
  const readPlace = async (itemId: string) =>
    progressOf(await readOwnItem(context, context.session().userId, itemId))?.positionSec;

  return {
    async getCastDevices() {
      const { userId } = context.session();
      // A failed request counts as no devices. `getCastState` lets it through instead, because
      // `followSession` must tell a silent server from a device that is gone.
      const sessions = await context
        .client()
        .getSessions(userId)
        .catch(() => []);
      return sessions.filter((one) => isTarget(one, { userId, deviceId: clientDeviceId() })).map(toCastDevice);
    },

    async castPlay(sessionId, { titleId, episodeId, positionSec }) {
      // Taken before anything is awaited, so the command goes to the client that was current when
      // the user asked.
      const client = context.client();
      const itemId = await itemToPlay(titleId, episodeId);
      // A position of 0 is kept and plays from the beginning. Only a missing one is looked up, and
      // for the item chosen above, not for its series.
      await client.sessionPlay({
        sessionId,
        itemIds: [itemId],
        playCommand: "PlayNow",
        // The server sends an episode's successors along, and the first of many could be taken for one to skip.
        startIndex: 0,
        startPositionTicks: secondsToTicks(positionSec ?? (await readPlace(itemId))),
      });
    },

    // Unlike `castPlay`, this looks nothing up: the ids go out as they are, beginning with the
    // first.
    async castSongs(sessionId, { itemIds, positionSec }) {
      const startPositionTicks = secondsToTicks(positionSec);
      const songs = { itemIds: [...itemIds], playCommand: "PlayNow" as const, startIndex: 0, startPositionTicks };
      await context.client().sessionPlay({ sessionId, ...songs });
    },

    async castCommand(sessionId, command, value) {
      const client = context.client();
      // Volume is a general command with arguments, while the others go to the playstate call. The
      // value is rounded, so 32.6 is sent as 33.
      if (command === "volume") {
        const Volume = Math.round(value ?? UNKNOWN_VOLUME);
        return client.sessionCommand({ sessionId, name: "SetVolume", arguments: { Volume } });
      }
      if (command === "seek") {
        return client.sessionPlaystate({ sessionId, command: "Seek", seekPositionTicks: secondsToTicks(value) });
      }
      const words = { pause: "Pause", unpause: "Unpause", stop: "Stop" } as const;
      await client.sessionPlaystate({ sessionId, command: words[command] });
    },

    // "gone" means that the server lists no such session, "idle" that it is there with nothing
    // playing.
    async getCastState(sessionId) {
      const sessions = await context.client().getSessions(context.session().userId);
      const session = sessions.find(({ Id }) => Id === sessionId);
      if (!session) return "gone";
      return session.NowPlayingItem ? playbackOf(session.NowPlayingItem, session) : "idle";
    },

    remoteTarget: async () => target,
  };
};
