import { StyleSheet } from "react-native";
import { RankBadge } from "../../ui/kit/RankBadge";
import { useLayout } from "../../ui/metrics/useLayout";
import { Box } from "../../ui/primitives/Box";

/** A badge in a poster's lower left corner, reaching a little beyond it. */
export const PosterRank = ({ rank, posterHeight }: { rank: number; posterHeight: number }) => {
  const { phone } = useLayout();
  return (
    <Box pointerEvents="none" style={[styles.place, { height: posterHeight + 10, left: phone ? 6 : -10 }]}>
      <RankBadge rank={rank} compact={phone} />
    </Box>
  );
};

const styles = StyleSheet.create({
  place: { position: "absolute", top: 0, justifyContent: "flex-end" },
});
