/** Longer than 5 minutes: a server marks anything shorter as watched almost at once. */
export const FILM_SECONDS = 380;
