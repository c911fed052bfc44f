import type { Features } from "../contract/features";
import type { Settings } from "../contract/settings";
import { ANIME_GENRE, hasGenreNamed } from "./isAnimeItem";

type AnimeSettings = Pick<Settings, "animeElsewhere" | "animeSection"> | null | undefined;

export const hidesAnime = (settings: AnimeSettings) => settings?.animeElsewhere === "hide";

/** What a library page does with anime. Whoever asks for the anime genre sees it in full. */
export const animeModeFor = (settings: AnimeSettings, genres: readonly string[] = []): "exclude" | undefined =>
  hidesAnime(settings) && !hasGenreNamed(genres, ANIME_GENRE) ? "exclude" : undefined;

/** Anime that is hidden elsewhere always has a place of its own. */
export const showsAnimeKey = (features: Pick<Features, "anime">, settings: AnimeSettings) =>
  features.anime && (settings?.animeSection === true || hidesAnime(settings));
