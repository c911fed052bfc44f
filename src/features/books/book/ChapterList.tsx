/*
 * Lists a book's chapters in a panel, a line for each with its number, name, length and the keys
 * to hear or read it. The chapters may come from the book's outline or from its recordings, so
 * each line works out by itself which keys it can offer. Lines follow the audio player through
 * selectors and mark the chapter that is current there.
 */
import { StyleSheet } from "react-native";
import { formatClock } from "../../../lib/clock";
import { twoDigits } from "../../../lib/twoDigits";
import { useRouter } from "../../../navigation/Router";
import { useAudio } from "../../../source/audio/useAudio";
import type { Book, BookChapter } from "../../../source/contract/books";
import { Eyebrow } from "../../../ui/kit/Eyebrow";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import { useListening } from "../listening/useListening";

const INDENT = 18;
/**
 * Deeper levels are drawn like this one, so that names keep room on narrow screens: level 2 is
 * indented by 36, level 4 by 72, and level 6 by 72 as well.
 */
const DEEPEST = 4;

type ChapterListProps = { book: Book; chapters: readonly BookChapter[] };

export const ChapterList = ({ book, chapters }: ChapterListProps) => {
  const { phone } = useLayout();
  return (
    <Glass role="region" aria-label="Chapters" padding={phone ? 12 : 20} style={styles.panel}>
      <Eyebrow>CHAPTERS</Eyebrow>
      {chapters.map((chapter, index) => (
        <ChapterLine key={chapter.id} book={book} chapter={chapter} number={index + 1} />
      ))}
    </Glass>
  );
};

type ChapterLineProps = { book: Book; chapter: BookChapter; number: number };

/**
 * The number is the place in the whole list, counted from 1 through all levels, not within a
 * parent chapter.
 */
const ChapterLine = ({ book, chapter, number }: ChapterLineProps) => {
  const { id, name, durationSec, level = 0, target } = chapter;
  const { accent } = useTheme();
  const { navigate } = useRouter();
  const listen = useListening();
  const isCurrent = useAudio(({ current }) => current?.kind === "chapter" && current.id === id);
  // The hook stands before the && on purpose: the other way round it would be skipped for chapters
  // that aren't current, and hooks must run in the same order on each render.
  const isPlaying = useAudio(({ playing }) => playing) && isCurrent;
  // Used by the listen key of the current chapter, which pauses or goes on; on another chapter the
  // same key starts it through listen.
  const toggle = useAudio((audio) => audio.toggle);
  // An entry of the outline may have an id that belongs to no recording. Only one found among the
  // book's own chapters can be handed to listen.
  const canHear = durationSec && book.chapters?.some((part) => part.id === id);
  return (
    <Box
      style={[
        styles.line,
        { marginLeft: INDENT * Math.min(level, DEEPEST) },
        isCurrent && { borderColor: accent.color, backgroundColor: accent.glow(0.12) },
      ]}
    >
      <T mono size={12} weight="700" color={isCurrent ? accent.color : colors.faint}>
        {twoDigits(number)}
      </T>
      <T lines={1} style={styles.name}>
        {name}
      </T>
      {durationSec ? (
        <T mono size={12} color={colors.muted}>
          {formatClock(durationSec)}
        </T>
      ) : null}
      {canHear && (
        <Keycap
          size="sm"
          icon={isPlaying ? "pause" : "headphones"}
          accessibilityLabel={`Listen to ${name}`}
          onPress={() => (isCurrent ? toggle() : listen(book, id))}
        />
      )}
      {book.formats.includes("ebook") && (
        <Keycap
          size="sm"
          icon="book"
          accessibilityLabel={`Read ${name}`}
          onPress={() => navigate({ name: "read", id: book.id, ...(target && { at: target }) })}
        />
      )}
    </Box>
  );
};

const styles = StyleSheet.create({
  panel: { gap: 6 },
  line: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    paddingVertical: 6,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderColor: "transparent",
    borderRadius: 12,
  },
  name: { flexGrow: 1, flexShrink: 1, flexBasis: 0, minWidth: 0 },
});
