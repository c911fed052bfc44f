import type { AudioState } from "../../../source/audio/AudioEngine";

/** With what a Jam begins while something is queued; nothing when that holds no songs. */
export const jamStart = ({ queue, current, position }: Pick<AudioState, "queue" | "current" | "position">) => {
  // Chapters of audiobooks can't be shared.
  const songs = queue.filter(({ trackId }) => trackId !== undefined);
  if (songs.length === 0) return undefined;
  const place = songs.findIndex(({ id }) => id === current?.id);
  return {
    trackIds: songs.flatMap(({ trackId }) => trackId ?? []),
    index: Math.max(place, 0),
    sec: place < 0 ? 0 : position,
  };
};
