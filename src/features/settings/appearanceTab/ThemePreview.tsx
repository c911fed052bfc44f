/*
 * Draws a small, still picture of a theme from its variables and an accent: two coloured glows
 * over the background, and a glass card with one accent key and two plain ones. ThemePreview takes
 * the card's fill from previewGlass, which is exported so that the fill can also be had without
 * rendering. The theme's factors scale base values kept here, so differences in glass, glow and
 * key depth show up in the picture.
 */
import { StyleSheet } from "react-native";
import { GradientFill } from "../../../navigation/page/GradientFill";
import { Box } from "../../../ui/primitives/Box";
import { GLASS_EDGE_COLOR, GLASS_SHEEN_COLOR } from "../../../ui/theme/glass";
import type { Scrim } from "../../../ui/theme/scrims";
import { DEFAULT_GLASS_LIFT, type ThemeVars } from "../../../ui/theme/themes";
import type { Accent } from "../../../ui/theme/tokens";
import { web } from "../../../ui/theme/web";

type ThemePreviewProps = { vars: ThemeVars; accent: Accent; height?: number };

const VIOLET = "#7a5cff";
/**
 * Depth of a key's lower edge at a wallK of 1.
 */
const WALL = 3;

/** Fades out from the upper left corner. */
const glow = (color: string, alpha: number): Scrim => ({
  angle: 135,
  color,
  stops: [
    [alpha, 0],
    [0, 60],
  ],
});

/** The fill of a glass card in this theme. */
export const previewGlass = ({ glassRgb, glassK, glassMin, glassLift = DEFAULT_GLASS_LIFT }: ThemeVars) =>
  `rgba(${glassRgb},${Math.min(1, Math.max(glassMin, 0.5 * glassK) + glassLift).toFixed(3)})`;

/** A small picture of a theme: a glass card with three buttons. */
export const ThemePreview = ({ vars, accent, height = 96 }: ThemePreviewProps) => {
  // A theme may leave these two out, and the shared glass colours then take their place.
  const { glassEdge = GLASS_EDGE_COLOR, glassSheen = GLASS_SHEEN_COLOR } = vars;
  // Rounded to a whole number: a wallK of 0.5 gives 1.5, which becomes 2, and a wallK of 0 leaves
  // the keys flat.
  const wall = Math.round(WALL * vars.wallK);
  // Sets the bottom border alone, so a plain key keeps its thin line on the other three sides.
  const onWall = (color: string) => ({ borderBottomWidth: wall, borderBottomColor: color });
  const plain = [
    styles.key,
    styles.plain,
    { backgroundColor: vars.keyBg, borderColor: vars.lineStrong },
    web({ backgroundImage: vars.keyFill }),
    onWall("rgba(0,0,0,0.45)"),
  ];
  // The second glow is the same corner fade mirrored, so it comes from the upper right. Both scale
  // with aurora: at 0.7 the accent's glow starts at an alpha of 0.245.
  return (
    <Box aria-hidden style={[styles.preview, { height, backgroundColor: vars.bg }]}>
      <GradientFill gradients={[glow(accent.color, 0.35 * vars.aurora)]} />
      <GradientFill gradients={[glow(VIOLET, 0.25 * vars.aurora)]} style={styles.fromRight} />
      <Box
        style={[
          styles.card,
          { backgroundColor: previewGlass(vars), borderColor: vars.line },
          web({
            boxShadow: `inset 0 1px 0 ${glassEdge}`,
            backgroundImage: `linear-gradient(135deg, ${glassSheen}, rgba(255,255,255,0) 55%)`,
          }),
        ]}
      >
        <Box style={styles.title} />
        <Box style={styles.keys}>
          <Box style={[styles.key, styles.wide, { backgroundColor: accent.color }, onWall(accent.deep)]} />
          <Box style={plain} />
          <Box style={plain} />
        </Box>
      </Box>
    </Box>
  );
};

/**
 * The card sits at the lower end with no bottom border and only its upper corners round, so it
 * seems to run on below the picture.
 */
const styles = StyleSheet.create({
  preview: { justifyContent: "flex-end", paddingHorizontal: 14, overflow: "hidden" },
  fromRight: { transform: [{ scaleX: -1 }] },
  card: {
    gap: 8,
    padding: 10,
    borderWidth: 1,
    borderBottomWidth: 0,
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
  },
  title: { width: "60%", height: 5, borderRadius: 3, backgroundColor: "rgba(255,255,255,0.75)" },
  keys: { flexDirection: "row", gap: 6 },
  key: { height: 16, flexShrink: 1, borderRadius: 5 },
  wide: { width: 40 },
  plain: { width: 22, borderWidth: 1 },
});
