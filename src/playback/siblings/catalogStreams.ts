import type { JellyfinItem, JellyfinMediaSource } from "../../jellyfin/items";
import { canonicalSourcePath } from "./canonicalSourcePath";
import { plainId, plainName } from "./itemFacts";

/** Whether the companion plugin made this item for a stream of its catalogue. Each of those lists its neighbours, too. */
export const isCatalogStream = ({ Tags = [] }: JellyfinItem, tag: string | null) =>
  tag !== null && Tags.some((held) => plainId(held) === plainId(tag));

const DETAILS = /\b(4k|2160p|1080p|720p|480p|web-?dl|web-?rip|blu-?ray|hdtv|mbps|gb|mb)\b/i;

/** The one source among those listed that is the item's own. */
export const ownSourceOf = (item: JellyfinItem): JellyfinMediaSource | undefined => {
  const path = canonicalSourcePath(item.Path);
  const isAtPath = (source: JellyfinMediaSource) => path !== "" && canonicalSourcePath(source.Path) === path;
  const isNamed = ({ Name }: JellyfinMediaSource) => plainName(Name) !== plainName(item.Name);
  const isDetailed = ({ Name = "" }: JellyfinMediaSource) => DETAILS.test(Name);

  const own = (item.MediaSources ?? []).filter((source) => source.Id === item.Id || isAtPath(source));
  const labelled = own.filter((source) => isNamed(source) && isDetailed(source));
  const score = (source: JellyfinMediaSource) =>
    (source.Id === item.Id ? 4 : 0) +
    (isAtPath(source) ? 4 : 0) +
    (isNamed(source) ? 3 : 0) +
    (isDetailed(source) ? 6 : 0) +
    (source.MediaStreams?.length ? 1 : 0);
  return (labelled.length > 0 ? labelled : own).sort((a, b) => score(b) - score(a))[0];
};
