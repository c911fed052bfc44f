/*
 * Answers what is known of a title's versions, whether more may follow, and starts reads ahead of
 * need. A series is first replaced by one of its episodes; then everything goes through the
 * version sources that are passed in. The kept set of prefetches under way is shared between
 * calls: it stops a second read of the same item and limits the guesses.
 */
import { versionFromSource } from "../../catalog/mediaSources/versionFromSource";
import type { PlaybackOperations } from "../../source/contract/playback";
import type { SourceContext } from "../../source/SourceContext";
import type { VersionSources } from "./createVersionSources";

const MOST_GUESSES = 4;

type VersionReads = Pick<PlaybackOperations, "getVersions" | "versionsPending" | "prefetchVersions">;

/** What screens ask about versions. A series stands for the episode that it goes on with. */
export const createVersionReads = (context: SourceContext, versions: VersionSources): VersionReads => {
  const { loadSources, heldSources, isSearching, readOnOpen, isFreshPlaceholder } = versions;

  const prefetching = context.keep(new Set<string>());

  const seriesOf = (titleId: string) => {
    const title = context.titles.get(titleId);
    return title?.kind === "series" ? title : undefined;
  };
  const nextEpisodeOf = (titleId: string) => seriesOf(titleId)?.nextEpisode?.id;

  // The session throws when nobody is signed in. As undefined, that lets prefetchVersions answer
  // false instead of failing.
  const signedInUser = () => {
    try {
      return context.session().userId;
    } catch {
      return undefined;
    }
  };

  return {
    async getVersions(titleId, episodeId = nextEpisodeOf(titleId)) {
      const { sources } = await loadSources(titleId, episodeId);
      return sources.map(versionFromSource);
    },

    versionsPending: (titleId, episodeId = nextEpisodeOf(titleId)) => {
      const itemId = episodeId ?? titleId;
      // With nothing held this compares undefined with false, so an item without a list isn't
      // pending, even if a search for it is running.
      return heldSources(itemId)?.complete === false && isSearching(itemId);
    },

    prefetchVersions(titleId, episodeId, { direct = false } = {}) {
      const series = seriesOf(titleId);
      // The episode in progress goes before the next one here, whereas getVersions falls back on
      // the next episode only.
      const wanted = episodeId ?? series?.progress?.episodeId ?? series?.nextEpisode?.id;
      if (series && !wanted) return false;
      if (!direct && !wanted && !context.titles.has(titleId)) return false;
      const userId = signedInUser();
      if (!userId) return false;

      const itemId = wanted ?? titleId;
      // Has to come before the check for held sources: a guessed item usually has a list already,
      // and would be turned away there without being confirmed.
      if (direct && readOnOpen(itemId)) return true;
      if (heldSources(itemId) || prefetching.has(itemId)) return false;
      if (isFreshPlaceholder(userId, itemId)) return false;
      // A direct read passes this limit but still counts towards it, since it joins the same set
      // below.
      if (!direct && prefetching.size >= MOST_GUESSES) return false;

      prefetching.add(itemId);
      // Nobody awaits this read, so its failure is swallowed, and the place in the set is freed
      // either way.
      loadSources(titleId, wanted, { guess: !direct })
        .catch(() => {})
        .finally(() => prefetching.delete(itemId));
      return true;
    },
  };
};
