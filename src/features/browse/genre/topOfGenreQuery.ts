import type { LibraryPage } from "../../../source/contract/library";
import type { TitleKind } from "../../../source/contract/titles";
import { query } from "../../../source/query/query";

const ROW = 30;

/** The best titles of a genre, and how many it has. */
export const topOfGenreQuery = (kind: TitleKind, genres: readonly string[], anime?: "exclude") =>
  query<LibraryPage>({
    key: "genre",
    deps: [kind, genres, anime],
    load: (source) => source.getLibraryPage(kind, { sort: "rating", genres, anime, start: 0, limit: ROW }),
  });
