/*
 * Shows a search text as keycaps that are pressed in turn, above a ScanBar and a caption.
 * searchKeycaps turns the query into words of letters and gives the measures for the layout's
 * width; a running number for each letter then decides its delay and colour. The keycaps are
 * hidden from screen readers, which get the whole query from the status label instead of single
 * letters.
 */
import { StyleSheet } from "react-native";
import { useLayout } from "../metrics/useLayout";
import { Box } from "../primitives/Box";
import { T } from "../primitives/T";
import { useTheme } from "../theme/appearance";
import { colors } from "../theme/tokens";
import { web } from "../theme/web";
import { ScanBar } from "./ScanBar";
import { searchKeycaps } from "./searchKeycaps";

type SearchingKeysProps = { query: string; compact?: boolean; label?: string };

/** Lets the presses ripple along the text. Made outside of style sheets, which take no animation that the page names. */
const pressedAfter = (seconds: number) =>
  web({ animation: `velmoriaKeyPress 1.3s ease-in-out ${seconds.toFixed(2)}s infinite` });

/** Types the search text on keycaps while the search runs. */
export const SearchingKeys = ({ query, compact = false, label = "SEARCHING YOUR LIBRARY" }: SearchingKeysProps) => {
  const { accent } = useTheme();
  // `key` is the side of a square keycap. Corner radius, letter size and the space between words
  // are fractions of it, so they scale together when it changes.
  const { words, room, gap, key } = searchKeycaps(query, useLayout().width, compact);
  // Counts the letters before each word: words of 3, 4 and 6 letters start at 0, 3 and 7.
  const starts = words.map((_, index) => words.slice(0, index).reduce((count, word) => count + word.length, 0));

  return (
    <Box
      accessible
      role="status"
      aria-label={`Searching for ${query}`}
      style={[styles.all, { paddingVertical: compact ? 18 : 36 }]}
    >
      <Box aria-hidden style={[styles.words, { maxWidth: room, columnGap: key * 0.55, rowGap: gap }]}>
        {words.map((letters, word) => (
          <Box key={word} style={[styles.word, { gap }]}>
            {letters.map((letter, index) => {
              // Numbering runs on across words, so the ripple doesn't start afresh at each one.
              // Letter 13 waits 13 * 0.09 = 1.17 seconds and letter 14 waits 0 again, which keeps
              // the delays below the 1.3 seconds of one press.
              const count = (starts[word] ?? 0) + index;
              return (
                <Box
                  key={index}
                  style={[
                    styles.key,
                    { width: key, height: key, borderRadius: key / 4 },
                    pressedAfter((count % 14) * 0.09),
                  ]}
                >
                  <T mono weight="700" size={0.42 * key} color={count % 3 === 0 ? accent.color : colors.text}>
                    {letter}
                  </T>
                </Box>
              );
            })}
          </Box>
        ))}
      </Box>
      <ScanBar width={compact ? 160 : 240} />
      <T mono size={11} weight="700" color={colors.muted} style={styles.caption}>
        {label}
      </T>
    </Box>
  );
};

const styles = StyleSheet.create({
  all: { alignItems: "center", gap: 18 },
  words: { flexDirection: "row", flexWrap: "wrap", justifyContent: "center" },
  word: { flexDirection: "row" },
  key: {
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 1,
    borderColor: colors.lineStrong,
    backgroundColor: "rgba(255,255,255,0.1)",
    ...web({
      backgroundImage: "linear-gradient(180deg, rgba(255,255,255,0.16), rgba(255,255,255,0.05))",
    }),
  },
  caption: { letterSpacing: 1.2 },
});
