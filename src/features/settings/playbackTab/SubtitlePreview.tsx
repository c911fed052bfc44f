/*
 * Draws a sample subtitle over a still picture, styled by the current settings. subtitleStyleFrom
 * turns the settings into a style, and the helpers from subtitleLook turn that into pixel size,
 * edge and backdrop, so a changed setting shows on the next render. On a television the panel is
 * lower and stays in view while the page scrolls.
 */
import { StyleSheet } from "react-native";
import { usePageTop } from "../../../navigation/page/usePageTop";
import type { Settings } from "../../../source/contract/settings";
import { Art } from "../../../ui/art/Art";
import { asset } from "../../../ui/assets/asset";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { SUBTITLE_FONTS } from "../../../ui/subtitles/subtitleFonts";
import { subtitleBackdropColor, subtitleEdge, subtitlePixelSize } from "../../../ui/subtitles/subtitleLook";
import { subtitleStyleFrom } from "../../../ui/subtitles/subtitleStyle";
import { fill } from "../../../ui/theme/fill";
import { liveBackdrop } from "../../../ui/theme/glass";
import { radii } from "../../../ui/theme/tokens";
import { web } from "../../../ui/theme/web";

/**
 * Shared by the panel and the picture. On a television only the panel shrinks, to 120, and its
 * hidden overflow crops the picture.
 */
const HEIGHT = 190;

/** A film's picture is larger than this one. */
const SCALE = 0.85;

/**
 * Margins below the line for each position. The panel aligns its content to the bottom, so a
 * larger margin lifts the text.
 */
const SPACE_BELOW = { low: 8, default: 20, raised: 44 };

/** A line over a film's picture, as the player will draw it. */
export const SubtitlePreview = ({ settings }: { settings: Settings }) => {
  const { tv } = useLayout();
  // Used on a television alone, as the offset at which the sticky panel comes to rest.
  const top = usePageTop();
  // The size goes through SCALE as well: a pixel size of 40 is drawn at 34.
  const style = subtitleStyleFrom(settings);
  return (
    <Box style={[styles.panel, tv && [styles.low, web({ top })]]} testID="subtitle-preview">
      <Box aria-hidden style={fill}>
        <Art uri={asset("subtitle-preview.jpg")} height={HEIGHT} />
      </Box>
      <Box
        style={[
          styles.line,
          { marginBottom: SPACE_BELOW[style.position], backgroundColor: subtitleBackdropColor(style) },
          style.background === "glass" && liveBackdrop("blur(16px)"),
        ]}
      >
        <T
          size={SCALE * subtitlePixelSize(style.size)}
          weight="600"
          color={style.color}
          style={[styles.text, { fontFamily: SUBTITLE_FONTS[style.font] }, subtitleEdge(style.edge)]}
        >
          I told you the last train would wait for us.
        </T>
      </Box>
    </Box>
  );
};

/**
 * The zIndex of the low panel keeps it in front of the controls that scroll beneath it.
 */
const styles = StyleSheet.create({
  panel: {
    height: HEIGHT,
    alignItems: "center",
    justifyContent: "flex-end",
    paddingHorizontal: 12,
    borderRadius: radii.lg,
    overflow: "hidden",
  },
  // A television moves what has the focus to the middle, and the preview stays above it.
  low: { height: 120, zIndex: 1, ...web({ position: "sticky" }) },
  line: { maxWidth: "100%", paddingHorizontal: 14, paddingVertical: 4, borderRadius: 10 },
  text: { textAlign: "center" },
});
