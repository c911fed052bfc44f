/*
 * Draws a tilted grid of posters as a backdrop that takes no touches and is hidden from screen
 * readers. usePosters supplies the pictures, wallMeasures turns the screen's size into a grid, and
 * a cell shows a poster or, where the list has run out, an empty frame. The brand glow shows only
 * while there are no posters, the shade only once there are some.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { Art } from "../../../ui/art/Art";
import { isWeb } from "../../../ui/metrics/platform";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { fill } from "../../../ui/theme/fill";
import { web } from "../../../ui/theme/web";
import { BrandGlow } from "../BrandGlow";
import { usePosters } from "./usePosters";

const POSTER_GAP = 16;

/** A wall that reaches beyond every edge of the screen, since it hangs askew. */
const wallMeasures = (screen: { width: number; phone: boolean }) => {
  const columns = screen.phone ? 4 : 9;
  // The minimum wins on narrow screens: a phone 390 wide gives ceil(390 / 4) - 16 = 82, which is
  // raised to 120.
  const width = Math.max(screen.phone ? 120 : 200, Math.ceil(screen.width / columns) - POSTER_GAP);
  // The extra column makes up for the wall starting one poster's width to the left of the screen.
  return { columns: columns + 1, rows: 5, gap: POSTER_GAP, poster: { width, height: 1.5 * width } };
};

const RADIUS = 14;

/** What there is to watch, behind the sign-in form. Before anybody has signed in, the frames hang empty. */
export const PosterWall = memo(() => {
  const posters = usePosters();
  const layout = useLayout();
  const { columns, rows, gap, poster } = wallMeasures(layout);
  // Three rounds cover more of the wall: 10 posters fill 30 of the 50 cells on a wide screen, and
  // the rest stay frames.
  const hung = [...posters, ...posters, ...posters];
  // The width holds exactly that many columns, as no gap follows the last. Any narrower, and each
  // row would wrap one poster early.
  const wall = { gap, left: -poster.width, top: -poster.width, width: columns * (poster.width + gap) - gap };
  return (
    <View aria-hidden pointerEvents="none" style={styles.layer}>
      {posters.length === 0 && <BrandGlow />}
      <Box style={[styles.wall, wall]}>
        {Array.from({ length: columns * rows }, (_, at) =>
          hung[at] ? (
            <Art key={at} uri={hung[at]} {...poster} radius={RADIUS} />
          ) : (
            <Box key={at} style={[styles.frame, poster]} />
          ),
        )}
      </Box>
      {posters.length > 0 && <Box style={[styles.shade, layout.tv && styles.tvShade]} />}
    </View>
  );
});

const SHADE = "radial-gradient(circle, rgba(11,13,18,0.55) 0%, rgba(11,13,18,0.9) 70%)";

const styles = StyleSheet.create({
  layer: { ...fill, overflow: "hidden" },
  wall: {
    position: "absolute",
    flexDirection: "row",
    flexWrap: "wrap",
    opacity: 0.85,
    transform: [{ rotate: "-8deg" }, { scale: 1.1 }],
    ...web({ filter: "saturate(1.2)" }),
  },
  frame: {
    borderRadius: RADIUS,
    borderWidth: 1,
    borderColor: "rgba(255,255,255,0.07)",
    backgroundColor: "rgba(255,255,255,0.02)",
  },
  shade: { ...fill, ...(isWeb ? web({ backgroundImage: SHADE }) : { backgroundColor: "rgba(11,13,18,0.75)" }) },
  // Text stands right on the posters there.
  tvShade: web({
    backgroundImage: `linear-gradient(90deg, rgba(11,13,18,0.85) 25%, rgba(11,13,18,0) 50%), ${SHADE}`,
  }),
});
