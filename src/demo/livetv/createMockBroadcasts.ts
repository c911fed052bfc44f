/*
 * Answers the playback and recording side of live television from memory. A stream address is the
 * stored one if there is any, and the frame's film otherwise. Programmes to record are kept as ids
 * in a set that lasts as long as the returned object.
 */
import type { LiveTvOperations } from "../../source/contract/livetv";
import type { DemoFrame } from "../frame/DemoFrame";
import { readFlag } from "../frame/storedValues";
import { ATTRIBUTION, FILM } from "../playback/mediaFiles";

type Broadcasts = Pick<
  LiveTvOperations,
  "getLiveStream" | "closeLiveStream" | "setRecording" | "getRecordings" | "canRecord"
>;

/** What channels play, and which programmes are to be recorded. */
export const createMockBroadcasts = ({ respond, emit, media }: DemoFrame): Broadcasts => {
  // Adding an id twice leaves one entry, and the list comes out in the order of adding.
  const recorded = new Set<string>();
  return {
    async getLiveStream(channelId) {
      const hls = readFlag("velmoria:demo-live-hls");
      if (hls) return { url: hls, kind: "hls" };
      // The channel id stands in the fragment, so addresses differ by channel while the file stays
      // the same.
      return { url: `${media(FILM)}#${channelId}`, kind: "direct", attribution: ATTRIBUTION };
    },
    async closeLiveStream() {},
    async setRecording(programId, record) {
      if (record) recorded.add(programId);
      else recorded.delete(programId);
      emit("live");
    },
    getRecordings: async () => respond([...recorded].map((programId) => ({ programId }))),
    canRecord: async () => true,
  };
};
