/*
 * Draws placeholders for a heading and a line of cards, hidden from assistive technology. Its
 * spacing comes from the same `rowMeasures` that the real row uses, so the page needn't shift when
 * the cards arrive.
 */
import { StyleSheet } from "react-native";
import { Skeleton } from "../../ui/kit/Skeleton";
import { useLayout } from "../../ui/metrics/useLayout";
import { Box } from "../../ui/primitives/Box";
import { useTheme } from "../../ui/theme/appearance";
import { rowMeasures } from "./rowMeasures";

type RowSkeletonProps = { itemWidth: number; itemHeight: number };

/** Stands where a row of cards is still loading, each card where it will be. */
export const RowSkeleton = ({ itemWidth, itemHeight }: RowSkeletonProps) => {
  const layout = useLayout();
  const { density } = useTheme();
  const { gap, inset, heading, belowHeading } = rowMeasures(layout, itemWidth, density);
  // Rounded up so that the last card runs over the edge, where `overflow` cuts it off: a width of
  // 1280 with cards of 150 and gaps of 20 gives 7.5, so 8 cards.
  const count = Math.ceil(layout.width / (itemWidth + gap));
  return (
    <Box aria-hidden style={{ gap: belowHeading + inset.top, paddingBottom: inset.bottom }}>
      <Box style={[styles.heading, heading, { paddingHorizontal: layout.gutter }]}>
        <Skeleton width={220} height={24} radius={8} />
      </Box>
      <Box style={[styles.cards, { gap, paddingHorizontal: inset.side }]}>
        {Array.from({ length: count }, (_, place) => (
          <Skeleton key={place} width={itemWidth} height={itemHeight} />
        ))}
      </Box>
    </Box>
  );
};

const styles = StyleSheet.create({
  heading: { justifyContent: "center" },
  cards: { flexDirection: "row", overflow: "hidden" },
});
