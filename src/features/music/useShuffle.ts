import { useAudio } from "../../source/audio/useAudio";
import type { Track } from "../../source/contract/music";
import { usePlayTracks } from "./usePlayTracks";

/** Plays the songs in a random order, from any of them on. */
export const useShuffle = (tracks: readonly Track[]) => {
  const setShuffle = useAudio((audio) => audio.setShuffle);
  const play = usePlayTracks(tracks);
  return () => {
    setShuffle(true);
    play(Math.floor(Math.random() * tracks.length));
  };
};
