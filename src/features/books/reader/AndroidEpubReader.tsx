/*
 * Draws the EPUB reader: a hosted page in the room between two floating bars. The reader's look
 * and the book go into `useEpubPage`, which hands back the phase, the progress, the reading
 * direction and the props of the hosted page, and the bars and notices are drawn from these. On a
 * TV the close and turn buttons are left out, and one bottom bar switches between the look options
 * and the place. Remote keys turn pages only while the book is open and those options are shut.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useRouter } from "../../../navigation/Router";
import { HostedPage } from "../../../platform/hostedPage/HostedPage";
import type { Book } from "../../../source/contract/books";
import { useSettings } from "../../../source/SettingsProvider";
import { FocusTrap } from "../../../ui/focus/FocusTrap";
import { Keycap } from "../../../ui/kit/Keycap";
import { ProgressBar } from "../../../ui/kit/ProgressBar";
import { isWeb } from "../../../ui/metrics/platform";
import { useLayout } from "../../../ui/metrics/useLayout";
import { useCloseLayer } from "../../../ui/overlays/closing";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { themeVars } from "../../../ui/theme/themes";
import type { ReaderLook } from "./page/readerPage";
import { BAR_ROOM, ReaderBar, useBarEdges } from "./ReaderBar";
import { TextSizeButtons, ThemeControl } from "./ReaderButtons";
import { NOT_OPENED, NotOpened, Opening } from "./ReaderNotices";
import { EPUB_TEXT_SIZE, READER_PALETTES, type ReaderTheme } from "./readerLooks";
import { useEpubPage } from "./useEpubPage";
import { useReaderKeys } from "./useReaderKeys";

/** How the book looks now. It begins anew with every reading. */
const useReaderLook = () => {
  const settings = useSettings();
  const [theme, setTheme] = useState<ReaderTheme>("glass");
  const [textSize, setTextSize] = useState(EPUB_TEXT_SIZE.start);
  const palette = READER_PALETTES[theme];
  // The book's own page knows none of the app's custom properties.
  const isThemed = isWeb && theme === "glass";
  // On the web, glass takes its background from the theme in the settings, because the palette's
  // own value would mean nothing inside the book's page. Every other case uses the palette as it
  // stands. The settings may be absent, so both of their fields are read optionally.
  const background = isThemed ? themeVars(settings?.theme, settings?.customTheme).bg : palette.bg;
  const look: ReaderLook = { text: palette.text, background, fontSize: textSize };
  return { theme, setTheme, textSize, setTextSize, palette, look };
};

/**
 * These name the direction of reading, not a side of the screen. The buttons keep their sides and
 * swap these labels for a right-to-left book, where the left button is the one that goes on.
 */
const NEXT = "Next page";
const PREVIOUS = "Previous page";

type AndroidEpubReaderProps = {
  book: Book;
  fileUrl: string;
  /** Where in the book to open it, before the place that was reached. */
  at?: string;
};

