/*
 * Keeps copies of downloaded titles for each owner and gives them back when the server can't be
 * read. Saving first fills the seasons that hold downloads, if need be from the copy saved before,
 * so a failed read doesn't wipe out episodes that were already kept. Reading lays the unsent
 * changes over the copy and puts the saved poster in place of its pictures.
 */
import { unique } from "../../lib/lists";
import type { Season, Title } from "../../source/contract/titles";
import type { SourceContext } from "../../source/SourceContext";
import type { TitleDownloads } from "./TitleDownloads";
import { type Unsent, withUnsent } from "./withUnsent";

export type OfflineCopies = ReturnType<typeof createOfflineCopies>;

/** Keeps the titles of downloads readable without a server. Without downloads there is nothing to keep. */
export const createOfflineCopies = (
  context: SourceContext,
  { downloads, unsent = () => undefined }: { downloads?: TitleDownloads; unsent?: Unsent },
) => {
  /** Seasons of which something is saved need their episodes; what can't be read now is taken from the last copy. */
  const withSavedSeasons = async (title: Title, owner: string, { copies, savedEpisodes }: TitleDownloads) => {
    const saved = unique(savedEpisodes(title.id).flatMap(({ seasonId }) => seasonId ?? []));
    // A season without downloads passes even when its episodes aren't loaded, which spares a
    // request for it.
    const isComplete = (season: Season) => !saved.includes(season.id) || season.episodes.length > 0;
    const seasons = await Promise.all(
      title.seasons.map(async (season) => {
        if (isComplete(season)) return season;
        // A failed read turns into an empty list, which leaves the season incomplete for the
        // repair below instead of failing the whole copy.
        const episodes = await context.source.getSeasonEpisodes(title.id, season.id).catch(() => []);
        return { ...season, episodes };
      }),
    );
    // Seasons with downloads that the title itself no longer lists.
    const missing = saved.filter((id) => !seasons.some((season) => season.id === id));
    if (missing.length === 0 && seasons.every(isComplete)) return seasons;

    const earlier = new Map((await copies.get(owner, title.id))?.seasons.map((season) => [season.id, season]));
    const repaired = seasons.map((season) => (isComplete(season) ? season : (earlier.get(season.id) ?? season)));
    const restored = missing.flatMap((id) => earlier.get(id) ?? []);
    // Restored seasons are appended, so they need sorting: 1 and 3 with a restored 2 become 1, 2,
    // 3.
    return restored.length > 0 ? [...repaired, ...restored].sort((a, b) => a.number - b.number) : repaired;
  };

  return {
    async keepOffline(title: Title) {
      if (!downloads?.titleIds().has(title.id)) return;
      const read = context.startRead();
      const owner = context.owner();
      const seasons = title.kind === "series" ? await withSavedSeasons(title, owner, downloads) : title.seasons;
      // The read and the owner were taken before the waiting. If the read is no longer current by
      // now, nothing is saved.
      if (context.isCurrent(read)) await downloads.copies.save(owner, { ...title, seasons });
    },

    async offlineCopy(titleId: string): Promise<Title | null> {
      const saved = await downloads?.copies.get(context.owner(), titleId);
      if (!saved) return null;
      const copy = withUnsent(saved, unsent);
      const poster = await downloads?.posterFor(titleId);
      if (!poster) return copy;
      // One picture serves for all three places. The logo goes, as the poster can't stand in for
      // it.
      const { logo: _logo, ...title } = copy;
      return { ...title, poster, backdrop: poster, thumb: poster };
    },
  };
};
