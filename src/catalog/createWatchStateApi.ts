import { unique } from "../lib/lists";
import type { SessionSummary } from "../source/contract/session";
import type { WatchStateOperations } from "../source/contract/watchState";
import { heldEpisode } from "../source/heldEpisode";
import type { SourceContext } from "../source/SourceContext";
import { isWatched } from "./mapping/userData";
import { readOwnItem } from "./mediaSources/ownItem";

type WatchStateOptions = {
  /** Lets go of positions that playback reported and that no longer hold. */
  forgetReportedPositions(account: SessionSummary | null, target: { titleId?: string; episodeId?: string }): void;
  readPlace(seriesId: string): Promise<void>;
  /** Tells the server a mark of an item, also once more behind a place that is still on its way. */
  tellMark(itemId: string, tell: () => Promise<void>): Promise<void>;
};

/** Every change goes to the server first: when that fails, nothing changes here. */
export const createWatchStateApi = (
  context: SourceContext,
  { forgetReportedPositions, readPlace, tellMark }: WatchStateOptions,
): WatchStateOperations => {
  const begin = () => {
    const { userId } = context.session();
    const client = context.client();
    return {
      client,
      userId,
      account: context.source.getSession(),
      read: context.startRead(),
      /** The server drops an item's place, too, whenever it is told. */
      setPlayed: (itemId: string, played: boolean) => tellMark(itemId, () => client.setPlayed(userId, itemId, played)),
    };
  };

  const markEpisodes = async (episodeOrSeriesId: string, watched: boolean) => {
    const changed = context.noteEpisodes(episodeOrSeriesId, watched);
    context.emit();
    await Promise.all(changed.map((seriesId) => readPlace(seriesId)));
  };

  return {
    async setFavorite(titleId, favorite) {
      const { client, userId, read } = begin();
      // A card may name a film by the version that was begun, and lists of favourites know only the film's own id.
      const held = context.titles.get(titleId);
      const isBegun = held?.kind === "movie" && held.progress !== undefined;
      // Sent first: people press and leave.
      await client.setFavorite(userId, titleId, favorite);
      const ownId = isBegun ? (await readOwnItem(context, userId, titleId)).Id : titleId;
      if (ownId !== titleId) await client.setFavorite(userId, ownId, favorite);
      for (const id of unique([titleId, ownId])) context.noteEdit(id, { favorite, inMyList: favorite }, read);
      context.emit();
    },

    setInMyList: (titleId, inMyList) => context.source.setFavorite(titleId, inMyList),

    async setWatched(titleId, watched) {
      const { account, read, setPlayed } = begin();
      await setPlayed(titleId, watched);
      forgetReportedPositions(account, { titleId });
      context.noteEdit(titleId, { watched, progress: undefined }, read);

      if (context.titles.get(titleId)?.kind === "series" && context.isCurrent(read)) {
        return markEpisodes(titleId, watched);
      }
      context.emit();
    },

    async setEpisodeWatched(episodeId, watched) {
      const { account, read, setPlayed } = begin();
      const { otherIds = [] } = heldEpisode(context.titles, episodeId) ?? {};
      await Promise.all([episodeId, ...otherIds].map((id) => setPlayed(id, watched)));
      forgetReportedPositions(account, { episodeId });
      if (context.isCurrent(read)) await markEpisodes(episodeId, watched);
    },

    async removeFromContinueWatching(titleId, episodeId) {
      const { client, userId, account, read, setPlayed } = begin();
      const item = await client.getItem(episodeId ?? titleId, userId);
      if (!episodeId && item.Type === "Series") return context.source.removeShowFromContinueWatching(titleId);
      await setPlayed(episodeId ?? titleId, isWatched(item));
      forgetReportedPositions(account, { titleId, episodeId });
      context.noteEdit(titleId, { progress: undefined }, read);
      context.emit();
    },

    async removeShowFromContinueWatching(seriesId) {
      const { client, userId, account, read, setPlayed } = begin();
      const { Items: episodes = [] } = await client.getItems({
        userId,
        parentId: seriesId,
        includeItemTypes: "Episode",
        recursive: true,
        filters: "IsResumable",
        limit: 200,
        fields: "UserData",
      });
      for (const episode of episodes) await setPlayed(episode.Id, isWatched(episode));
      forgetReportedPositions(account, { titleId: seriesId });
      context.noteEdit(seriesId, { progress: undefined }, read);
      context.emit();
    },

    async reportProgress() {},
  };
};
