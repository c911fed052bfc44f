/*
 * Draws the panel for one book: genre, title, chips, progress, buttons and narrator. The book's
 * formats decide which buttons appear, and the layout decides sizes and where the description
 * goes. Reading opens a route by the book's id, while listening hands the whole book to the
 * listening hook.
 */
import { StyleSheet } from "react-native";
import { SaveOfflineKey } from "../../../cards/buttons/SaveOfflineKey";
import { useRouter } from "../../../navigation/Router";
import type { Book } from "../../../source/contract/books";
import { Chip } from "../../../ui/kit/Chip";
import { Eyebrow } from "../../../ui/kit/Eyebrow";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import { ProgressBar } from "../../../ui/kit/ProgressBar";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import { useListening } from "../listening/useListening";
import { bookChips, readLabel } from "./bookTexts";

/** What a book is, how far it is read, and the buttons for it. */
export const BookInfo = ({ book, pages }: { book: Book; pages?: number }) => {
  const { id, title, genre, overview, progress, formats, narrator } = book;
  const { phone, tv, low, stacked } = useLayout();
  const { accent } = useTheme();
  const { navigate } = useRouter();
  const listen = useListening();
  const chips = bookChips(book, pages);
  // The two formats are independent, and a book with both gets both buttons. Read is then the
  // primary one and asks for the focus; Listen takes over both roles only when there is no ebook.
  const isRead = formats.includes("ebook");
  const isHeard = formats.includes("audiobook");
  // Built once and placed at one of two spots below, depending on the window's height. It is false
  // for an empty overview, which React doesn't draw.
  const about = overview !== "" && (
    <T size={16} color={colors.textSoft} style={styles.overview}>
      {overview}
    </T>
  );
  // Phone and low windows are tested before TV, so a low TV layout gets the 26 title, not 28.
  // Progress is a fraction: 0.42 shows as "42% READ", and 0 hides the row. A tiny value such as
  // 0.004 still shows it, rounded to 0%. The narrator appears only where there is an audiobook.
  return (
    <Glass padding={phone || low ? 16 : 26} style={[styles.panel, !stacked && styles.grow]}>
      <Eyebrow color={accent.color} dot={accent.color}>
        {genre.toUpperCase()}
      </Eyebrow>
      <Heading level={1} size={phone || low ? 26 : tv ? 28 : 38}>
        {title}
      </Heading>
      <Box style={styles.chips}>
        {chips.plain.map((label) => (
          <Chip key={label} label={label} />
        ))}
        {chips.audio && <Chip label={chips.audio} color={accent.color} />}
      </Box>
      {!low && about}
      {progress > 0 && (
        <Box style={styles.progress}>
          <ProgressBar value={progress} style={styles.bar} />
          <T mono size={12} weight="700">{`${Math.round(progress * 100)}% READ`}</T>
        </Box>
      )}
      <Box style={styles.keys}>
        {isRead && (
          <Keycap
            icon="book"
            label={readLabel(progress)}
            name="read"
            variant="primary"
            size="lg"
            preferFocus
            onPress={() => navigate({ name: "read", id })}
          />
        )}
        {isHeard && (
          <Keycap
            icon="headphones"
            label="Listen"
            variant={isRead ? "default" : "primary"}
            size="lg"
            preferFocus={!isRead}
            onPress={() => listen(book)}
          />
        )}
        <SaveOfflineKey kind="book" id={id} />
      </Box>
      {/* In a low window the buttons come first, or they would be out of sight. */}
      {low && about}
      {isHeard && narrator && (
        <T mono size={11} color={colors.muted}>
          {`NARRATED BY ${narrator.toUpperCase()}`}
        </T>
      )}
    </Glass>
  );
};

/**
 * When not stacked, the panel grows from a basis of 0, and minWidth 0 lets it become narrower than
 * its content. The bar takes the width that the percentage leaves, within the row's 460.
 */
const styles = StyleSheet.create({
  panel: { gap: 14 },
  grow: { flexGrow: 1, flexShrink: 1, flexBasis: 0, minWidth: 0 },
  chips: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  overview: { maxWidth: 680, lineHeight: 24 },
  progress: { flexDirection: "row", alignItems: "center", gap: 12, maxWidth: 460 },
  bar: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
  keys: { flexDirection: "row", flexWrap: "wrap", alignItems: "flex-start", gap: 12, marginTop: 4 },
});
