/*
 * Draws reviews as a row of cards with score, author, outlet and the start of the text. Pressing a
 * card hands the review's id to onOpen, and what opens is up to the caller. The row chooses one
 * width and gives it to Row and to the cards alike.
 */
import { StyleSheet } from "react-native";
import { Row } from "../../../../cards/row/Row";
import type { Review } from "../../../../source/contract/titles";
import { Icon } from "../../../../ui/icons/Icon";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Tap } from "../../../../ui/press/Tap";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { useTheme } from "../../../../ui/theme/appearance";
import { focusRing } from "../../../../ui/theme/focusLook";
import { glass } from "../../../../ui/theme/glass";
import { colors } from "../../../../ui/theme/tokens";
import { web } from "../../../../ui/theme/web";
import { outletLine } from "./reviewRules";
import { ScoreKey } from "./ScoreKey";

type ReviewCardProps = { review: Review; width: number; onPress: () => void };

/**
 * The excerpt takes at most four lines of 21, so 84 in height. The least height of 190 keeps a
 * card with a short excerpt from looking stunted beside the others.
 */
const ReviewCard = ({ review, width, onPress }: ReviewCardProps) => {
  const { accent } = useTheme();
  return (
    <Tap
      role="button"
      accessibilityLabel={`Review by ${review.author}, ${review.outlet}`}
      onPress={onPress}
      style={({ hovered, focused }) => [
        styles.card,
        { width, minHeight: 190, padding: 18, gap: 14, borderRadius: 18 },
        hovered && styles.lifted,
        focusRing(focused, accent.color),
      ]}
    >
      <Box style={[styles.head, { gap: 12 }]}>
        <ScoreKey review={review} size={44} />
        <Box style={styles.names}>
          <T lines={1} weight="700" size={15}>
            {review.author}
          </T>
          <T mono lines={1} size={10} color={colors.muted}>
            {outletLine(review)}
          </T>
        </Box>
        <Icon name="quote" size={20} color={colors.faint} />
      </Box>
      <T lines={4} weight="500" size={14} color={colors.textSoft} style={{ lineHeight: 21 }}>
        {review.excerpt}
      </T>
    </Tap>
  );
};

type ReviewsRowProps = { reviews: readonly Review[]; onOpen: (id: string) => void };

export const ReviewsRow = ({ reviews, onOpen }: ReviewsRowProps) => {
  const { phone } = useLayout();
  // Row's itemWidth and the cards' own width have to agree, so both are read from here.
  const width = phone ? 280 : 360;
  // Without reviews the heading goes too. This stands after the hook, which has to run on every
  // render.
  if (reviews.length === 0) return null;
  return (
    <Row title="Reviews" itemWidth={width}>
      {reviews.map((review) => (
        <ReviewCard key={review.id} review={review} width={width} onPress={() => onOpen(review.id)} />
      ))}
    </Row>
  );
};

/**
 * lifted moves a card by a transform, which takes no part in the layout, so its neighbours stay
 * where they are. On the web the move is eased over 140 ms.
 */
const styles = StyleSheet.create({
  card: { ...glass(0.4, 22), ...web({ transition: "transform 140ms ease" }) },
  lifted: { transform: [{ translateY: -3 }] },
  head: { flexDirection: "row", alignItems: "center" },
  names: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 3 },
});
