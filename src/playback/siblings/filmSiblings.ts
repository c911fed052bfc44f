import type { JellyfinItem } from "../../jellyfin/items";
import { releaseDay } from "../../lib/parseRelease";
import type { AskScope, SiblingScope } from "./createSiblingScopes";
import { areSame, plainName, sharesProviderId } from "./itemFacts";

const FIELDS =
  "Name,ProviderIds,PremiereDate,ProductionYear,PrimaryVersionId,PresentationUniqueKey,RunTimeTicks,Path,Tags,MediaSources";

/** Namesakes are told apart by their year. A film without one takes any catalogue stream of its name. */
export const isSameFilm = (film: JellyfinItem, other: JellyfinItem, scope: SiblingScope): boolean =>
  sharesProviderId(film, other) ||
  (areSame(plainName(film.Name), plainName(other.Name)) &&
    (areSame(film.ProductionYear, other.ProductionYear) ||
      areSame(releaseDay(film.PremiereDate), releaseDay(other.PremiereDate)) ||
      (scope === "catalog" && film.ProductionYear === undefined)));

/** One scope after another: most films are found on the first. */
export const findFilms =
  (film: JellyfinItem, ask: AskScope) =>
  (scope: SiblingScope): Promise<JellyfinItem[]> =>
    ask(scope, {
      searchTerm: plainName(film.Name),
      includeItemTypes: "Movie",
      fields: FIELDS,
      limit: scope === "catalog" ? 300 : 120,
    });
