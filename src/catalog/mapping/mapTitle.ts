/*
 * Translates one server item into the app's title record. What a title must have gets a neutral
 * default, such as an empty text or list, while what may be unknown goes into the second argument
 * of `withKnown`, which leaves out keys whose value is undefined. Pictures, people, release dates
 * and the user's own data come from the sibling mappers, and the remaining fields are read
 * straight off the item.
 */
import type { JellyfinItem } from "../../jellyfin/items";
import { plainText } from "../../lib/plainText";
import { withKnown } from "../../lib/withKnown";
import { ANIMATION_GENRE, hasGenreNamed, isAnimeItem } from "../../source/anime/isAnimeItem";
import type { Scores, Title } from "../../source/contract/titles";
import { mapPeople } from "./mapPeople";
import type { Pictures } from "./pictures";
import { isReleased, premiereOf, yearOf } from "./release";
import { images } from "./titleImages";
import { isFavorite, isWatched, minutes, progressOf } from "./userData";

/** Undefined when the item was read without the fields that could tell. */
const animeFlag = (item: JellyfinItem): boolean | undefined => {
  const { Genres = [], ProviderIds, ProductionLocations } = item;
  if (isAnimeItem(Genres, ProviderIds, false, item)) return true;
  // Without provider ids the answer stays open. Animation also needs its production locations,
  // where an empty list counts as an answer: `[]` is truthy, so such an item yields false, not
  // undefined.
  const canTell = ProviderIds && (ProductionLocations || !hasGenreNamed(Genres, ANIMATION_GENRE));
  return canTell ? false : undefined;
};

/** A film or a series, without its versions, seasons and trailers: those are read apart. */
export const mapTitle = (item: JellyfinItem, pictures: Pictures): Title => {
  // Whatever isn't a series counts as a movie here, even an episode.
  const isSeries = item.Type === "Series";
  const { Imdb, Tmdb, Tvdb } = item.ProviderIds ?? {};
  const { poster, backdrop, thumb, logo, namedThumb } = images(item, pictures);
  const { cast, director } = mapPeople(item, pictures);
  const favorite = isFavorite(item);
  // Ids and texts use `||`, so an empty `Tmdb` leaves no `tmdb` key.
  return withKnown<Title>(
    {
      id: item.Id,
      kind: isSeries ? "series" : "movie",
      name: item.Name ?? "",
      year: yearOf(item),
      certification: item.OfficialRating ?? "",
      genres: item.Genres ?? [],
      overview: plainText(item.Overview),
      poster,
      backdrop,
      thumb,
      scores: scoresOf(item),
      cast,
      versions: [],
      seasons: [],
      trailers: [],
      similarIds: [],
      favorite,
      watched: isWatched(item),
      inMyList: favorite,
    },
    {
      releaseDate: premiereOf(item),
      addedAt: item.DateCreated || undefined,
      imdb: Imdb || undefined,
      tmdb: Tmdb || undefined,
      tvdb: Tvdb || undefined,
      anime: animeFlag(item),
      upcoming: isReleased(item) ? undefined : true,
      runtimeMin: isSeries ? undefined : minutes(item.RunTimeTicks),
      logo,
      namedThumb,
      director,
      tagline: item.Taglines?.[0] || undefined,
      network: isSeries ? item.Studios?.[0]?.Name || undefined : undefined,
      progress: isSeries ? undefined : progressOf(item),
    },
  );
};

const scoresOf = (item: JellyfinItem): Scores => {
  // A rating of 0 is treated like a missing one, and gives an empty object.
  const tmdb = communityRating(item);
  return tmdb ? { tmdb } : {};
};

/** "7.0"; nothing for an item that nobody has rated. */
export const communityRating = ({ CommunityRating }: JellyfinItem) =>
  CommunityRating ? CommunityRating.toFixed(1) : undefined;
