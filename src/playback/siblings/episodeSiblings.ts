/*
 * Finds items that may be copies of an episode and judges whether one really is. The finder asks
 * each scope by series, season, name and number, as far as the episode knows these, and merges the
 * answers by item id. Those questions cast a wide net and their rows come back unjudged, so the
 * caller has to put each through isSameEpisode.
 */
import type { JellyfinItem } from "../../jellyfin/items";
import { releaseDay } from "../../lib/parseRelease";
import type { AskScope, SiblingQuery, SiblingScope } from "./createSiblingScopes";
import { areSame, plainId, plainName, sharesProviderId } from "./itemFacts";

const FIELDS =
  "Name,Overview,PrimaryVersionId,PresentationUniqueKey,ProviderIds,ParentId,SeasonId,SeriesId,SeriesName,ParentIndexNumber,IndexNumber,PremiereDate,ProductionYear,Path,Tags,MediaSources";

/** A name this long tells an episode even without its series, unless it only counts: "Episode 1", "Chapter #3". */
const TELLING_LENGTH = 8;
const COUNTS = /^[^\s\d]+\s*#?\d+$/;

/**
 * A false query is a question the episode lacks the facts for. A scope without a limit isn't
 * asked: the number alone is never put to the whole server.
 */
type Place = { query?: SiblingQuery | false; limits: Partial<Record<SiblingScope, number>> };

/** Where other copies of an episode may be found. */
const placesFor = (episode: JellyfinItem): Place[] => {
  const { SeriesId, SeasonId, ParentId, IndexNumber, ParentIndexNumber } = episode;
  const season = SeasonId || ParentId;
  const name = plainName(episode.Name);
  const byNumber = { indexNumber: IndexNumber };
  const anywhere = { ...byNumber, parentIndexNumber: ParentIndexNumber };
  return [
    { query: !!SeriesId && { ...byNumber, parentId: SeriesId }, limits: { library: 800, global: 120, catalog: 800 } },
    {
      query: !!season && { ...byNumber, parentId: season, recursive: false },
      limits: { library: 800, global: 80, catalog: 300 },
    },
    { query: !!name && { ...anywhere, searchTerm: name }, limits: { library: 120, global: 80, catalog: 200 } },
    { query: IndexNumber !== undefined && anywhere, limits: { library: 500, catalog: 500 } },
  ];
};

export const isSameEpisode = (episode: JellyfinItem, other: JellyfinItem, isCatalogStream: boolean): boolean => {
  const name = plainName(episode.Name);
  const season = episode.SeasonId || episode.ParentId;
  const isLinked =
    areSame(episode.PrimaryVersionId?.trim(), other.PrimaryVersionId?.trim()) ||
    areSame(plainId(episode.PresentationUniqueKey), plainId(other.PresentationUniqueKey)) ||
    sharesProviderId(episode, other);
  // Both episode numbers have to be known. A missing season number takes the other's value, so
  // season 1 agrees with an unknown one but not with season 2.
  const hasSameNumber =
    areSame(episode.IndexNumber, other.IndexNumber) &&
    (episode.ParentIndexNumber ?? other.ParentIndexNumber) === (other.ParentIndexNumber ?? episode.ParentIndexNumber);
  const isInSeries =
    areSame(episode.SeriesId, other.SeriesId) || areSame(plainName(episode.SeriesName), plainName(other.SeriesName));
  const isInSeason = areSame(season, other.SeasonId) || areSame(season, other.ParentId);
  // For a stream the number is a must, even with a shared provider id, while name and date don't
  // matter.
  if (isCatalogStream) return hasSameNumber && (isInSeries || isInSeason || isLinked);

  const hasSameName = areSame(name, plainName(other.Name));
  const hasSameDate = areSame(releaseDay(episode.PremiereDate), releaseDay(other.PremiereDate));
  // "the pilot" and "episode 1" both have nine characters, but the second only counts and so tells
  // nothing without its series.
  const isTelling = name.length >= TELLING_LENGTH && !COUNTS.test(name);
  return (
    isLinked ||
    (hasSameNumber && isInSeries && (hasSameName || hasSameDate || !name)) ||
    (hasSameNumber && hasSameName && isTelling)
  );
};

/** Asks all scopes at once: each of these questions may take long. */
export const findEpisodes = (episode: JellyfinItem, ask: AskScope) => {
  const places = placesFor(episode);
  const rowsOn = async (scope: SiblingScope): Promise<JellyfinItem[]> => {
    const answers = await Promise.all(
      places.map(({ query, limits }) =>
        query && limits[scope]
          ? ask(scope, { ...query, limit: limits[scope], includeItemTypes: "Episode", fields: FIELDS })
          : [],
      ),
    );
    // Several questions may find the same item, which is kept once.
    return [...new Map(answers.flat().map((row) => [row.Id, row])).values()];
  };
  // The requests start here. The function returned only hands out these promises, so asking for a
  // scope again sends nothing new.
  const rows = { library: rowsOn("library"), global: rowsOn("global"), catalog: rowsOn("catalog") };
  return (scope: SiblingScope) => rows[scope];
};
