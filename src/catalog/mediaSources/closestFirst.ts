import type { JellyfinMediaSource } from "../../jellyfin/items";
import type { Version } from "../../source/contract/titles";
import { releaseOf } from "./releaseLabel";
import { versionFromSource } from "./versionFromSource";

/** What makes versions of different episodes alike. */
export type Likeness = Pick<Version, "resolution"> & { release: string };

const RESOLUTIONS: readonly Version["resolution"][] = ["SD", "720p", "1080p", "4K"];

export const likenessOf = (source: JellyfinMediaSource): Likeness => ({
  resolution: versionFromSource(source).resolution,
  release: releaseOf(source.Name ?? ""),
});

/** The versions most like another one first: by their resolution, then by their release. Equals stay as they were. */
export const closestFirst = <Source extends JellyfinMediaSource>(
  sources: readonly Source[],
  to: Likeness,
): Source[] => {
  const distances = new Map(
    sources.map((source) => {
      const { resolution, release } = likenessOf(source);
      const steps = Math.abs(RESOLUTIONS.indexOf(resolution) - RESOLUTIONS.indexOf(to.resolution));
      return [source, steps + (release === to.release ? 0 : 0.5)];
    }),
  );
  return [...sources].sort((one, other) => distances.get(one)! - distances.get(other)!);
};
