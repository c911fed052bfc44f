/*
 * Draws the heading of the anime screen, with the genre when one is chosen, and below it either a
 * loading line or a count. In any other state than "loading" and "ready" the title stands alone.
 */
import { StyleSheet } from "react-native";
import { ScanLine } from "../../ui/kit/ScanLine";
import { useLayout } from "../../ui/metrics/useLayout";
import { Box } from "../../ui/primitives/Box";
import { Heading } from "../../ui/primitives/Heading";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";
import { counted } from "../counted";
import { gridCount } from "./animeTexts";
import type { Anime } from "./useAnime";
import type { AnimeFiltering } from "./useAnimeFilter";

type AnimeHeadingProps = { anime: Anime; filtering: AnimeFiltering };

/**
 * Called once `anime.state` is "ready". That doesn't mean the catalog is there, which is why it is
 * checked again below.
 */
const countOf = ({ catalog, totals }: Anime, { isFiltering, found, genre, search }: AnimeFiltering) => {
  // Unfiltered, the totals are enough and the catalog isn't needed: 120 movies and 30 shows are
  // counted as 150 titles.
  if (!isFiltering) return counted(totals.movies + totals.shows, "title");
  // Filtered, the number is that of the matches found in the catalog, so it has to wait for it.
  // `capped` is passed along so that the text can allow for a catalog that was cut short.
  return catalog.data ? gridCount({ total: found.length, capped: catalog.data.capped, genre, search }) : "Loading…";
};

export const AnimeHeading = ({ anime, filtering }: AnimeHeadingProps) => {
  // `phone` is asked before `tv`: a phone gets size 32, a television 28, and everything else 44.
  const { phone, tv } = useLayout();
  return (
    <Box style={styles.block}>
      <Heading level={1} size={phone ? 32 : tv ? 28 : 44}>
        {filtering.genre ? `Anime · ${filtering.genre}` : "Anime"}
      </Heading>
      {anime.state === "loading" && <ScanLine label="Finding anime" />}
      {anime.state === "ready" && (
        <T mono shadow size={12} weight="700" color={colors.textSoft} testID="anime-count">
          {countOf(anime, filtering)}
        </T>
      )}
    </Box>
  );
};

const styles = StyleSheet.create({ block: { gap: 6 } });
