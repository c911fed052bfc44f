import type { MediaSourceInfo, PlaybackInfoDto, PlaybackInfoResponse } from "@jellyfin/sdk/lib/generated-client/models";
import type { FastifyRequest } from "fastify";
import { idOf, randomId, readId } from "../formats";
import { itemOf } from "../items/itemOf";
import { mediaSources } from "../library/mediaSources";
import { songSource } from "../library/songSource";
import { channelPlayback, isChannel } from "../livetv/tuners";
import { innerError } from "../request/failures";
import { readFields } from "../request/fields";
import type { Server } from "../Server";

/** In the place of a file that has more bits than its viewer may get. */
const limited = ({ Id }: MediaSourceInfo, limit: number) => ({
  SupportsDirectPlay: false,
  TranscodingUrl: `/videos/${Id}/master.m3u8?VideoBitrate=${limit}&TranscodeReasons=ContainerBitrateExceedsLimit`,
});

/** What can be had of a programme that is still being recorded: another source, without an end. */
const beingRecorded = ({ RunTimeTicks: _, ...source }: MediaSourceInfo): MediaSourceInfo => ({
  ...source,
  Id: idOf(`${source.Id} so far`),
  Type: "Default",
  IsInfiniteStream: true,
});

/** The app decides itself what has to be converted: every file is offered as it is, but for the limit. */
export const addPlaybackInfo = ({ app, state }: Server) => {
  const answer = async (request: FastifyRequest): Promise<PlaybackInfoResponse> => {
    const item = itemOf(state, (request.params as { itemId: string }).itemId);
    // What stands in the body counts, and the older query only where the body is silent.
    const body = readFields({ ...(request.query as object), ...((request.body as object | undefined) ?? {}) });
    if (isChannel(item)) return channelPlayback(state, item, body.flag("AutoOpenLiveStream") === true);
    if (item.MediaType === "Book") throw innerError(500);
    const wanted = readId(body.text("MediaSourceId") ?? "");
    const sources = item.MediaType === "Audio" ? [songSource(item)] : mediaSources(item);
    const MediaSources = sources
      .filter(({ Id }) => !wanted || Id === wanted)
      .map((source) => (source.Type === "Placeholder" ? beingRecorded(source) : source));
    const { copiesPictures, limitOutside } = state.ways;
    // Whoever names what they play hears no more of what their account may do.
    const isNamed = (request.body as PlaybackInfoDto | undefined)?.DeviceProfile !== undefined;
    const SupportsTranscoding = isNamed || !copiesPictures;
    const isLimited = ({ Bitrate }: MediaSourceInfo) => isNamed && limitOutside > 0 && Bitrate! > limitOutside;
    return {
      MediaSources: MediaSources.map((source) => ({
        ...source,
        SupportsTranscoding,
        ...(isLimited(source) && limited(source, limitOutside)),
      })),
      PlaySessionId: randomId(),
      ...(!MediaSources.length && { ErrorCode: "NoCompatibleStream" }),
    };
  };
  app.get("/Items/:itemId/PlaybackInfo", answer);
  app.post("/Items/:itemId/PlaybackInfo", answer);
};