/** Shows an EPUB on every device, in a page of its own between two bars. */
export const AndroidEpubReader = ({ book, fileUrl, at }: AndroidEpubReaderProps) => {
  const { back } = useRouter();
  const { tv } = useLayout();
  const edges = useBarEdges();
  const { theme, setTheme, textSize, setTextSize, palette, look } = useReaderLook();
  const { phase, progress, rtl, aside, comeBack, turn, view } = useEpubPage({ book, fileUrl, at, look });
  // Set to true only by the Options key of the TV bar, so elsewhere it stays false and `lookKeys`
  // asks for no focus.
  const [choosing, setChoosing] = useState(false);
  const close = () => back({ name: "book", id: book.id });
  // The keys of `NOT_OPENED` are phases, so a phase counts as missing exactly when it has a
  // message there. "slow" is missing, "opening" and "open" are not. A new phase for a failure
  // needs an entry in that table, or no notice will cover the page.
  const isMissing = phase in NOT_OPENED;

  // Each layer holds only while its flag is true. Closing then puts the options away, or returns
  // to the page that was left, before it concerns the whole reader.
  useCloseLayer(() => setChoosing(false), choosing);
  useCloseLayer(comeBack, aside);
  // With the options open, left and right have to move between their buttons, so page turning
  // stops until Done is pressed.
  useReaderKeys(turn, phase === "open" && !choosing);

  // One set of keys for two spots: the top bar, or on a TV the bottom bar once the options are
  // open.
  const lookKeys = (
    <>
      <TextSizeButtons size={textSize} limits={EPUB_TEXT_SIZE} onSize={setTextSize} />
      <ThemeControl theme={theme} onTheme={setTheme} focusSelected={choosing} />
    </>
  );
  // After a jump away from the reading page, a key that leads back stands where the progress was.
  // Otherwise the share from 0 to 1 is shown rounded: 0.256 reads as 26%.
  const place = aside ? (
    <Box style={[styles.grow, styles.middle]}>
      <Keycap size="sm" label="Back to your page" onPress={comeBack} />
    </Box>
  ) : (
    <>
      <ProgressBar value={progress} label="How much of the book is read" style={styles.grow} />
      <T mono size={13} weight="700" testID="reader-progress">{`${Math.round(progress * 100)}%`}</T>
    </>
  );

  // The page's margins add the bars' distance from the edge to the room they take. Off a TV and
  // without safe-area insets that is 14 + 70 = 84 above and 18 + 62 = 80 below. When a book can't
  // be opened, the TV bar goes away, so that its focus trap and Options key don't compete with the
  // notice's Back key.
  return (
    <View role="main" testID="epub-reader" style={[styles.reader, { backgroundColor: look.background }]}>
      <ReaderBar edge="top">
        {!tv && <Keycap icon="chevronLeft" size="sm" accessibilityLabel="Close book" onPress={close} />}
        <T role="heading" aria-level={1} weight="700" size={15} lines={1} style={[styles.grow, tv && styles.alone]}>
          {book.title}
        </T>
        {!tv && lookKeys}
      </ReaderBar>
      <View
        style={[styles.page, { marginTop: edges.top + BAR_ROOM.top, marginBottom: edges.bottom + BAR_ROOM.bottom }]}
      >
        <HostedPage {...view} background={palette.bg} />
        {phase === "opening" && <Opening />}
        {isMissing && (
          <NotOpened message={NOT_OPENED[phase as keyof typeof NOT_OPENED]} onBack={close} preferFocus={tv} />
        )}
      </View>
      {!tv && (
        <ReaderBar edge="bottom">
          <Keycap
            icon="chevronLeft"
            size="sm"
            accessibilityLabel={rtl ? NEXT : PREVIOUS}
            onPress={() => turn("left")}
          />
          {place}
          <Keycap
            icon="chevronRight"
            size="sm"
            accessibilityLabel={rtl ? PREVIOUS : NEXT}
            onPress={() => turn("right")}
          />
        </ReaderBar>
      )}
      {tv && !isMissing && (
        <ReaderBar edge="bottom">
          <FocusTrap style={styles.line}>
            {choosing ? (
              <>
                {lookKeys}
                <Keycap label="Done" onPress={() => setChoosing(false)} />
              </>
            ) : (
              <>
                <Keycap icon="settings" label="Options" preferFocus onPress={() => setChoosing(true)} />
                {place}
                <T mono size={11} weight="700">
                  LEFT / RIGHT TURNS PAGES
                </T>
              </>
            )}
          </FocusTrap>
        </ReaderBar>
      )}
    </View>
  );
};

/**
 * `grow` starts from a zero basis and may shrink below its content, so a long title gives way to
 * the buttons beside it.
 */
const styles = StyleSheet.create({
  reader: { flex: 1, overflow: "hidden" },
  page: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
  grow: { flexGrow: 1, flexShrink: 1, flexBasis: 0, minWidth: 0 },
  middle: { alignItems: "center" },
  /** Without a button before it, the title needs the room of the bar's round corner. */
  alone: { paddingLeft: 10 },
  line: { flexGrow: 1, flexDirection: "row", alignItems: "center", gap: 14, paddingRight: 10 },
});
