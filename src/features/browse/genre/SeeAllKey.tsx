import { Keycap } from "../../../ui/kit/Keycap";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";

/** Stands at the right end of a row's heading, and is as large there as a television needs it. */
export const SeeAllKey = ({ onPress }: { onPress: () => void }) => {
  const { tvUnit } = useLayout();
  return (
    <Box style={tvUnit !== 1 && { transform: [{ scale: tvUnit }], transformOrigin: "100% 50%" }}>
      <Keycap size="sm" label="See all" onPress={onPress} />
    </Box>
  );
};
