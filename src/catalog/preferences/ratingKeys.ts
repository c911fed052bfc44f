import type { RatingKeyStatus, RatingKeys } from "../../source/contract/settings";
import type { AppPrefs } from "../../source/preferenceDocuments";

const prefNames = { tmdb: "tmdbApiKey", omdb: "omdbApiKey" } as const;

/** Whether each key is there. The keys themselves never go back to a screen. */
export const ratingKeyStatus = (prefs: AppPrefs): RatingKeyStatus => ({
  tmdb: Boolean(prefs.tmdbApiKey?.trim()),
  omdb: Boolean(prefs.omdbApiKey?.trim()),
});

/** A blank key removes the one that is kept, an absent one leaves it. */
export const applyRatingKeys = (prefs: AppPrefs, keys: RatingKeys): AppPrefs => {
  const changed = { ...prefs };
  for (const service of ["tmdb", "omdb"] as const) {
    const key = keys[service]?.trim();
    if (key) changed[prefNames[service]] = key;
    else if (key === "") delete changed[prefNames[service]];
  }
  return changed;
};
