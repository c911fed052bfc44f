/*
 * Draws a review's score in a small rounded square, in a colour that tells who wrote it and, for a
 * critic, how good the score is.
 */
import { StyleSheet } from "react-native";
import type { Review } from "../../../../source/contract/titles";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { useTheme } from "../../../../ui/theme/appearance";
import { ledText } from "../../../../ui/theme/styles";
import { colors } from "../../../../ui/theme/tokens";
import { scoreText } from "./reviewRules";

const LEAST_GOOD_SCORE = 6;

export const ScoreKey = ({ review, size = 44 }: { review: Review; size?: number }) => {
  const { accent } = useTheme();
  const isGood = (review.score ?? 0) >= LEAST_GOOD_SCORE;
  // An audience score keeps the accent colour however low it is. For a critic, 6 is already good
  // and 5.9 is not, and a missing score counts as 0, so its dash gets the danger colour.
  const color = review.source === "audience" ? accent.color : isGood ? colors.success : colors.danger;
  // Corner and text scale with the size: 44 gives a radius of 11 and text of 15.84.
  return (
    <Box style={[styles.key, { width: size, height: size, borderRadius: size / 4 }]}>
      <T mono size={0.36 * size} style={ledText(color)}>
        {scoreText(review)}
      </T>
    </Box>
  );
};

const styles = StyleSheet.create({
  key: {
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.well,
  },
});
