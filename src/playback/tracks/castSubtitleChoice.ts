import type { JellyfinMediaStream } from "../../jellyfin/items";
import { pickSubtitle, type SubtitleWishes } from "../../source/playbackRules/pickSubtitle";
import { isTextSubtitle } from "./toTracks";

export type CastSubtitleChoice = {
  /** A text track that the receiver shows. */
  textTrackId?: string;
  /** A picture track that the server has to draw into the video. */
  burnIn?: number;
};

export const castSubtitleChoice = (
  streams: readonly JellyfinMediaStream[],
  wishes: SubtitleWishes,
): CastSubtitleChoice => {
  const candidates = streams.map((stream) => ({
    id: String(stream.Index),
    language: stream.Language,
    isForced: stream.IsForced,
    isDefault: stream.IsDefault,
    stream,
  }));
  const picked = pickSubtitle(candidates, wishes);
  if (!picked) return {};
  return isTextSubtitle(picked.stream) ? { textTrackId: picked.id } : { burnIn: picked.stream.Index };
};
