/** The films are made on first use, which on a busy machine takes longer than any test waits for a picture. */
export { prepareFilms as default } from "../server/media/films";
