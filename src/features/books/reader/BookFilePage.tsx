/*
 * Shows the cover, the title and a message for a file that the reader doesn't draw, with a key
 * that opens it elsewhere where that is possible. `fileAnswer` decides both the message and
 * whether there is such a key, from the file, the platform and whether the last attempt failed. A
 * failed attempt only sets state, and the next render asks `fileAnswer` again.
 */
import { useState } from "react";
import { Platform, StyleSheet } from "react-native";
import { Page } from "../../../navigation/Page";
import { useRouter } from "../../../navigation/Router";
import { openDocument } from "../../../platform/documents/openDocument";
import type { Book } from "../../../source/contract/books";
import { Art } from "../../../ui/art/Art";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import { isTizenBuild, isWeb } from "../../../ui/metrics/platform";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { fileAnswer } from "./fileRules";
import { useBarEdges } from "./ReaderBar";

/**
 * The web is asked first, since Tizen is a kind of web build here. Of the native platforms,
 * whatever isn't Android counts as "ios".
 */
const thisPlace = () => {
  if (isWeb) return isTizenBuild() ? "samsung" : "browser";
  return Platform.OS === "android" ? "android" : "ios";
};

type BookFilePageProps = { book: Book; fileUrl: string; isPdf: boolean };

/** Stands in the place of the reader for files that it doesn't show. */
export const BookFilePage = ({ book, fileUrl, isPdf }: BookFilePageProps) => {
  const { back } = useRouter();
  const { phone, gutter } = useLayout();
  // Only the top edge is used, so the content starts at the height where the reader's top bar
  // would.
  const { top } = useBarEdges();
  const [failed, setFailed] = useState(false);
  const { message, opens } = fileAnswer({ url: fileUrl, isPdf, failed, place: thisPlace() });
  // The cover is half as high again as it is wide: 180 by 270 on a phone, 220 by 330 elsewhere.
  const width = phone ? 180 : 220;

  // The old failure is cleared first, so its message doesn't stay during a new attempt. A
  // rejection ends in `failed` and goes no further, which lets the key call this without waiting.
  // The type passed on is always PDF, so `opens` must hold for PDFs alone.
  const open = async () => {
    setFailed(false);
    await openDocument(fileUrl, "application/pdf").catch(() => setFailed(true));
  };

  // One key at a time asks for the focus: Open PDF when it is there, and Back when it isn't.
  return (
    <Page name={book.title} art={book.cover} chrome={false} testID="book-file">
      <Box style={{ paddingTop: top, paddingHorizontal: gutter }}>
        <Box style={styles.column}>
          <Keycap
            icon="chevronLeft"
            label="Back"
            preferFocus={!opens}
            style={styles.back}
            onPress={() => back({ name: "book", id: book.id })}
          />
          <Box style={phone ? styles.stacked : styles.beside}>
            <Art uri={book.cover} alt={`${book.title} cover`} width={width} height={1.5 * width} radius={14} />
            <Glass padding={26} style={styles.panel}>
              <Heading level={1} size={phone ? 22 : 28}>
                {book.title}
              </Heading>
              <T size={16} color={colors.textSoft}>
                {message}
              </T>
              {opens && (
                <Keycap
                  icon="book"
                  label="Open PDF"
                  variant="primary"
                  preferFocus
                  style={styles.back}
                  onPress={() => void open()}
                />
              )}
            </Glass>
          </Box>
        </Box>
      </Box>
    </Page>
  );
};

const styles = StyleSheet.create({
  column: { gap: 34 },
  back: { alignSelf: "flex-start" },
  stacked: { alignItems: "center", gap: 24 },
  beside: { flexDirection: "row", alignItems: "center", gap: 34 },
  panel: { gap: 16, maxWidth: 560, flexShrink: 1 },
});
