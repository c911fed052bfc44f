/*
 * Sets one chapter as a line with title and author, a heading and its paragraphs, with the reading
 * text, the heading and the gaps all scaled from one text size.
 */
import { Text } from "react-native";
import type { BookText } from "../../../source/contract/books";
import { isWeb } from "../../../ui/metrics/platform";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import type { ReaderPalette } from "./readerLooks";

/** Devices look for one font by its name alone. */
const READING_FACE = isWeb ? "Literata, Georgia, serif" : "Literata";

type ChapterTextProps = {
  text: BookText;
  chapter: BookText["chapters"][number];
  size: number;
  palette: ReaderPalette;
};

/**
 * At size 20 the gaps are 18, the heading is 32 and a line is 33 high. An empty title or author is
 * filtered out before joining, so no dot is left standing alone. Paragraphs have no id and may
 * repeat, so their index is the key.
 */
export const ChapterText = ({ text: { title, author }, chapter, size, palette }: ChapterTextProps) => {
  const { accent } = useTheme();
  return (
    <Box style={{ gap: 0.9 * size }}>
      <T mono size={11} weight="700" color={accent.color}>
        {[title, author].filter(Boolean).join(" · ").toUpperCase()}
      </T>
      <T role="heading" aria-level={2} weight="700" size={1.6 * size} color={palette.text}>
        {chapter.name}
      </T>
      {chapter.paragraphs.map((paragraph, index) => (
        <Text
          key={index}
          style={{ color: palette.text, fontFamily: READING_FACE, fontSize: size, lineHeight: 1.65 * size }}
        >
          {paragraph}
        </Text>
      ))}
    </Box>
  );
};
