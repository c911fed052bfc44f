/*
 * Shows the section's title with the chosen genre, and below it a scan line while loading or a
 * count once ready. In other states the title stands alone.
 */
import { StyleSheet } from "react-native";
import { counted } from "../../../lib/counted";
import { PageTitle } from "../../../navigation/PageTitle";
import { ScanLine } from "../../../ui/kit/ScanLine";
import { Box } from "../../../ui/primitives/Box";
import { CountLine } from "../CountLine";
import { gridCount } from "./animeTexts";
import type { Anime } from "./useAnime";
import type { AnimeFiltering } from "./useAnimeFilter";

type AnimeHeadingProps = { anime: Anime; filtering: AnimeFiltering };

/**
 * Unfiltered, the count comes from the totals: 12 movies and 30 shows make 42 titles. Filtered, it
 * needs the catalogue itself, which may still be on its way when the section is ready, hence the
 * loading text.
 */
const countOf = ({ catalog, totals }: Anime, { isFiltering, found, genre, search }: AnimeFiltering) => {
  if (!isFiltering) return counted(totals.movies + totals.shows, "title");
  return catalog.data ? gridCount({ total: found.length, capped: catalog.data.capped, genre, search }) : "Loading…";
};

export const AnimeHeading = ({ anime, filtering }: AnimeHeadingProps) => (
  <Box style={styles.block}>
    <PageTitle>{filtering.genre ? `Anime · ${filtering.genre}` : "Anime"}</PageTitle>
    {anime.state === "loading" && <ScanLine label="Finding anime" />}
    {anime.state === "ready" && <CountLine testID="anime-count">{countOf(anime, filtering)}</CountLine>}
  </Box>
);

const styles = StyleSheet.create({ block: { gap: 6 } });
