/*
 * Resolves a genre to its label and the server's names for it, then reads the best rated films and
 * shows in two separate queries. Those two reads supply the header's totals, the page's art and
 * the rows. The choice in `show` decides between the rows and a paged grid of one kind, and `sort`
 * applies to the grid alone. The header and the rows' "See all" both set `show`, so that there is
 * one state to follow.
 */
import { titleArt } from "../../../cards/titleArt";
import { Page } from "../../../navigation/Page";
import { usePageTop } from "../../../navigation/page/usePageTop";
import { animeModeFor } from "../../../source/anime/animeModes";
import type { LibraryPage, LibrarySort } from "../../../source/contract/library";
import type { TitleKind } from "../../../source/contract/titles";
import { genreDef } from "../../../source/genres";
import { useRetry } from "../../../source/hooks/useRetry";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { useSettings } from "../../../source/SettingsProvider";
import { LoadFailed } from "../../../ui/kit/LoadFailed";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { useKept } from "../../../ui/visit/useKept";
import { PagedGrid } from "../library/PagedGrid";
import { usePagedLibrary } from "../library/usePagedLibrary";
import { LIST_ART } from "../listPage";
import { GenreHeader } from "./GenreHeader";
import { GenreRows } from "./GenreRows";
import type { GenreShow } from "./genreShows";
import { MoreGenres } from "./MoreGenres";

const ROW = 30;

/** The best titles of a genre, and how many it has. */
const topOfGenreQuery = (kind: TitleKind, genres: readonly string[], anime?: "exclude") =>
  query<LibraryPage>({
    key: "genre",
    deps: [kind, genres, anime],
    // The total comes with the same page as the titles, so the header's count needs no request of
    // its own.
    load: (source) => source.getLibraryPage(kind, { sort: "rating", genres, anime, start: 0, limit: ROW }),
  });

/** The films and shows of a genre, by its label or by one of the server's names for it. */
export const GenreScreen = ({ genre }: { genre: string }) => {
  const { phone, gutter } = useLayout();
  const settings = useSettings();
  const { label, names } = genreDef(genre);
  const anime = animeModeFor(settings, names);

  const movies = useQuery(topOfGenreQuery("movie", names, anime));
  const shows = useQuery(topOfGenreQuery("series", names, anime));
  useRetry(movies);
  useRetry(shows);
  // A query that still has data doesn't count as failed, even if it also holds an error: what is
  // known stays on show.
  const failures = [movies, shows].filter(({ data, error }) => !data && error !== undefined);

  const [show, setShow] = useKept<GenreShow>("show", "all");
  const [sort, setSort] = useKept<LibrarySort>("sort", "rating");
  // For "all" the kind is "movie" merely to have a value. The last argument of usePagedLibrary is
  // false then, and no grid is drawn.
  const kind = show === "shows" ? "series" : "movie";
  const paged = usePagedLibrary({ kind, sort, genres: names, anime }, show !== "all");

  const side = { paddingHorizontal: gutter };
  const drawTitles = () => {
    // Comes before the look at the failures: the grid has a read of its own, and is drawn even if
    // the best titles couldn't be loaded.
    if (show !== "all") {
      return (
        <Box style={side}>
          <PagedGrid
            paged={paged}
            label={show === "movies" ? "Movies" : "Shows"}
            testID={`genre-grid-${show}`}
            moreTestID="genre-more"
          />
        </Box>
      );
    }
    const [failure] = failures;
    // One failed kind is enough to replace the rows of both. The message gives the first error,
    // while its key reloads whichever of the two failed.
    if (!failure) return <GenreRows label={label} movies={movies.data} shows={shows.data} onSeeAll={setShow} />;
    const reload = () => failures.forEach(({ reload }) => void reload());
    return <LoadFailed title="This genre couldn't load" error={failure.error} onRetry={reload} />;
  };

  return (
    <Page
      name={label}
      {...LIST_ART}
      testID="genre-screen"
      view={show}
      {...titleArt(movies.data?.items[0] ?? shows.data?.items[0])}
      artHeight={phone ? 360 : 560}
    >
      <Box style={{ paddingTop: usePageTop(), gap: phone ? 22 : 28 }}>
        <Box style={side}>
          <GenreHeader
            label={label}
            totals={{ movies: movies.data?.total, shows: shows.data?.total }}
            show={show}
            onShow={setShow}
            sort={sort}
            onSort={setSort}
            failed={failures.length > 0}
          />
        </Box>
        {drawTitles()}
        <Box style={side}>
          <MoreGenres except={label} />
        </Box>
      </Box>
    </Page>
  );
};
