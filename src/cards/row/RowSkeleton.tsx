import { StyleSheet } from "react-native";
import { Skeleton } from "../../ui/kit/Skeleton";
import { useLayout } from "../../ui/metrics/useLayout";
import { Box } from "../../ui/primitives/Box";

type RowSkeletonProps = { itemWidth: number; itemHeight: number; count?: number };

/** Stands where a row of cards is still loading. */
export const RowSkeleton = ({ itemWidth, itemHeight, count = 6 }: RowSkeletonProps) => {
  const { gutter, phone } = useLayout();
  return (
    <Box aria-hidden style={[styles.row, { paddingHorizontal: gutter, gap: 14 }]}>
      <Skeleton width={220} height={24} radius={8} />
      <Box style={[styles.cards, { gap: phone ? 12 : 20 }]}>
        {Array.from({ length: count }, (_, place) => (
          <Skeleton key={place} width={itemWidth} height={itemHeight} />
        ))}
      </Box>
    </Box>
  );
};

const styles = StyleSheet.create({
  row: { overflow: "hidden" },
  cards: { flexDirection: "row" },
});
