/*
 * Shows the books section from a single query: the books begun, the audiobooks and the whole
 * library. The rows are all cut from the same list, so a begun audiobook stands in each of them.
 * The book furthest along also gets the panel at the top and lends its cover to the page's glow.
 */
import { StyleSheet } from "react-native";
import { EmptyRow } from "../../../cards/row/EmptyRow";
import { Row } from "../../../cards/row/Row";
import { RowSkeleton } from "../../../cards/row/RowSkeleton";
import { LibraryTop } from "../../../navigation/LibraryTop";
import { Page } from "../../../navigation/Page";
import { PageTitle } from "../../../navigation/PageTitle";
import { usePageTop } from "../../../navigation/page/usePageTop";
import { useCountScreen } from "../../../navigation/usage/count";
import type { Book } from "../../../source/contract/books";
import { useRetry } from "../../../source/hooks/useRetry";
import { useQuery } from "../../../source/query/useQuery";
import { LoadFailed } from "../../../ui/kit/LoadFailed";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { booksQuery } from "../bookQueries";
import { BookCover } from "./BookCover";
import { BookGrid, useCoverWidth } from "./BookGrid";
import { ContinueReading } from "./ContinueReading";

/**
 * Unread books at 0 and finished ones at 1 drop out, the rest go from furthest to least: 0, 0.2,
 * 1, 0.9 becomes 0.9, 0.2. The filter makes a new array, so the sort in place leaves the query's
 * own list as it was.
 */
const beingRead = (books: readonly Book[]) =>
  books.filter(({ progress }) => progress > 0 && progress < 1).sort((one, other) => other.progress - one.progress);

/** The server's books: those that were begun, what can be heard, and all of them. */
export const BooksScreen = () => {
  useCountScreen("books.open");
  const { phone, gutter } = useLayout();
  const pageTop = usePageTop();
  const cover = useCoverWidth();
  // Without data, an error shows the failure and no error shows the skeleton. Once there is data
  // it stays on screen, even if an error stands beside it.
  const answer = useQuery(booksQuery);
  useRetry(answer);
  const { data: books, error, reload } = answer;
  const begun = beingRead(books ?? []);
  // Undefined while loading or when nothing is begun; the panel is then left out and the page has
  // no cover to glow with.
  const [furthest] = begun;

  // An empty list keeps its title and explains itself, so the sections stay in place. The row is
  // told the same width that its covers are drawn with.
  const row = (title: string, list: readonly Book[], whenEmpty: string) =>
    list.length ? (
      <Row title={title} itemWidth={cover}>
        {list.map((book) => (
          <BookCover key={book.id} book={book} width={cover} />
        ))}
      </Row>
    ) : (
      <EmptyRow title={title} text={whenEmpty} />
    );

  return (
    <Page name="Books" testID="books-screen" glow={furthest?.cover}>
      <Box style={{ paddingTop: pageTop, gap: phone ? 24 : 34 }}>
        <Box style={{ paddingHorizontal: gutter }}>
          <Box style={styles.top}>
            <LibraryTop active="books" />
            <PageTitle>Books</PageTitle>
            {furthest && <ContinueReading book={furthest} />}
          </Box>
        </Box>
        {!books && error !== undefined && <LoadFailed title="The books couldn't load" error={error} onRetry={reload} />}
        {!books && error === undefined && <RowSkeleton itemWidth={cover} itemHeight={1.5 * cover} />}
        {books && (
          <>
            {row("Reading now", begun, "A book that you have begun waits here, at the page where you left it.")}
            {row(
              "Audiobooks",
              books.filter(({ formats }) => formats.includes("audiobook")),
              "Your server has no audiobooks yet.",
            )}
            {books.length ? (
              <BookGrid books={books} />
            ) : (
              <EmptyRow title="Library" text="Add books to your server's library to read them here." />
            )}
          </>
        )}
      </Box>
    </Page>
  );
};

const styles = StyleSheet.create({ top: { gap: 22 } });
