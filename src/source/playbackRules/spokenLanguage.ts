import type { Playback } from "../contract/playback";

/** Of the sound that plays, as its track names it. */
export const spokenLanguage = ({ audioTracks, audioTrackId }: Playback) =>
  audioTracks.find(({ id }) => id === audioTrackId)?.language;
