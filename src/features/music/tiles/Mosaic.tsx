/*
 * Draws a square picture in one of three ways: a heart on the accent colour, a single cover, or a
 * grid of two by two.
 */
import { StyleSheet } from "react-native";
import { Art } from "../../../ui/art/Art";
import { Icon } from "../../../ui/icons/Icon";
import { Box } from "../../../ui/primitives/Box";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import { web } from "../../../ui/theme/web";

type MosaicProps = {
  covers: readonly string[];
  size: number;
  radius?: number;
  liked?: boolean;
};

/** The cover of what has none of its own. */
export const Mosaic = ({ covers, size, radius = 16, liked = false }: MosaicProps) => {
  const { accent } = useTheme();
  const square = { width: size, height: size, borderRadius: radius };
  // Liked wins over any covers that are there. An empty list ends here too, so the code below can
  // count on a first cover.
  if (liked || covers.length === 0) {
    return (
      <Box
        style={[
          styles.heart,
          square,
          { backgroundColor: accent.color },
          web({ backgroundImage: `linear-gradient(135deg, ${accent.color}, #9d50bb)` }),
        ]}
      >
        <Icon name="heart" size={0.34 * size} color={colors.text} />
      </Box>
    );
  }
  // One to three covers would leave holes in the grid, so only the first is shown, at full size.
  if (covers.length < 4) return <Art uri={covers[0]} width={size} height={size} radius={radius} />;
  // At a size of 200, four squares of 100 wrap into two rows; covers after the fourth are dropped.
  // The keys are places because a cover may occur twice, as it does in MixCard.
  return (
    <Box style={[styles.grid, square]}>
      {covers.slice(0, 4).map((cover, place) => (
        <Art key={place} uri={cover} width={size / 2} height={size / 2} />
      ))}
    </Box>
  );
};

const styles = StyleSheet.create({
  heart: { alignItems: "center", justifyContent: "center" },
  grid: { flexDirection: "row", flexWrap: "wrap", overflow: "hidden" },
});
