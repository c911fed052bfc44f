/*
 * Shows one title of the anime banner: its name, a few facts, its overview and its keys. An
 * overview that came with the title is used at once, and is otherwise fetched by id and filled in
 * when it arrives.
 */
import { StyleSheet } from "react-native";
import { HeroKeys } from "../../../cards/hero/HeroKeys";
import { scoreLabel } from "../../../cards/titleRules";
import { ANIME_GENRE } from "../../../source/anime/isAnimeItem";
import type { Title } from "../../../source/contract/titles";
import { useQuery } from "../../../source/query/useQuery";
import { Chip } from "../../../ui/kit/Chip";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { animeOverviewQuery } from "./animeQueries";

type AnimeSlideProps = { hero: Title; startFocus: boolean };

/**
 * Empty facts are dropped, so a title without a year or score gets no blank chip. The anime genre
 * goes before the cut to three, or it would take a place: anime, Action, Drama, Comedy and Music
 * leave Action, Drama and Comedy.
 */
const factsOf = (hero: Title) =>
  [
    hero.year ? String(hero.year) : "",
    scoreLabel(hero),
    ...hero.genres.filter((genre) => genre.toLowerCase() !== ANIME_GENRE.toLowerCase()).slice(0, 3),
  ].filter(Boolean);

export const AnimeSlide = ({ hero, startFocus }: AnimeSlideProps) => {
  const { phone } = useLayout();
  const { accent } = useTheme();
  // Hooks can't be skipped, so a title that has its overview passes undefined, for which the query
  // answers "" without a request.
  const { data: fetched } = useQuery(animeOverviewQuery(hero.overview ? undefined : hero.id));
  return (
    <>
      <Box style={styles.text}>
        <T mono shadow size={11} weight="700" color={accent.color} style={styles.eyebrow}>
          TRENDING ANIME
        </T>
        <T weight="700" size={phone ? 26 : 34} lines={2} shadow>
          {hero.name}
        </T>
        <Box style={styles.chips}>
          {factsOf(hero).map((fact) => (
            <Chip key={fact} onArt label={fact} />
          ))}
        </Box>
        <T weight="500" size={phone ? 14 : 16} lines={phone ? 3 : 4} shadow>
          {hero.overview || fetched}
        </T>
      </Box>
      <HeroKeys hero={hero} phone={phone} preferFocus={startFocus} />
    </>
  );
};

const styles = StyleSheet.create({
  text: { gap: 10 },
  eyebrow: { letterSpacing: 1.1 },
  chips: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
});
