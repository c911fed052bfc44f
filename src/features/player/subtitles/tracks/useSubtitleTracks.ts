/*
 * Watches the server's track list for one media version and holds its state for the component,
 * from the first load through the later refreshes.
 */
import { useEffect, useState } from "react";
import type { MediaKey } from "../../../../source/contract/playback";
import { useSource } from "../../../../source/SourceProvider";
import { type TrackListState, watchTrackList } from "./watchTrackList";

const NONE: TrackListState = { loading: false, error: null };
const LOADING: TrackListState = { loading: true, error: null };

/** The tracks that the server streams for a version; none where it doesn't. */
export const useSubtitleTracks = (media: MediaKey | undefined, isAfterPicture: boolean): TrackListState => {
  const source = useSource();
  // Taken apart so that a new key object with the same ids doesn't start the list over.
  const { itemId, mediaSourceId } = media ?? {};
  const [state, setState] = useState(media ? LOADING : NONE);

  useEffect(() => {
    if (!itemId || !mediaSourceId) return setState(NONE);
    // Comes before the check below, so the state is already loading while the picture is awaited.
    setState(LOADING);
    if (!isAfterPicture) return;
    return watchTrackList({ load: () => source.getSubtitleTracks({ itemId, mediaSourceId }), onChange: setState });
  }, [source, itemId, mediaSourceId, isAfterPicture]);

  return state;
};
