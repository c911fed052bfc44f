/*
 * Waits until the films are prepared, as a step of its own.
 */
import { prepareFilms } from "./films";

await prepareFilms();
