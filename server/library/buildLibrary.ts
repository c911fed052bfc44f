import type { Scene } from "../scenes";
import { books } from "./books";
import { filmsAndSeries } from "./filmsAndSeries";
import { type Library, toLibrary } from "./Library";
import { liveTv } from "./liveTv";
import { music } from "./music";
import { untidyTitles } from "./untidyTitles";

/** Everything that the server holds, a line for each kind of media. */
export const buildLibrary = ({ library: size, isUntidy }: Pick<Scene, "library" | "isUntidy">): Library =>
  toLibrary([
    ...filmsAndSeries(size),
    ...(isUntidy ? untidyTitles() : []),
    ...music(size),
    ...books(size),
    ...liveTv(size),
  ]);
