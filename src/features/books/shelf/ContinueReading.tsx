/*
 * Offers the book that is furthest along in a wide panel, with its cover, its progress and a
 * button for each way to go on. Reading navigates to the reader by the book's id, while listening
 * hands the whole book to the function from useListening. The caller picks the book and leaves the
 * panel out when there is none.
 */
import { StyleSheet } from "react-native";
import { useRouter } from "../../../navigation/Router";
import type { Book } from "../../../source/contract/books";
import { Art } from "../../../ui/art/Art";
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

/** The book that somebody is furthest in. */
export const ContinueReading = ({ book }: { book: Book }) => {
  // Progress is shown twice, as the bar's share and as a rounded percentage: 0.426 reads 43%. From
  // 0.995 on the text says 100%, though the book isn't finished yet.
  const { id, title, author, cover, progress, formats } = book;
  const { phone } = useLayout();
  const { accent } = useTheme();
  const { navigate } = useRouter();
  const listen = useListening();
  // Decides which button leads. With an ebook, Read is primary and takes the focus, and Listen
  // steps back; a book with only an audiobook gives both to Listen. Thus no more than one button
  // asks for the focus.
  const isRead = formats.includes("ebook");
  // The cover is half as high again as it is wide: 110 by 165 on phones, 170 by 255 elsewhere.
  const width = phone ? 110 : 170;
  return (
    <Glass role="region" aria-label="Continue reading" padding={phone ? 14 : 22} style={styles.panel}>
      <Art uri={cover} alt="" width={width} height={1.5 * width} radius={12} priority />
      <Box style={styles.words}>
        <Eyebrow color={accent.color} dot={accent.color}>
          CONTINUE READING
        </Eyebrow>
        <Heading level={2} size={phone ? 20 : 30} lines={3}>
          {title}
        </Heading>
        <T color={colors.muted} lines={1}>
          {author}
        </T>
        <Box style={styles.line}>
          <ProgressBar value={progress} style={styles.bar} />
          <T mono size={13} weight="700">{`${Math.round(progress * 100)}%`}</T>
        </Box>
        <Box style={styles.keys}>
          {isRead && (
            <Keycap
              icon="book"
              label="Read"
              variant="primary"
              preferFocus
              onPress={() => navigate({ name: "read", id })}
            />
          )}
          {formats.includes("audiobook") && (
            <Keycap
              icon="headphones"
              label="Listen"
              variant={isRead ? "default" : "primary"}
              preferFocus={!isRead}
              onPress={() => listen(book)}
            />
          )}
        </Box>
      </Box>
    </Glass>
  );
};

/**
 * The words take what width the cover leaves. Their minimum width of 0 lets them become narrower
 * than a long title, which then wraps instead of pushing the panel wider.
 */
const styles = StyleSheet.create({
  panel: { flexDirection: "row", alignItems: "center", gap: 22, maxWidth: 860 },
  words: { flexGrow: 1, flexShrink: 1, flexBasis: 0, minWidth: 0, gap: 10 },
  line: { flexDirection: "row", alignItems: "center", gap: 12 },
  bar: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
  keys: { flexDirection: "row", flexWrap: "wrap", gap: 12, marginTop: 6 },
});
