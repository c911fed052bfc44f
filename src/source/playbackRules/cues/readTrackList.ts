/*
 * Fetches the subtitle tracks of a film and completes each with what its title tells. Fields that
 * the reply leaves out get defaults, so callers receive a whole list.
 */
import { withKnown } from "../../../lib/withKnown";
import type { StreamedSubtitleTrack, SubtitleTrackList } from "../../contract/subtitles";
import { isNamedAside, languageOfTrack, namesSignsAlone } from "../namedTracks";

type TrackListReply = Partial<SubtitleTrackList> & { coverage?: { complete?: boolean } };

const withNamed = (track: StreamedSubtitleTrack) =>
  withKnown<StreamedSubtitleTrack>(track, {
    language: languageOfTrack(track.language, track.title),
    isForced: track.isForced || namesSignsAlone(track.title) || undefined,
  });

export const readTrackList = async (tracksUrl: string): Promise<SubtitleTrackList> => {
  const reply = await fetch(tracksUrl);
  // `fetch` doesn't reject on an HTTP error status.
  if (!reply.ok) throw new Error(`Subtitle tracks unavailable (${reply.status}).`);
  const { tracks = [], durationSec, coverage }: TrackListReply = await reply.json();
  // False counts 0 and true 1, so tracks named aside go last; the sort is stable and otherwise
  // keeps the server's order.
  const inOrder = tracks.map(withNamed).sort((a, b) => Number(isNamedAside(a.title)) - Number(isNamedAside(b.title)));
  // An absent length becomes 0, which `nextWindow` takes for unknown.
  return { tracks: inOrder, durationSec: Number(durationSec) || 0, complete: coverage?.complete === true };
};
