/*
 * Shows one chapter at a time in a scroller, with bars floating over it. `useTextPlace` holds the
 * open chapter and the share of it that was read: scrolling feeds it, and the chapter keys move it
 * through `open`. Theme, text size and the bars' visibility are local state and start anew with
 * each mount. Book and text may arrive after the first render, and until there is a chapter a
 * notice takes its place.
 */
import { useRef, useState } from "react";
import { type ScrollView, StyleSheet, View } from "react-native";
import { glowArt } from "../../../navigation/page/glowArt";
import { useRouter } from "../../../navigation/Router";
import type { Book, BookText } from "../../../source/contract/books";
import { BlurredArt } from "../../../ui/art/BlurredArt";
import { Keycap } from "../../../ui/kit/Keycap";
import { ProgressBar } from "../../../ui/kit/ProgressBar";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Tap } from "../../../ui/press/Tap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { Scroller } from "../../../ui/scroll/Scroller";
import { fill } from "../../../ui/theme/fill";
import { colors } from "../../../ui/theme/tokens";
import { ChapterText } from "./ChapterText";
import { BAR_ROOM, ReaderBar, useBarEdges } from "./ReaderBar";
import { TextSizeButtons, ThemeControl } from "./ReaderButtons";
import { READER_PALETTES, type ReaderTheme } from "./readerLooks";
import { useTextPlace } from "./useTextPlace";

/**
 * The start lies a whole number of steps from both ends, so the size buttons land exactly on 14
 * and 30.
 */
const TEXT_SIZE = { start: 20, min: 14, max: 30, step: 2 };

/**
 * Both are optional, because the screen draws this reader before either of them has loaded.
 */
type TextReaderProps = { id: string; book?: Book; text?: BookText };

/** Shows a book whose text came with it, a chapter at a time. Until a book is there, it says so. */
export const TextReader = ({ id, book, text }: TextReaderProps) => {
  const { back } = useRouter();
  const { tv } = useLayout();
  const edges = useBarEdges();
  const scroller = useRef<ScrollView>(null);
  const [size, setSize] = useState(TEXT_SIZE.start);
  const [theme, setTheme] = useState<ReaderTheme>("glass");
  // A tap on the chapter's text flips this, and a tap is also the way to bring the bars back.
  const [hasBars, setBars] = useState(true);
  const count = text?.chapters.length ?? 0;
  // Called on every render, at first perhaps without a book and with a count of 0, so the hook has
  // to cope with both arriving later.
  const place = useTextPlace(book, count);
  const palette = READER_PALETTES[theme];
  // Undefined without a text, or when the index lies outside its chapters. The drawing below
  // checks for that and shows the notice instead.
  const chapter = text?.chapters[place.chapter];

  // The same scroller serves every chapter, so without the jump to the top a new one would start
  // at the old one's offset. The jump isn't animated, since the positions on the way up would
  // reach `place.scroll` and count for the new chapter.
  const open = (next: number) => {
    place.open(next);
    scroller.current?.scrollTo({ y: 0, animated: false });
  };

  // The bars lie over the scroller, and the room for them is padding inside it, so text can pass
  // beneath them and doesn't shift when they are hidden. Off a TV and without insets that is 14 +
  // 70 + 30 = 114 above and 18 + 62 + 30 = 110 below. Of twelve chapters, index 0 has no key for
  // the previous one and index 11 none for the next. The bottom bar counts chapters from 1 and
  // shows the share of this chapter, not of the book; `Math.max` keeps the total from reading 0
  // before the text is there.
  return (
    <View role="main" testID="text-reader" style={[styles.reader, { backgroundColor: palette.bg }]}>
      {theme === "glass" && book && (
        <View style={fill} pointerEvents="none">
          {book.cover !== "" && (
            <View style={[fill, styles.light]}>
              <BlurredArt uri={glowArt(book.cover)} />
            </View>
          )}
          <View style={[fill, styles.veil]} />
        </View>
      )}
      <Scroller
        ref={scroller}
        scrollEventThrottle={64}
        onScroll={place.scroll}
        contentContainerStyle={[
          styles.column,
          {
            paddingTop: edges.top + BAR_ROOM.top + 30,
            paddingBottom: edges.bottom + BAR_ROOM.bottom + 30,
            paddingHorizontal: edges.side,
          },
        ]}
      >
        {text && chapter ? (
          <>
            <Tap accessibilityLabel="Toggle reader controls" onPress={() => setBars(!hasBars)}>
              <ChapterText text={text} chapter={chapter} size={size} palette={palette} />
            </Tap>
            <Box style={styles.keys}>
              {place.chapter > 0 && (
                <Keycap icon="chevronLeft" label="Previous chapter" onPress={() => open(place.chapter - 1)} />
              )}
              {place.chapter < count - 1 && (
                <Keycap
                  iconRight="chevronRight"
                  label="Next chapter"
                  variant="primary"
                  onPress={() => open(place.chapter + 1)}
                />
              )}
            </Box>
            <T size={12} color={palette.muted}>
              {text.source}
            </T>
          </>
        ) : (
          <T size={17} color={palette.muted} role="status">
            Opening book…
          </T>
        )}
      </Scroller>
      {hasBars && (
        <>
          <ReaderBar edge="top">
            <Keycap
              icon="chevronLeft"
              size="sm"
              accessibilityLabel="Close book"
              preferFocus={tv}
              onPress={() => back({ name: "book", id })}
            />
            <Box style={styles.title}>
              <T role="heading" aria-level={1} weight="700" size={15} lines={1}>
                {book?.title ?? ""}
              </T>
              {chapter && (
                <T mono size={10} color={colors.muted} lines={1}>
                  {chapter.name.toUpperCase()}
                </T>
              )}
            </Box>
            <TextSizeButtons size={size} limits={TEXT_SIZE} onSize={setSize} />
            <ThemeControl theme={theme} onTheme={setTheme} />
          </ReaderBar>
          <ReaderBar edge="bottom">
            <T mono size={13} weight="700">{`CH ${place.chapter + 1}/${Math.max(1, count)}`}</T>
            <ProgressBar value={place.share} label="How much of the chapter is read" style={styles.title} />
            <T mono size={13} weight="700">{`${Math.round(place.share * 100)}%`}</T>
          </ReaderBar>
        </>
      )}
    </View>
  );
};

/**
 * `veil` is drawn after `light` and dims the blurred cover, so that the text above stays readable.
 * `column` stops at 700 wide to keep lines short on large screens. `title` also serves the
 * progress bar, as both take whatever room their neighbours leave.
 */
const styles = StyleSheet.create({
  reader: { flex: 1, overflow: "hidden" },
  light: { opacity: 0.45 },
  veil: { backgroundColor: colors.bg, opacity: 0.55 },
  column: { width: "100%", maxWidth: 700, alignSelf: "center", gap: 28 },
  keys: { flexDirection: "row", flexWrap: "wrap", justifyContent: "space-between", gap: 12 },
  title: { flexGrow: 1, flexShrink: 1, flexBasis: 0, minWidth: 0 },
});
