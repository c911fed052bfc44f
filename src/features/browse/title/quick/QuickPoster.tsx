/*
 * Draws a poster with an IMDb score and a length below it. Without a title there is only a
 * skeleton of the poster; while the title is loading, its poster is drawn and a skeleton stands
 * for the figures.
 */
import { StyleSheet } from "react-native";
import { formatRuntime } from "../../../../lib/clock";
import type { Title } from "../../../../source/contract/titles";
import { Art } from "../../../../ui/art/Art";
import { LedReadout } from "../../../../ui/kit/LedReadout";
import { Skeleton } from "../../../../ui/kit/Skeleton";
import { Box } from "../../../../ui/primitives/Box";
import { RatingLogo } from "../overview/RatingLogo";

/**
 * Spread into both the art and its skeleton, so that the swap moves nothing. The width is what the
 * column's padding leaves: 380 - 2 * 24 = 332.
 */
const POSTER = { width: 332, height: 498, radius: 20 };

const FIGURES_HEIGHT = 88;

const lengthOf = ({ kind, seasons, runtimeMin }: Title) =>
  kind === "series"
    ? { label: "SEASONS", value: seasons.filter(({ number }) => number > 0).length }
    : { label: "RUNTIME", value: formatRuntime(runtimeMin).replace(" ", "") };

const Figures = ({ title }: { title: Title }) => {
  // A series counts only seasons numbered above 0, so 0, 1 and 2 give 2. A film's runtime loses
  // its first space. Only an empty text hides the readout; a count of 0 is still drawn.
  const length = lengthOf(title);
  return (
    <Box style={styles.figures}>
      {title.scores.imdb && (
        <LedReadout
          label="IMDB"
          value={title.scores.imdb}
          logo={<RatingLogo file="rating-imdb.svg" />}
          style={styles.figure}
        />
      )}
      {/* What is still being recorded has no length. */}
      {length.value !== "" && <LedReadout {...length} style={styles.figure} />}
    </Box>
  );
};

/** The dialog's left column: the poster, and two figures under it. */
export const QuickPoster = ({ title }: { title: Title | undefined }) => (
  <Box style={styles.column}>
    {title ? (
      <>
        <Art {...POSTER} uri={title.poster} alt={`${title.name} poster`} />
        {title.loading ? <Skeleton width="100%" height={FIGURES_HEIGHT} /> : <Figures title={title} />}
      </>
    ) : (
      <Skeleton {...POSTER} />
    )}
  </Box>
);

const styles = StyleSheet.create({
  column: { width: 380, padding: 24, gap: 14 },
  figures: { flexDirection: "row", gap: 12, minHeight: FIGURES_HEIGHT },
  // Only one of them has a logo, and their values stand on one line.
  figure: { flexGrow: 1, flexShrink: 1, flexBasis: 0, justifyContent: "space-between" },
});
