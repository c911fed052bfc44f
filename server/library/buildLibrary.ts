import type { Scene } from "../scenes";
import { books } from "./books";
import { filmsAndSeries } from "./filmsAndSeries";
import { type Library, toLibrary } from "./Library";
import { liveTv } from "./liveTv";
import { music } from "./music";

/** Everything that the server holds, a line for each kind of media. */
export const buildLibrary = (size: Scene["library"]): Library =>
  toLibrary([...filmsAndSeries(size), ...music(size), ...books(size), ...liveTv(size)]);
