import type { MediaFragment } from "hls.js";

/**
 * The engine moves all parts along with one that lies elsewhere than its list said, and would look for others in the wrong
 * place. Those that it hasn't seen stay where the list has them, and reach from one to the next.
 */
export const tileParts = (parts: readonly MediaFragment[]) => {
  const isKnown = ({ startPTS }: MediaFragment) => startPTS !== undefined;
  for (const [index, part] of parts.entries()) {
    const before = parts[index - 1];
    if (isKnown(part)) continue;
    part.setStart(
      before && isKnown(before) ? before.start + before.duration : Math.max(part.playlistOffset, before?.start ?? 0),
    );
  }
  for (const [index, part] of parts.entries()) {
    const next = parts[index + 1];
    if (!isKnown(part) && next) part.setDuration(Math.max(0, next.start - part.start));
  }
};
