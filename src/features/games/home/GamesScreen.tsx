/*
 * Draws the games page: a header with title, summary and search, and below it either a skeleton, a
 * failure, search results or the browsing rows. useGamesHome supplies the library, the platforms
 * and the jobs. The typed text and the chosen system are held here and handed down to the search
 * controls and to the body, so both parts agree. Once the text has settled, a query that isn't
 * empty puts the results in the place of the rows.
 */
import { useMemo } from "react";
import { StyleSheet } from "react-native";
import { useHeroRotation } from "../../../cards/hero/useHeroRotation";
import { RowSkeleton } from "../../../cards/row/RowSkeleton";
import { LibraryTop } from "../../../navigation/LibraryTop";
import { Page } from "../../../navigation/Page";
import { PageTitle } from "../../../navigation/PageTitle";
import { usePageTop } from "../../../navigation/page/usePageTop";
import { useCountScreen } from "../../../navigation/usage/count";
import { useNoteOpened } from "../../../source/hooks/useNoteOpened";
import { useSettled } from "../../../source/hooks/useSettled";
import { LoadFailed } from "../../../ui/kit/LoadFailed";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { useKept } from "../../../ui/visit/useKept";
import { featuredGames, today } from "../featured/featuredSlides";
import { BrowseArea } from "./BrowseArea";
import { GamesSearch } from "./GamesSearch";
import { summaryLine } from "./homeRules";
import { SearchArea } from "./SearchArea";
import { useGamesHome } from "./useGamesHome";
import { useGameWidth } from "./useGameWidth";

const TYPING_MS = 300;

/** The way into the games. */
export const GamesScreen = () => {
  useCountScreen("games.open");
  useNoteOpened("games");
  const { phone, tv, gutter } = useLayout();
  const width = useGameWidth();
  const home = useGamesHome();
  const { data: library, error, loading, platforms, reload } = home;
  const [text, setText] = useKept("search", "");
  const [systemId, setSystemId] = useKept<number | undefined>("system", undefined);
  // Trimmed before it settles, so typing nothing but spaces leaves the browsing rows in place.
  const query = useSettled(text.trim(), TYPING_MS);
  // Only the id is kept. Until the platforms have come, or if none has that id, system is
  // undefined and the page behaves as for all systems.
  const system = platforms.find(({ id }) => id === systemId);

  // Worked out again when another library object comes, not at each keystroke; today() is read
  // just then, too.
  const slides = useMemo(() => featuredGames(library, today()), [library]);
  const rotation = useHeroRotation(slides.length);
  // Undefined when there are no slides, hence the optional chaining where it is used.
  const slide = slides[rotation.index];

  // A library already held wins over loading and error, so a failed reload doesn't take the page
  // away.
  const body = () => {
    if (!library && loading) return <RowSkeleton itemWidth={width} itemHeight={Math.round(width * 1.4)} />;
    const side = { paddingHorizontal: gutter };
    if (!library)
      return (
        <Box style={side}>
          <LoadFailed title="The games couldn't load" error={error} onRetry={reload} />
        </Box>
      );
    if (query)
      return (
        <Box style={side}>
          <SearchArea text={query} system={system} library={library} jobs={home.jobs} />
        </Box>
      );
    return <BrowseArea home={home} library={library} system={system} featured={{ slides, ...rotation }} />;
  };

  // A backdrop that equals the cover isn't passed as art; the cover still goes to the glow.
  return (
    <Page
      name="Games"
      testID="games-screen"
      art={slide?.backdrop === slide?.cover ? undefined : slide?.backdrop}
      glow={slide?.cover}
      artHeight={phone ? 300 : 460}
    >
      <Box style={{ paddingTop: usePageTop(), gap: phone ? 20 : 28 }}>
        <Box style={{ paddingHorizontal: gutter, gap: phone ? 16 : 22 }}>
          <LibraryTop active="games" />
          <Box style={tv ? styles.line : { gap: phone ? 16 : 20 }}>
            <Box style={{ gap: 4 }}>
              <PageTitle>Games</PageTitle>
              <T mono shadow size={12} weight="700" color={colors.textSoft}>
                {library ? summaryLine(library) : loading ? "Loading games…" : ""}
              </T>
            </Box>
            {library?.catalog && (
              <GamesSearch
                text={text}
                onText={setText}
                platforms={platforms}
                awaitsPlatforms={home.awaitsPlatforms}
                system={system}
                onSystem={setSystemId}
              />
            )}
          </Box>
        </Box>
        {body()}
      </Box>
    </Page>
  );
};

const styles = StyleSheet.create({
  // A television's first view has room for the featured game, too, whose Play has the focus.
  line: { flexDirection: "row", justifyContent: "space-between", gap: 32 },
});
