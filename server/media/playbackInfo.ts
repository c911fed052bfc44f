import type { PlaybackInfoResponse } from "@jellyfin/sdk/lib/generated-client/models";
import type { FastifyRequest } from "fastify";
import { innerError } from "../failures";
import { readFields } from "../fields";
import { randomId, readId } from "../formats";
import { itemOf } from "../itemOf";
import { mediaSources } from "../library/mediaSources";
import { songSource } from "../library/songSource";
import { channelPlayback, isChannel } from "../livetv/tuners";
import type { Server } from "../Server";

/** The app sends no device profile, so that the server offers every file as it is and the app decides itself. */
export const addPlaybackInfo = ({ app, state }: Server) => {
  const answer = async (request: FastifyRequest): Promise<PlaybackInfoResponse> => {
    const item = itemOf(state, (request.params as { itemId: string }).itemId);
    // What stands in the body counts, and the older query only where the body is silent.
    const body = readFields({ ...(request.query as object), ...((request.body as object | undefined) ?? {}) });
    if (isChannel(item)) return channelPlayback(state, item, body.flag("AutoOpenLiveStream") === true);
    if (item.MediaType === "Book") throw innerError(500);
    const wanted = readId(body.text("MediaSourceId") ?? "");
    const sources = item.MediaType === "Audio" ? [songSource(item)] : mediaSources(item);
    const MediaSources = sources.filter(({ Id, Type }) => Type !== "Placeholder" && (!wanted || Id === wanted));
    const SupportsTranscoding = !state.ways.copiesPictures;
    return {
      MediaSources: MediaSources.map((source) => ({ ...source, SupportsTranscoding })),
      PlaySessionId: randomId(),
      ...(!MediaSources.length && { ErrorCode: "NoCompatibleStream" }),
    };
  };
  app.get("/Items/:itemId/PlaybackInfo", answer);
  app.post("/Items/:itemId/PlaybackInfo", answer);
};
