/** The one film that stands for all of them. */
export const FILM = "film.mp4";
/** How long it is, in seconds. */
export const FILM_SECONDS = 734;
/** Its title; it was made for the demo. */
export const ATTRIBUTION = "Velmoria demo film";

export const TRAILER = "trailer.mp4";

export const subtitleFile = (language: string) => `subtitles-${language}.vtt`;
