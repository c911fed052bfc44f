import { languageName, normalizeLanguageToken } from "./languages";

const SIGNS_ALONE = /\b(?:signs?|songs?|forced)\b/i;
const WHOLE = /\b(?:full|dialogue)\b/i;
const ASIDE = /\b(?:sdh|cc|commentary)\b/i;
const DESCRIPTION = /des[ck]r|\bAD\b/i;
const UNTOLD = ["", "und", "mis", "mul", "zxx"];

export const tellsLanguage = (language: string | undefined) => !UNTOLD.includes(normalizeLanguageToken(language));

/** A track's language. Many files tell it in the track's name alone: "Japanese 5.1". */
export const languageOfTrack = (language: string | undefined, name = "") => {
  if (tellsLanguage(language)) return language;
  const [word] = /[a-zà-ž]+/i.exec(name) ?? [];
  return tellsLanguage(word) && languageName(word) ? normalizeLanguageToken(word) : language;
};

/** Few files flag the subtitles that translate only what is written or sung: "Signs & Songs". */
export const namesSignsAlone = (name = "") => SIGNS_ALONE.test(name) && !WHOLE.test(name);

/** Noises in words, and what its makers say of the film, are for those who choose them. */
export const isNamedAside = (name = "") => ASIDE.test(name);

/** "Audio Description", "Audiodescripción" and the like: a voice that tells what is to be seen. */
export const namesDescription = (name = "") => DESCRIPTION.test(name);
