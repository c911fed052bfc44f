import { closestFirst, type Likeness, likenessOf } from "../../catalog/mediaSources/closestFirst";
import type { JellyfinMediaSource } from "../../jellyfin/items";
import type { PlaybackSession } from "../../source/contract/playback";
import type { SourceContext } from "../../source/SourceContext";
import type { VersionSources } from "./createVersionSources";

/** Where the query store keeps what the version was like that was played last of a film or a series. */
const keyOf = (titleId: string) => `played-version:${titleId}`;

/** The versions in the order that the user wants: the best first, or those most like what they played last. */
export const createVersionOrder = (
  context: Pick<SourceContext, "queryStore" | "source">,
  { loadSources, heldSources }: Pick<VersionSources, "loadSources" | "heldSources">,
) => {
  const inOrder = async (titleId: string, sources: JellyfinMediaSource[]) => {
    const settings = sources.length > 1 ? await context.source.getSettings().catch(() => undefined) : undefined;
    if (settings?.versionOrder !== "closest") return sources;
    const last = sources.find(({ VelmoriaPlayedLast }) => VelmoriaPlayedLast);
    const likeness = last ? likenessOf(last) : await context.queryStore.get(keyOf(titleId)).catch(() => undefined);
    return likeness ? closestFirst(sources, likeness as Likeness) : sources;
  };

  return {
    async loadSources(...wanted: Parameters<VersionSources["loadSources"]>) {
      const list = await loadSources(...wanted);
      return { ...list, sources: await inOrder(wanted[0], list.sources) };
    },
    notePlayed({ titleId, episodeId, mediaSourceId }: PlaybackSession) {
      const played = heldSources(episodeId ?? titleId)?.sources.find(({ Id }) => Id === mediaSourceId);
      if (played) context.queryStore.put(keyOf(titleId), likenessOf(played));
    },
  };
};
