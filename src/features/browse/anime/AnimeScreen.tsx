/*
 * Puts the anime page together and decides which of its three bodies is shown: the grid while the
 * user filters, a skeleton while the first rows load, or the rows. The loaded data comes from one
 * hook and passes through the filter hook, and both results are shared with the heading, the
 * controls and the grid, so they all speak of the same titles. The banner gives way as soon as a
 * filter is set, and the page's backdrop then follows the first match instead of the current
 * slide.
 */
import { RowSkeleton } from "../../../cards/row/RowSkeleton";
import { titleArt } from "../../../cards/titleArt";
import { LibraryTop } from "../../../navigation/LibraryTop";
import { Page } from "../../../navigation/Page";
import { usePageTop } from "../../../navigation/page/usePageTop";
import { useCountScreen } from "../../../navigation/usage/count";
import { useStartFocus } from "../../../ui/focus/useStartFocus";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { ShownWhole } from "../../../ui/scroll/ShownWhole";
import { LIST_ART } from "../listPage";
import { usePosterWidth } from "../rowWidths";
import { AnimeControls } from "./AnimeControls";
import { AnimeGrid } from "./AnimeGrid";
import { AnimeHeading } from "./AnimeHeading";
import { AnimeHero } from "./AnimeHero";
import { AnimeRows } from "./AnimeRows";
import { useAnime } from "./useAnime";
import { useAnimeFilter } from "./useAnimeFilter";
import { useAnimeHeroes } from "./useAnimeHeroes";

/** The anime of the server: rows to look through, and a grid for whoever looks for something. */
export const AnimeScreen = ({ genre }: { genre?: string }) => {
  useCountScreen("anime.open");
  const { phone, gutter } = useLayout();
  // Needed for the skeleton, whose height is one and a half times this: 150 wide gives 225 high.
  const posterWidth = usePosterWidth();
  const anime = useAnime();
  // The titles are undefined until the catalogue is there, though the route may already name a
  // genre; the grid is then drawn as loading if the catalogue is pending.
  const filtering = useAnimeFilter(anime.catalog.data?.titles, genre);
  const { isFiltering, found, search, filter } = filtering;
  // The rotation is shared by the banner and the backdrop, so both show the same slide.
  const { heroes, rotation } = useAnimeHeroes(anime.added, anime.ids);
  // The banner is named only when it has a slide that can take the focus.
  const startFocus = useStartFocus(heroes.length > 0 ? "hero" : null);

  const side = { paddingHorizontal: gutter };
  const gap = phone ? 16 : 20;
  return (
    <Page
      name="Anime"
      {...LIST_ART}
      testID="anime-screen"
      {...titleArt(isFiltering ? found[0] : heroes[rotation.index])}
      artHeight={phone ? 420 : 560}
    >
      <Box style={{ gap: phone ? 22 : 28 }}>
        <Box style={[side, { gap }]}>
          <ShownWhole style={{ paddingTop: usePageTop(), gap }}>
            <LibraryTop active="anime" />
            <AnimeHeading anime={anime} filtering={filtering} />
            {!isFiltering && (heroes.length > 0 || anime.state === "loading") && (
              <AnimeHero heroes={heroes} rotation={rotation} startFocus={startFocus === "hero"} />
            )}
          </ShownWhole>
          <AnimeControls anime={anime} filtering={filtering} />
        </Box>
        {isFiltering ? (
          <Box style={side}>
            {(anime.catalog.data || anime.isCatalogPending) && (
              <AnimeGrid
                view={`${filtering.genre}|${filter.show}|${filter.sort}`}
                titles={found}
                loading={anime.isCatalogPending}
                genre={filtering.genre}
                search={search}
              />
            )}
          </Box>
        ) : anime.state === "loading" ? (
          <RowSkeleton itemWidth={posterWidth} itemHeight={Math.round(posterWidth * 1.5)} />
        ) : (
          <AnimeRows anime={anime} />
        )}
      </Box>
    </Page>
  );
};
