import type { Title } from "../contract/titles";

export const ANIME_GENRE = "Anime";
export const ANIMATION_GENRE = "Animation";

/** What the server knows of where an item was made, and the keywords that it has for it. */
type Origin = { ProductionLocations?: readonly string[]; OriginalLanguage?: string; Tags?: readonly string[] };

type ProviderIds = Readonly<Record<string, string | null | undefined>>;

/** Databases that list nothing but anime. */
const ANIME_PROVIDER_KEYS = new Set(["mal", "myanimelist", "anilist", "anidb", "kitsu"]);
const JAPAN = new Set(["japan", "jpn", "jp"]);
const JAPANESE = new Set(["ja", "jpn", "japanese"]);

/**
 * The server has no mark for anime, so an item's genres, tags, databases, origin and library have to tell. With the genres
 * alone only the genre "Anime" counts.
 */
export const isAnimeItem = (
  genres: readonly string[] = [],
  providerIds?: ProviderIds | null,
  inAnimeLibrary = false,
  item: Origin = {},
) =>
  inAnimeLibrary ||
  hasGenreNamed(genres, ANIME_GENRE) ||
  hasGenreNamed(item.Tags ?? [], ANIME_GENRE) ||
  hasAnimeProviderId(providerIds) ||
  (hasGenreNamed(genres, ANIMATION_GENRE) && madeInJapan(item));

/** The same for a title, when nothing more can be asked. */
export const isAnimeTitle = ({ anime, genres }: Pick<Title, "anime" | "genres">) =>
  anime ?? hasGenreNamed(genres, ANIME_GENRE);

const hasAnimeProviderId = (providerIds?: ProviderIds | null) => {
  for (const key in providerIds) {
    if (providerIds[key] && ANIME_PROVIDER_KEYS.has(key.toLowerCase())) return true;
  }
  return false;
};

const madeInJapan = ({ ProductionLocations = [], OriginalLanguage = "" }: Origin) =>
  ProductionLocations.some((place) => JAPAN.has(plain(place))) || JAPANESE.has(plain(OriginalLanguage));

export const hasGenreNamed = (genres: readonly string[], name: string) =>
  genres.some((genre) => genre.length === name.length && genre.toLowerCase() === name.toLowerCase());

const plain = (text: string) => text.trim().toLowerCase();
