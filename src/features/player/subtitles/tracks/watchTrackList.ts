import type { StreamedSubtitles, SubtitleTrackList } from "../../../../source/contract/subtitles";
import { readTrackList } from "../../../../source/playbackRules/cues/readTrackList";
import { keepEqual } from "../../../../source/query/keepEqual";

/** The server finds more while it reads the file and looks online: much at first, then little. */
const EARLY_MS = [4000, 8000, 12_000, 20_000, 30_000];
const LATER_MS = 45_000;
const MOST_REFRESHES = 17;

/** The wait before the refresh of this number, from 0; null when there shall be none. */
const nextTracksRefresh = (refresh: number, complete: boolean) =>
  complete || refresh >= MOST_REFRESHES ? null : (EARLY_MS[refresh] ?? LATER_MS);

export type TrackListState = {
  loading: boolean;
  error: string | null;
  /** Absent while it loads, and after a failure. */
  list?: StreamedSubtitles;
};

type Watching = { load(): Promise<StreamedSubtitles>; onChange(state: TrackListState): void };

/** Reads the list of streamed tracks, and again while it grows. Answers the function that ends it. */
export const watchTrackList = ({ load, onChange }: Watching) => {
  let ended = false;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const refreshLater = (shown: StreamedSubtitles, refresh: number, { complete }: SubtitleTrackList) => {
    const delay = nextTracksRefresh(refresh, complete);
    if (delay === null) return;
    timer = setTimeout(async () => {
      const fresh = await readTrackList(shown.ticket.tracksUrl).catch(() => null);
      if (ended || !fresh) return;
      const tracks = keepEqual(shown.tracks, fresh.tracks);
      const list = tracks === shown.tracks ? shown : { ...shown, tracks };
      if (list !== shown) onChange({ loading: false, error: null, list });
      refreshLater(list, refresh + 1, fresh);
    }, delay);
  };

  const start = async () => {
    try {
      const list = await load();
      if (ended) return;
      onChange({ loading: false, error: null, list });
      refreshLater(list, 0, list);
    } catch (error) {
      if (!ended) onChange({ loading: false, error: (error as Error).message });
    }
  };
  void start();

  return () => {
    ended = true;
    clearTimeout(timer);
  };
};
