import { StyleSheet } from "react-native";
import { RankBadge } from "../../ui/kit/RankBadge";
import { Box } from "../../ui/primitives/Box";
import { useCardScale } from "./useCardScale";

/** A badge in a poster's lower left corner, reaching a little beyond it. */
export const PosterRank = ({ rank, posterHeight }: { rank: number; posterHeight: number }) => {
  const { phone, unit, scaled } = useCardScale();
  return (
    <Box
      pointerEvents="none"
      style={[styles.place, { height: posterHeight + scaled(10), left: phone ? 6 : scaled(-10) }]}
    >
      <Box style={unit !== 1 && [styles.enlarged, { transform: [{ scale: unit }] }]}>
        <RankBadge rank={rank} compact={phone} />
      </Box>
    </Box>
  );
};

const styles = StyleSheet.create({
  place: { position: "absolute", top: 0, justifyContent: "flex-end" },
  enlarged: { transformOrigin: "0 100%" },
});
