/** The one film that stands for all of them. */
export const FILM = "film.mp4";
/** How long it is, in seconds. */
export const FILM_SECONDS = 734;

export const TRAILER = "trailer.mp4";

export const subtitleFile = (language: string) => `subtitles-${language}.vtt`;
