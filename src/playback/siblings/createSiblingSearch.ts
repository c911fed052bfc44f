/*
 * Widens the sources known for a film or an episode by those of sibling items. For each scope the
 * finder supplies candidate rows, isSibling drops those that don't match, and gather reads the
 * sources of the rest and merges them. The whole server comes first and ends the search if it adds
 * a source. Streams of the catalogue come next, and the user's libraries are used only when there
 * are no such streams.
 */
import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { JellyfinItem, JellyfinMediaSource } from "../../jellyfin/items";
import { isCatalogStream, ownSourceOf } from "./catalogStreams";
import { createSiblingScopes, type SiblingScope } from "./createSiblingScopes";
import { createSourceSet } from "./createSourceSet";
import { findEpisodes, isSameEpisode } from "./episodeSiblings";
import { findFilms, isSameFilm } from "./filmSiblings";
import { type ResolvedPlaybackInfo, readSources } from "./readSources";

/** Adds the versions of an item that the server holds as items of their own. */
export const createSiblingSearch = (client: JellyfinClient, userId: string, catalogStreamTag: string | null) => {
  const ask = createSiblingScopes(client, userId, catalogStreamTag);
  const isStream = (row: JellyfinItem) => isCatalogStream(row, catalogStreamTag);

  const sourcesOf = async (row: JellyfinItem): Promise<JellyfinMediaSource[]> => {
    // A row without sources costs requests of its own. A stream's list also holds its neighbours,
    // so it is cut down to the stream's own source.
    if (!row.MediaSources?.length) return (await readSources(client, userId, row.Id)).info.MediaSources;
    if (!isStream(row)) return row.MediaSources;
    const own = ownSourceOf(row);
    return own ? [own] : [];
  };

  const gather = async (
    current: ResolvedPlaybackInfo,
    rows: readonly JellyfinItem[],
    held = current.info.MediaSources,
  ): Promise<ResolvedPlaybackInfo> => {
    const sources = createSourceSet();
    // What is held goes in first: it leads the list, and its details stay when a row brings the
    // same file again.
    sources.add(held, current.itemId);
    // A row that can't be read adds nothing, and the others still count.
    for (const row of rows) sources.add(await sourcesOf(row).catch(() => []), row.Id);
    const MediaSources = sources.list();
    return MediaSources.length > 0 ? { ...current, info: { ...current.info, MediaSources } } : current;
  };

  return async (item: JellyfinItem, current: ResolvedPlaybackInfo): Promise<ResolvedPlaybackInfo> => {
    const known = current.info.MediaSources.length;
    const isSibling = (row: JellyfinItem, scope: SiblingScope) => {
      // The whole server may know more of the item than the user's libraries.
      if (row.Id === item.Id) return scope === "global" && (row.MediaSources?.length ?? 0) > known;
      if (scope === "catalog" && !isStream(row)) return false;
      return item.Type === "Episode" ? isSameEpisode(item, row, isStream(row)) : isSameFilm(item, row, scope);
    };
    const find = item.Type === "Episode" ? findEpisodes(item, ask) : findFilms(item, ask);
    const siblingsOn = async (scope: SiblingScope) => (await find(scope)).filter((row) => isSibling(row, scope));

    const everywhere = await gather(current, await siblingsOn("global"));
    // Counted after merging, so a copy that is only the same file again doesn't end the search.
    if (everywhere.info.MediaSources.length > known) return everywhere;

    // The catalogue's streams take the place of what is held. One that lists no source has none.
    const streams = await siblingsOn("catalog");
    const withSources = streams.filter(({ MediaSources }) => MediaSources?.length);
    // The empty list drops the held sources. If no stream yields a source either, gather gives
    // back the current answer unchanged.
    if (streams.length > 0) return gather(current, withSources, []);

    return gather(current, await siblingsOn("library"));
  };
};
