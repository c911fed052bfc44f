import type { JellyfinItem } from "../../jellyfin/items";
import type { Home } from "../../source/contract/home";
import type { HomeRowSetting } from "../../source/contract/settings";
import type { Title } from "../../source/contract/titles";
import type { ReadStart, SourceContext } from "../../source/SourceContext";
import { mapTitle } from "../mapping/mapTitle";
import type { Pictures } from "../mapping/pictures";
import { isReleased } from "../mapping/release";
import { seriesFromEpisode } from "../mapping/seriesFromEpisode";
import { similarItems } from "../titles/similarItems";
import { composeRows, shownLists, withLateRows } from "./composeRows";
import type { AnimeFinder } from "./createAnimeFinder";
import type { OptionalReads } from "./createOptionalReads";
import { createOverviewFinder } from "./createOverviewFinder";
import { type DiscoveredRows, discoveryItemsFor } from "./discoveryRows";
import type { HomeLists } from "./HomeLists";
import { featured } from "./ranking";
import { isEpisode, titleIdOf, toRowItem } from "./rowItems";

/** Films and series like a title. Undefined when the server answers none: that may be a failure, too. */
const findSimilar = async (
  context: SourceContext,
  userId: string,
  titleId: string,
): Promise<JellyfinItem[] | undefined> => {
  const read = context.startRead();
  const items = await similarItems(context.client(), context.gates().pluginPages, userId, titleId, 24);
  context.assertCurrent(read);
  if (items.length === 0) return undefined;
  return items.filter((item) => (item.Type === "Movie" || item.Type === "Series") && isReleased(item));
};

type HomeBuilderParts = {
  pictures: () => Pictures;
  optionalReads: OptionalReads;
  discovered: () => DiscoveredRows;
  /** The page as it was last. */
  lastHome: () => Promise<Home | undefined>;
};

type HomeMaterial = {
  userId: string;
  lists: HomeLists;
  /** When the lists were asked for. */
  read: ReadStart;
  rows: readonly HomeRowSetting[];
  /** Given by those who don't want anime here. */
  anime?: AnimeFinder;
};

/**
 * A film with the place that was reached in another version of it: to a server, that is an item of its own, and the list
 * of what was begun names no other.
 */
const withBegunVersion = (film: JellyfinItem, begun: readonly JellyfinItem[]): JellyfinItem => {
  const { Type, Name, ProductionYear, UserData } = film;
  if (Type !== "Movie" || !ProductionYear || UserData?.PlaybackPositionTicks || UserData?.Played) return film;
  const isSameFilm = (item: JellyfinItem) =>
    item.Type === Type && item.Name === Name && item.ProductionYear === ProductionYear;
  const { PlaybackPositionTicks, LastPlayedDate } = begun.find(isSameFilm)?.UserData ?? {};
  return PlaybackPositionTicks ? { ...film, UserData: { ...UserData, PlaybackPositionTicks, LastPlayedDate } } : film;
};

export const createHomeBuilder = (
  context: SourceContext,
  { pictures, optionalReads, discovered, lastHome }: HomeBuilderParts,
) => {
  const overviews = createOverviewFinder(context);
  /** What is like the titles watched last. */
  const similarTo = context.keep(new Map<string, JellyfinItem[]>());
  /** What was found for an earlier page, and says no more about its titles: the user may have marked them since. */
  const told = new WeakSet<JellyfinItem>();

  const learnSimilar = async (userId: string, titleId: string) => {
    const found = await findSimilar(context, userId, titleId);
    if (found) similarTo.set(titleId, found);
    return Boolean(found?.length);
  };

  /** What the lists don't hold, so far as it comes in time. */
  const readExtras = async (userId: string, heroes: readonly Title[], watched?: JellyfinItem) => {
    const unread = heroes.filter(overviews.isMissing);
    if (unread.length > 0) {
      const ids = unread.map(({ id }) => id);
      optionalReads.start(`overviews of ${ids}`, () => overviews.find(userId, ids));
    }
    const watchedId = watched ? titleIdOf(watched) : "";
    if (watchedId && !similarTo.has(watchedId)) {
      optionalReads.start(`similar to ${watchedId}`, () => learnSimilar(userId, watchedId));
    }
    const isWhole = await optionalReads.settle();
    return { similar: similarTo.get(watchedId) ?? [], found: discovered(), isWhole };
  };

  return async ({ userId, lists, read, rows, anime }: HomeMaterial): Promise<Home> => {
    const art = pictures();
    const keep = (item: JellyfinItem) =>
      isEpisode(item)
        ? context.rememberSeriesOf(seriesFromEpisode(item, art), read)
        : context.remember(mapTitle(withBegunVersion(item, lists.resume), art), read);
    const isShown = (item: JellyfinItem) => isReleased(item) && !anime?.isAnime(item);
    const isShownTitle = (item: JellyfinItem) => !isEpisode(item) && isShown(item);

    await anime?.learn(Object.values({ ...lists, favorites: [] }).flat());
    const shown = shownLists(lists, isShown);
    const heroes = featured(shown).map(keep);
    const { similar, found, isWhole } = await readExtras(userId, heroes, shown.resume[0]);
    const extras = [...similar, ...[...found.values()].flat()];
    await anime?.learn(extras);
    context.assertCurrent(read);

    const itemRows = composeRows(rows, { ...shown, similar: similar.filter(isShownTitle) }, (rowId) =>
      discoveryItemsFor(rowId, found).filter(isShownTitle),
    );
    // An episode can't tell whether its series is in My List.
    const listed = new Set([...lists.favorites, ...itemRows.flatMap(({ items }) => items)]);
    for (const item of listed) {
      if (!isEpisode(item) && !(told.has(item) && context.titles.has(item.Id))) keep(item);
    }
    for (const item of extras) told.add(item);
    // Of several places in a series the latest counts, and what is next in it counts before them all.
    for (const item of [...[...shown.resume].reverse(), ...shown.nextUp]) keep(item);

    const made = itemRows.map(({ items, ...row }) => ({
      ...row,
      items: items.map((item) => toRowItem(item, row.kind, art)),
    }));
    return {
      heroIds: heroes.map(({ id }) => id),
      rows: isWhole ? made : withLateRows(rows, made, (await lastHome())?.rows ?? []),
    };
  };
};
