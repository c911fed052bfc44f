import type { SubtitleTrackList } from "../../contract/subtitles";

type TrackListReply = Partial<SubtitleTrackList> & { coverage?: { complete?: boolean } };

export const readTrackList = async (tracksUrl: string): Promise<SubtitleTrackList> => {
  const reply = await fetch(tracksUrl);
  if (!reply.ok) throw new Error(`Subtitle tracks unavailable (${reply.status}).`);
  const { tracks = [], durationSec, coverage }: TrackListReply = await reply.json();
  return { tracks, durationSec: Number(durationSec) || 0, complete: coverage?.complete === true };
};
