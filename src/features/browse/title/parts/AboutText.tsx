import { useState } from "react";
import { StyleSheet } from "react-native";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Modal } from "../../../../ui/overlays/Modal";
import { Tap } from "../../../../ui/press/Tap";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { ReadingStop } from "../../../../ui/scroll/ReadingStop";
import { useTheme } from "../../../../ui/theme/appearance";
import { focusRing } from "../../../../ui/theme/focusLook";
import { colors, radii } from "../../../../ui/theme/tokens";
import { inPieces } from "./inPieces";

/** On a television, the buttons below a text have to be in view from the start. */
export const TV_LINES = 3;
export const ABOUT_LINE = 22;
/** How many letters surely fit into these lines, and how many of a tagline into its one. */
const FITTING = { text: 150, tagline: 45 };

type AboutTextProps = {
  /** Of the title or the episode. */
  name: string;
  text: string;
  /** Stands above the whole text. */
  tagline?: string;
  /** Cut to this many lines, where a page of its own has the whole. */
  lines?: number;
};

/** What a title or an episode is about. A television shows the beginning, and all of it once that is pressed. */
export const AboutText = ({ name, text, tagline = "", lines }: AboutTextProps) => {
  const { tv } = useLayout();
  const { accent } = useTheme();
  const [whole, setWhole] = useState(false);
  const written = (part: string, most?: number) => (
    <T weight="500" color={colors.textSoft} lines={most} style={styles.text}>
      {part}
    </T>
  );
  const fits = text.length <= FITTING.text && tagline.length <= FITTING.tagline;
  if (!tv || fits) return written(text, lines);
  return (
    <>
      <Tap
        role="button"
        onPress={() => setWhole(true)}
        style={({ focused }) => [styles.begun, focusRing(focused, accent.color)]}
      >
        {written(text, TV_LINES)}
      </Tap>
      {whole && (
        <Modal title={name} width={760} onClose={() => setWhole(false)}>
          <Box style={styles.whole}>
            {inPieces(text).map((piece, place) => (
              <ReadingStop key={place}>
                {place === 0 && tagline !== "" && (
                  <T color={accent.color} style={styles.tagline}>
                    {tagline}
                  </T>
                )}
                {written(piece)}
              </ReadingStop>
            ))}
          </Box>
        </Modal>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  // A web address may be longer than a line.
  text: { lineHeight: ABOUT_LINE, maxWidth: "100%" },
  begun: { borderRadius: radii.sm },
  whole: { padding: 6, gap: 8 },
  tagline: { fontStyle: "italic", paddingBottom: 10 },
});
