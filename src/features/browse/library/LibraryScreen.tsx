/*
 * Holds the sort and genre of one kind of title and turns them, with the user's settings, into a
 * view of the library. `usePagedLibrary` loads that view, and its result feeds the header's count,
 * the grid and the page's art. A key press changes the kept choice, which leads to another view on
 * the next render. The genre keys stand on the page except on a television, where the header has
 * them in its panel.
 */
import { LibraryTop } from "../../../navigation/LibraryTop";
import { Page } from "../../../navigation/Page";
import { usePageTop } from "../../../navigation/page/usePageTop";
import { useCountScreen } from "../../../navigation/usage/count";
import { animeModeFor } from "../../../source/anime/animeModes";
import type { LibrarySort } from "../../../source/contract/library";
import type { TitleKind } from "../../../source/contract/titles";
import { genreDef } from "../../../source/genres";
import { useSettings } from "../../../source/SettingsProvider";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { useKept } from "../../../ui/visit/useKept";
import { LIST_ART } from "../listPage";
import { NothingHere } from "../NothingHere";
import { GenreKeys } from "./GenreKeys";
import { LibraryHeader } from "./LibraryHeader";
import { PagedGrid } from "./PagedGrid";
import { useLibraryArt } from "./useLibraryArt";
import { usePagedLibrary } from "./usePagedLibrary";

/** All films, or all shows. */
export const LibraryScreen = ({ kind }: { kind: TitleKind }) => {
  useCountScreen(kind === "movie" ? "movies.open" : "shows.open");
  const { phone, tv, gutter } = useLayout();
  const settings = useSettings();
  // Both choices are kept under a name, and start as A to Z without a genre.
  const [sort, setSort] = useKept<LibrarySort>("sort", "az");
  const [genre, setGenre] = useKept<string | undefined>("genre", undefined);
  // The choice is a label, but the library is asked by the names that belong to it. Undefined has
  // to stay undefined, since it means no filter.
  const genres = genre === undefined ? undefined : genreDef(genre).names;
  // Depends on the genre as well as the settings, so it has to be worked out after `genres`.
  const anime = animeModeFor(settings, genres);

  const paged = usePagedLibrary({ kind, sort, genres, anime });
  const { titles, complete } = paged;
  // The key changes with the genre or the anime mode but not with the sort: without a genre it may
  // read "undefined|exclude".
  const art = useLibraryArt(`${genre}|${anime}`, paged);

  const name = kind === "movie" ? "Movies" : "Shows";
  const choices = { sort, onSort: setSort, genre, onGenre: setGenre };
  return (
    <Page name={name} {...LIST_ART} testID="library-screen" {...art} artHeight={phone ? 360 : 560}>
      <Box style={{ paddingTop: usePageTop(), paddingHorizontal: gutter, gap: phone ? 16 : 22 }}>
        <LibraryTop active={kind} />
        <LibraryHeader {...choices} kind={kind} counted={paged} />
        {!tv && <GenreKeys genre={genre} onGenre={setGenre} />}
        {complete && titles.length === 0 && (
          <NothingHere>{`Nothing in ${genre ? `${genre} in ` : ""}the library yet.`}</NothingHere>
        )}
        <PagedGrid paged={paged} label={name} testID="library-grid" moreTestID="library-more" />
      </Box>
    </Page>
  );
};
