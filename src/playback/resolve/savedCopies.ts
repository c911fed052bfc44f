import { itemAsPlayed, type UnsentReport } from "../../catalog/titles/withUnsent";
import { secondsToTicks } from "../../lib/ticks";
import { isAnimeTitle } from "../../source/anime/isAnimeItem";
import type { OfflineSubtitleTrack, Playback, PlaybackSession } from "../../source/contract/playback";
import type { Title } from "../../source/contract/titles";
import { copyChoice } from "../../source/copyChoice";
import { describeLanguage } from "../../source/playbackRules/describeLanguage";
import { SEEN_TO_ITS_END, type ServerPlace } from "../../source/playbackRules/places";
import { resumeFrom } from "./resumeFrom";

/** A finished download that can be played. */
type SavedCopy = {
  url: string;
  record: { id: string; quality: string; mediaSourceId: string; spokenLanguage?: string };
  tracks: OfflineSubtitleTrack[];
};

/** What playback needs to know of the signed-in user's downloads. */
export type PlaybackDownloads = {
  /** The first copy of the item, or the one named. */
  offlineFor(itemId: string, downloadId?: string): Promise<SavedCopy | null>;
};

const SPOKEN = "spoken";

/** Whichever there is. */
const ANY_COPY = copyChoice("");

/** A copy plays in place of the server's versions unless the user chose one of those. Offline, any copy will do. */
export const findSavedCopy = async (
  downloads: PlaybackDownloads | undefined,
  itemId: string,
  { versionId = ANY_COPY, isOnline }: { versionId?: string; isOnline: boolean },
): Promise<SavedCopy | null> => {
  const find = async (downloadId?: string) => downloads?.offlineFor(itemId, downloadId).catch(() => null) ?? null;
  const isCopy = versionId.startsWith(ANY_COPY);
  const chosen = isCopy ? await find(versionId.slice(ANY_COPY.length) || undefined) : null;
  return chosen ?? (isOnline ? null : find());
};

const placeOf = (unsent: UnsentReport, title: Title, episodeId?: string) => {
  const episodes = title.seasons.flatMap(({ episodes }) => episodes);
  const played = episodeId ? (episodes.find(({ id }) => id === episodeId) ?? {}) : title;
  return resumeFrom(itemAsPlayed(unsent, played), title, episodeId);
};

/** What the server had when the title was last read. Of an episode that isn't the next one, the title doesn't tell. */
const knownOf = ({ kind, watched, progress }: Title, episodeId?: string): ServerPlace | undefined => {
  if (progress && progress.episodeId === episodeId)
    return { place: secondsToTicks(progress.positionSec), begunAt: progress.savedAt };
  return kind === "movie" ? { place: watched ? SEEN_TO_ITS_END : 0 } : undefined;
};

/** Subtitles are chosen by what is spoken, and phones' players choose it by its language. */
const soundOf = ({ spokenLanguage }: SavedCopy["record"]): Pick<Playback, "audioTracks" | "audioTrackId"> =>
  spokenLanguage
    ? {
        audioTrackId: SPOKEN,
        audioTracks: [
          { id: SPOKEN, label: describeLanguage(spokenLanguage), detail: "SAVED", language: spokenLanguage },
        ],
      }
    : { audioTracks: [] };

export const savedPlayback = (
  { url, record, tracks }: SavedCopy,
  title: Title,
  played: Pick<PlaybackSession, "itemId" | "titleId" | "episodeId">,
  unsent: UnsentReport | undefined,
): Playback => ({
  url,
  kind: "direct",
  poster: title.backdrop,
  label: `DOWNLOADED · ${record.quality.toUpperCase()} · OFFLINE`,
  subtitles: [],
  ...soundOf(record),
  // The title was saved before, and the server can't be asked.
  ...(unsent && placeOf(unsent, title, played.episodeId)),
  offlineSubtitles: { downloadId: record.id, tracks },
  // Nothing is asked of the server: it may be out of reach, and the copy shall play at once.
  anime: isAnimeTitle(title),
  session: {
    ...played,
    mediaSourceId: record.mediaSourceId,
    playMethod: "DirectPlay",
    offline: true,
    known: knownOf(title, played.episodeId),
  },
});
