import { useEffect, useState } from "react";
import type { MediaKey } from "../../../../source/contract/playback";
import { useSource } from "../../../../source/SourceProvider";
import { afterPicture } from "../../afterPicture";
import { type TrackListState, watchTrackList } from "./watchTrackList";

const NONE: TrackListState = { loading: false, error: null };
const LOADING: TrackListState = { loading: true, error: null };

/** The tracks that the server streams for a version; none where it doesn't. */
export const useSubtitleTracks = (media: MediaKey | undefined): TrackListState => {
  const source = useSource();
  const { itemId, mediaSourceId } = media ?? {};
  const [state, setState] = useState(media ? LOADING : NONE);

  useEffect(() => {
    if (!itemId || !mediaSourceId) return setState(NONE);
    setState(LOADING);
    const load = async () => {
      await afterPicture();
      return source.getSubtitleTracks({ itemId, mediaSourceId });
    };
    return watchTrackList({ load, onChange: setState });
  }, [source, itemId, mediaSourceId]);

  return state;
};
