import type { Settings } from "../contract/settings";
import { LANGUAGE_NAMES, LONG_CODES } from "./languageNames";

/** Other ways to write a language's code. English names are how the settings hold them. */
const CODES = new Map([
  ...Object.entries(LONG_CODES).flatMap(([code, others]) => others.split(" ").map((other) => [other, code] as const)),
  ...["en", "ja", "es", "fr", "de", "it", "pt", "ko", "zh"].map(
    (code) => [(LANGUAGE_NAMES[code] ?? "").toLowerCase(), code] as const,
  ),
]);

const NAMES = new Map(Object.entries(LANGUAGE_NAMES));

/** One form for every way to write a language, so that two of them can be compared: "por", "pt-BR" and "Portuguese". */
export const normalizeLanguageToken = (language: string | undefined): string => {
  const [token = ""] = (language ?? "").trim().toLowerCase().split(/[-_]/);
  return CODES.get(token) ?? token;
};

/** The English name. */
export const languageName = (language: string | undefined): string | undefined =>
  NAMES.get(normalizeLanguageToken(language));

/** As the settings hold them; empty where the user has no wish. */
type TrackLanguages = { audioLanguage: string; subtitleLanguage: string };

/** Anime has wishes of its own, and is heard in Japanese unless the user says otherwise. */
export const languagesFor = (settings: Partial<Settings> | undefined, anime: boolean): TrackLanguages => {
  const { audioLanguage = "", subtitleLanguage = "" } = settings ?? {};
  if (!anime) return { audioLanguage, subtitleLanguage };
  return {
    audioLanguage: (settings?.animeAudioLanguage ?? "Japanese") || audioLanguage,
    subtitleLanguage: settings?.animeSubtitleLanguage || subtitleLanguage,
  };
};
