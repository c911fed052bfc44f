/*
 * Puts the versions of a title in order by a list of keys. Each source becomes a profile of plain
 * values, the enabled keys compare two profiles one after the other, and the first to find a
 * difference decides. The preferred version is the first of the sorted ones, so the two agree
 * wherever they are given the same order.
 */
import type { JellyfinMediaSource } from "../../jellyfin/items";
import { buildPlaybackSourceProfile, type SourceProfile } from "./sourceProfile";
import {
  DEFAULT_VERSION_SORT_ORDER,
  normalizeVersionSortOrder,
  type VersionSortKey,
  type VersionSortOrder,
} from "./versionSortOrder";

/** Best version first. The order may be given as it is stored. */
export const sortMediaSources = <Source extends JellyfinMediaSource>(
  sources: readonly Source[],
  order: unknown = DEFAULT_VERSION_SORT_ORDER,
): Source[] => {
  // The server's order is added as the last key, so versions alike in all else keep the places
  // they came in.
  const compare = comparisonBy(normalizeVersionSortOrder(order));
  // Mapping first builds each profile once, not at every comparison, and spares the caller's
  // array, as sort works in place.
  return sources
    .map((source, position) => ({ source, profile: buildPlaybackSourceProfile(source, position) }))
    .sort((a, b) => compare(a.profile, b.profile))
    .map(({ source }) => source);
};

/** The version that plays when nobody chose one. */
export const pickPreferredMediaSource = <Source extends JellyfinMediaSource>(
  sources: readonly Source[],
  order?: unknown,
): Source | null => sortMediaSources(sources, order)[0] ?? null;

const comparisonBy = (order: VersionSortOrder) => {
  const keys = order.filter(({ enabled }) => enabled).map(({ key }) => key);
  return (a: SourceProfile, b: SourceProfile) => {
    for (const key of keys) {
      const difference = COMPARISONS[key](a, b);
      if (difference !== 0) return difference;
    }
    return 0;
  };
};

type Comparison = (a: SourceProfile, b: SourceProfile) => number;

/** Unknown values come last, whichever way the others are sorted. */
const highestFirst =
  (value: (profile: SourceProfile) => number): Comparison =>
  (a, b) =>
    Math.max(value(b) || 0, 0) - Math.max(value(a) || 0, 0);

const alphabetical =
  (text: (profile: SourceProfile) => string): Comparison =>
  (a, b) => {
    const [first, second] = [text(a).trim(), text(b).trim()];
    // An empty text goes behind a given one. Two empty ones are equal, which leaves it to the next
    // key.
    if (!first || !second) return Number(!first) - Number(!second);
    // Digits compare as numbers, so "cdn2" comes before "cdn10". Case and accents make no
    // difference.
    return first.localeCompare(second, undefined, { numeric: true, sensitivity: "base" });
  };

/**
 * Filled while the module loads, so the two helpers called here have to stand above it.
 */
const COMPARISONS: Record<VersionSortKey, Comparison> = {
  resolution: highestFirst((profile) => profile.resolution),
  bitrate: highestFirst((profile) => profile.bitrate),
  fileSize: highestFirst((profile) => profile.fileSize),
  providerName: alphabetical((profile) => profile.providerName || profile.name),
  codec: alphabetical((profile) => `${profile.codec} ${profile.container}`),
  jellyfinOrder: (a, b) => a.jellyfinOrder - b.jellyfinOrder,
};
