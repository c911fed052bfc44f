/** Long enough for its last minutes to be a small part of it, as rules about places in films expect. */
export const FILM_SECONDS = 20 * 60;

/** What is really made of a film: the rest repeats it. */
export const LOOP_SECONDS = 4 * 60;
