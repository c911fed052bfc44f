import type { RatingKeyStatus, RatingKeys } from "../../source/contract/settings";
import type { AppPrefs } from "../../source/preferenceDocuments";

/** Whether each key is there. The keys themselves never go back to a screen. */
export const ratingKeyStatus = (prefs: AppPrefs): RatingKeyStatus => ({
  tmdb: Boolean(prefs.tmdbApiKey?.trim()),
  omdb: Boolean(prefs.omdbApiKey?.trim()),
});

/** A blank key removes the one that is kept, an absent one leaves it. */
export const ratingKeyPrefs = ({ tmdb, omdb }: RatingKeys): Partial<AppPrefs> => ({
  ...(tmdb !== undefined && { tmdbApiKey: tmdb.trim() || undefined }),
  ...(omdb !== undefined && { omdbApiKey: omdb.trim() || undefined }),
});
