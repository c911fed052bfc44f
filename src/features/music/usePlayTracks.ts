/*
 * Builds the queue from the songs only when the returned function is called, then hands it to the
 * player with the index to begin at, which is 0 unless given.
 */
import { useCallback } from "react";
import { useAudio } from "../../source/audio/useAudio";
import type { Track } from "../../source/contract/music";
import { useSource } from "../../source/SourceProvider";
import { tracksQueue } from "./queueItems";

/** Plays these songs, from the one at a place on. */
export const usePlayTracks = (tracks: readonly Track[]) => {
  const source = useSource();
  const playQueue = useAudio((audio) => audio.playQueue);
  return useCallback(
    (start = 0) => playQueue(tracksQueue(tracks, source.getTrackUrl), start),
    [source, playQueue, tracks],
  );
};
