/*
 * Shows one book by its id in one of three states. While the query has neither data nor an error,
 * a skeleton stands in; an error without data gives a failure message with a way to retry; data,
 * once there, is shown even if an error stands beside it. The outline is asked for by the inner
 * component, which mounts only with a loaded book, so the book's facts don't wait for it. Skeleton
 * and loaded page take the cover's size from the same hook, so the cover keeps its measure when
 * one replaces the other.
 */
import { StyleSheet } from "react-native";
import { CoverPageSkeleton } from "../../../cards/CoverPageSkeleton";
import { SourceNote } from "../../../cards/SourceNote";
import { Page } from "../../../navigation/Page";
import { PageMiddle } from "../../../navigation/PageMessage";
import { usePageTop } from "../../../navigation/page/usePageTop";
import { useRouter } from "../../../navigation/Router";
import type { Book } from "../../../source/contract/books";
import { useRetry } from "../../../source/hooks/useRetry";
import { useQuery } from "../../../source/query/useQuery";
import { Art } from "../../../ui/art/Art";
import { Keycap } from "../../../ui/kit/Keycap";
import { LedReadout } from "../../../ui/kit/LedReadout";
import { LoadFailed } from "../../../ui/kit/LoadFailed";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { bookOutlineQuery, bookQuery } from "../bookQueries";
import { BookInfo } from "./BookInfo";
import { bookContents } from "./bookTexts";
import { ChapterList } from "./ChapterList";

/**
 * Stands in the skeleton, in the failure message and on the loaded page, so the reader can leave
 * in whatever state the book is.
 */
const BackToBooks = ({ preferFocus }: { preferFocus?: boolean }) => {
  const { back } = useRouter();
  return (
    <Keycap
      icon="chevronLeft"
      label="Books"
      preferFocus={preferFocus}
      style={styles.back}
      onPress={() => back({ name: "books" })}
    />
  );
};

const useCover = () => {
  const { stacked, low, width: page } = useLayout();
  // The stacked layout wins over a low one. Otherwise the cover takes a quarter of the page up to
  // 260: a page of 900 gives 225, and from 1040 on it stays at 260, with a height of 390.
  const width = stacked ? 200 : low ? 140 : Math.min(260, Math.round(0.25 * page));
  return { width, height: 1.5 * width, radius: 14 };
};

/** A book: to be read, heard and kept. */
export const BookScreen = ({ id }: { id: string }) => {
  const { gutter } = useLayout();
  const cover = useCover();
  const pageTop = usePageTop();
  const answer = useQuery(bookQuery(id));
  useRetry(answer);
  const { data: book, error } = answer;
  return (
    <Page name={book?.title} testID="book-screen" glow={book?.cover}>
      {book && (
        <Box style={{ paddingTop: pageTop, paddingHorizontal: gutter }}>
          <BookFacts book={book} />
        </Box>
      )}
      {!book &&
        (error === undefined ? (
          <CoverPageSkeleton back={<BackToBooks />} cover={cover} words="top" />
        ) : (
          <PageMiddle>
            <LoadFailed level={1} title="This book couldn't load" error={error} onRetry={answer.reload}>
              <BackToBooks />
            </LoadFailed>
          </PageMiddle>
        ))}
    </Page>
  );
};

const BookFacts = ({ book }: { book: Book }) => {
  const { phone, low, stacked } = useLayout();
  // Until the outline arrives it is undefined, and bookContents falls back on the pages and
  // chapters of the book itself. The chapter list can therefore change once the outline is there.
  const { data: outline } = useQuery(bookOutlineQuery(book.id));
  const { pages, chapters } = bookContents(book, outline);
  const cover = useCover();
  return (
    <Box style={styles.page}>
      <BackToBooks />
      <Box style={stacked ? styles.stacked : styles.beside}>
        <Art uri={book.cover} alt={`${book.title} cover`} {...cover} priority style={stacked && styles.centred} />
        <BookInfo book={book} pages={pages} />
        {!phone && !low && (pages !== undefined || chapters.length > 0) && (
          <Box style={styles.readouts}>
            {pages !== undefined && <LedReadout label="PAGES" value={pages} />}
            {chapters.length > 0 && <LedReadout label="CHAPTERS" value={chapters.length} />}
          </Box>
        )}
      </Box>
      {chapters.length > 0 && <ChapterList book={book} chapters={chapters} />}
      <SourceNote about="books" />
    </Box>
  );
};

const styles = StyleSheet.create({
  page: { gap: 24 },
  back: { alignSelf: "flex-start" },
  stacked: { gap: 22 },
  beside: { flexDirection: "row", alignItems: "flex-start", gap: 32 },
  centred: { alignSelf: "center" },
  readouts: { gap: 12, minWidth: 130 },
});
