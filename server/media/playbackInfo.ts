import type { DeviceProfile, PlaybackInfoResponse } from "@jellyfin/sdk/lib/generated-client/models";
import type { FastifyInstance, FastifyRequest } from "fastify";
import { readFields } from "../fields";
import { randomId, readId } from "../formats";
import { itemOf } from "../itemOf";
import { mediaSources } from "../library/mediaSources";
import type { State } from "../state";
import { decidePlayback } from "./decidePlayback";

export const addPlaybackInfo = (app: FastifyInstance, state: State) => {
  const answer = async (request: FastifyRequest): Promise<PlaybackInfoResponse> => {
    const item = itemOf(state, (request.params as { itemId: string }).itemId);
    const { token, client, capabilities } = request.session!;
    // What stands in the body counts, and the older query only where the body is silent.
    const body = readFields({ ...(request.query as object), ...((request.body as object | undefined) ?? {}) });
    const profile = (body.value("DeviceProfile") ?? capabilities.DeviceProfile) as DeviceProfile | undefined;
    const wanted = readId(body.text("MediaSourceId") ?? "");
    const sources = mediaSources(item).filter(({ Id }) => !wanted || Id === wanted);
    const playSessionId = randomId();
    const wish = { itemId: item.Id, playSessionId, deviceId: client.deviceId, token, body };
    const decided = profile ? sources.map((source) => decidePlayback(source, profile, wish)) : sources;
    const playable = decided.some((source) => source.SupportsDirectPlay || source.SupportsTranscoding);
    return {
      MediaSources: decided,
      PlaySessionId: playSessionId,
      ...(!playable && { ErrorCode: "NoCompatibleStream" }),
    };
  };
  app.get("/Items/:itemId/PlaybackInfo", answer);
  app.post("/Items/:itemId/PlaybackInfo", answer);
};
