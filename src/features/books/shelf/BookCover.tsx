/*
 * Draws one book as a pressable card, with its cover above and its title and author below. The
 * caller sets the width and all else follows from it, so the same card serves the rows and the
 * grid. Over the picture lie a headphones badge for books with an audiobook and a progress bar for
 * books that were begun.
 */
import { StyleSheet } from "react-native";
import { CardPressable } from "../../../cards/CardPressable";
import { useRouter } from "../../../navigation/Router";
import type { Route } from "../../../navigation/routes/Route";
import type { Book } from "../../../source/contract/books";
import { Art } from "../../../ui/art/Art";
import { Icon } from "../../../ui/icons/Icon";
import { ProgressBar } from "../../../ui/kit/ProgressBar";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";

type BookCoverProps = { book: Book; width: number };

/** A book as it stands on the shelf. */
export const BookCover = ({ book, width }: BookCoverProps) => {
  // Progress is a share from 0 to 1. At 0 the bar is left out altogether, while a finished book
  // keeps a full one.
  const { id, title, author, cover, progress, formats } = book;
  const { navigate } = useRouter();
  const { accent } = useTheme();
  // One route object serves both the card's page and the press, so the two can't name different
  // places.
  const page: Route = { name: "book", id };
  return (
    <CardPressable
      label={author ? `${title} by ${author}` : title}
      page={page}
      onPress={() => navigate(page)}
      outline={false}
      style={{ width, gap: 9 }}
    >
      {(frame) => (
        <>
          <Box style={[styles.cover, { width, height: 1.5 * width, borderRadius: 10 }, frame]}>
            <Art uri={cover} alt="" width="100%" height="100%" />
            {formats.includes("audiobook") && (
              <Box style={[styles.badge, { width: 28, height: 28, borderRadius: 8 }]}>
                <Icon name="headphones" size={15} color={accent.color} />
              </Box>
            )}
            {progress > 0 && <ProgressBar value={progress} height={4} style={styles.progress} />}
          </Box>
          <Box style={styles.words}>
            <T weight="700" size={14} lines={2}>
              {title}
            </T>
            <T size={12} lines={1} color={colors.muted}>
              {author}
            </T>
          </Box>
        </>
      )}
    </CardPressable>
  );
};

/**
 * Below the picture come the card's gap of 9 and words of at least 54, 63 together. BookGrid hands
 * its grid a text height of 66, so whoever makes the words taller must look there too. The cover
 * hides its overflow, which cuts the picture and the bar to the rounded corners.
 */
const styles = StyleSheet.create({
  // The room of a title in two lines: rows of covers are all as high as the first.
  words: { gap: 2, minHeight: 54 },
  cover: { overflow: "hidden", borderWidth: 1, borderColor: colors.line, backgroundColor: colors.well },
  badge: {
    position: "absolute",
    top: 8,
    right: 8,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: "rgba(6,8,12,0.82)",
  },
  progress: { position: "absolute", left: 0, right: 0, bottom: 0 },
});
