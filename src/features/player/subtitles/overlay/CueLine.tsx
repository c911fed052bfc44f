/*
 * Draws one subtitle as a single centred text, with a nested text for each run so that italic,
 * bold and underline can change within a line. Edge and backdrop belong to the outer text, font
 * and line height to both.
 */
import { StyleSheet } from "react-native";
import { T } from "../../../../ui/primitives/T";
import { SUBTITLE_FONTS } from "../../../../ui/subtitles/subtitleFonts";
import { evenLines, subtitleBackdropColor, subtitleEdge } from "../../../../ui/subtitles/subtitleLook";
import type { SubtitleStyle } from "../../../../ui/subtitles/subtitleStyle";
import type { CueRun } from "./parseCueMarkup";

/**
 * Multiplies the text size: at size 40, lines are 50 high.
 */
const LINE_HEIGHT = 1.25;

type CueLineProps = { runs: readonly CueRun[]; look: SubtitleStyle; size: number };

export const CueLine = ({ runs, look, size }: CueLineProps) => {
  const text = { size, color: look.color };
  const font = { fontFamily: SUBTITLE_FONTS[look.font], lineHeight: size * LINE_HEIGHT };
  // The side padding grows with the text: 16 at size 40.
  const backdrop =
    look.background === "none"
      ? evenLines
      : { backgroundColor: subtitleBackdropColor(look), paddingHorizontal: size * 0.4 };
  return (
    <T {...text} style={[styles.line, font, subtitleEdge(look.edge), backdrop]}>
      {runs.map(({ text: words, italic, bold, underline }, index) => (
        <T
          key={index}
          {...text}
          weight={bold ? "700" : "600"}
          style={[font, italic && styles.italic, underline && styles.underline]}
        >
          {words}
        </T>
      ))}
    </T>
  );
};

const styles = StyleSheet.create({
  line: { maxWidth: "100%", textAlign: "center" },
  italic: { fontStyle: "italic" },
  underline: { textDecorationLine: "underline" },
});
