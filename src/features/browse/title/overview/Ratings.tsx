/*
 * Shows the scores a title has as a line of readouts, and turns them into buttons once there are
 * reviews to open. The table of providers settles their order, labels and the kind of reviews each
 * leads to, while the title's scores settle which of them appear. Reviews are queried here only to
 * learn whether there are any; opening them is left to the caller through onOpen.
 */
import { StyleSheet } from "react-native";
import type { Scores, Title } from "../../../../source/contract/titles";
import { useQuery } from "../../../../source/query/useQuery";
import { LedReadout } from "../../../../ui/kit/LedReadout";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Tap } from "../../../../ui/press/Tap";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { useTheme } from "../../../../ui/theme/appearance";
import { focusRing } from "../../../../ui/theme/focusLook";
import { colors } from "../../../../ui/theme/tokens";
import { web } from "../../../../ui/theme/web";
import { reviewsQuery } from "../reviews/reviewsQuery";
import { RatingLogo } from "./RatingLogo";

export type RatingSource = "audience" | "critic";

/**
 * The score is both the key into the title's scores and the React key, so no two providers may
 * share one.
 */
type Provider = { score: keyof Scores; label: string; shortLabel?: string; logo: string; opens: RatingSource };

/**
 * The order here is the order on screen.
 */
const PROVIDERS: readonly Provider[] = [
  { score: "imdb", label: "IMDB", logo: "rating-imdb.svg", opens: "audience" },
  {
    score: "rottenTomatoes",
    label: "ROTTEN TOMATOES",
    shortLabel: "RT",
    logo: "rating-rottentomatoes.svg",
    opens: "critic",
  },
  { score: "tmdb", label: "TMDB", logo: "rating-tmdb.svg", opens: "audience" },
];

type RatingsProps = {
  title: Pick<Title, "id" | "scores">;
  onOpen: (source: RatingSource) => void;
};

/** Below this, the scores would stand in two lines beside the title's panel. */
const NARROW = 880;

/** What others think of a title. The scores lead to the reviews where there are any, except on televisions. */
export const Ratings = ({ title, onOpen }: RatingsProps) => {
  const { phone, tv, width } = useLayout();
  // A television keeps the full labels whatever its width. Phones narrower than 880 count as
  // narrow too, so they read "RT".
  const isNarrow = !tv && width < NARROW;
  const { accent } = useTheme();
  // Hooks have to run in the same order on every render, so this stands before the early return
  // and runs even for a title without scores.
  const { data: reviews } = useQuery(reviewsQuery(title.id));
  // A missing or empty score drops its provider, and with none left nothing is drawn, not even the
  // hint.
  const known = PROVIDERS.filter(({ score }) => title.scores[score]);
  if (known.length === 0) return null;

  // The empty string only satisfies the type, since providers without a score are already gone.
  const readout = ({ score, label, shortLabel = label, logo }: Provider) => (
    <LedReadout
      label={isNarrow ? shortLabel : label}
      value={title.scores[score] ?? ""}
      logo={<RatingLogo file={logo} />}
      size={phone ? 22 : 30}
      style={!phone && (isNarrow ? styles.narrow : styles.readout)}
    />
  );

  // False while reviews are undefined, so the scores start as plain boxes and become buttons when
  // a list with at least one review arrives.
  const opens = !tv && reviews !== undefined && reviews.length > 0;

  // On phones both the button and the plain box take the "share" style, so a score keeps its width
  // when it turns from one into the other.
  const line = (
    <Box role="group" aria-label="Ratings" style={[styles.line, phone ? styles.full : styles.wrap]}>
      {known.map((provider) =>
        opens ? (
          <Tap
            key={provider.score}
            role="button"
            accessibilityLabel={`${provider.label} ${title.scores[provider.score]}, open reviews`}
            onPress={() => onOpen(provider.opens)}
            style={({ hovered, focused }) => [
              styles.key,
              phone && styles.share,
              hovered && [styles.lifted, web({ boxShadow: `0 0 0 2px ${accent.color}` })],
              focusRing(focused, accent.color),
            ]}
          >
            {readout(provider)}
          </Tap>
        ) : (
          <Box key={provider.score} style={phone && styles.share}>
            {readout(provider)}
          </Box>
        ),
      )}
    </Box>
  );
  // Nothing can be opened from here on a television, so the hint and the line kept for it are left
  // out.
  if (tv) return line;
  return (
    <Box style={phone ? [styles.all, styles.full] : [styles.all, styles.atRight]}>
      {line}
      <T mono size={10} weight="700" color={colors.textSoft} style={styles.hint}>
        {/* Its line stays, since reviews come later than the scores. */}
        {opens ? "TAP A SCORE FOR REVIEWS" : "\u00a0"}
      </T>
    </Box>
  );
};

/**
 * A basis of 0 makes the shares equal whatever the labels' lengths: three scores get a third each,
 * less the gaps.
 */
const styles = StyleSheet.create({
  all: { gap: 10 },
  full: { width: "100%" },
  atRight: { alignItems: "flex-end", flexShrink: 1 },
  line: { flexDirection: "row", gap: 10 },
  wrap: { flexWrap: "wrap", justifyContent: "flex-end", flexShrink: 1 },
  key: { borderRadius: 14, ...web({ transition: "transform 140ms ease, box-shadow 140ms ease" }) },
  share: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
  lifted: { transform: [{ translateY: -3 }] },
  readout: { minWidth: 104 },
  narrow: { minWidth: 88 },
  hint: { textAlign: "center", letterSpacing: 1.1 },
});
