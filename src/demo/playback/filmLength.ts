/** How long the one film is that stands for all of them, in seconds. */
export const FILM_SECONDS = 734;
