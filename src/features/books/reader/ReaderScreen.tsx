/*
 * Loads a book and its text side by side and picks what to show. A file goes to the file reader
 * once the book is settled, and text goes to the text reader, which also stands in while things
 * load. A failure that leaves nothing to show becomes a notice with a way back.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { failureSentence } from "../../../lib/failureReason";
import { useRouter } from "../../../navigation/Router";
import { useTabName } from "../../../navigation/useTabName";
import type { Book, BookFileType } from "../../../source/contract/books";
import { useQuery } from "../../../source/query/useQuery";
import { useCloseLayer } from "../../../ui/overlays/closing";
import { bookQuery, bookTextQuery } from "../bookQueries";
import { AndroidEpubReader } from "./AndroidEpubReader";
import { BookFilePage } from "./BookFilePage";
import { BOOK_FAILED, NotOpened } from "./ReaderNotices";
import { TextReader } from "./TextReader";

type FileBookReaderProps = { book: Book; fileUrl: string; fileType: BookFileType; at?: string };

/** Shows a book that comes as a file. */
const FileBookReader = ({ book, fileUrl, fileType, at }: FileBookReaderProps) =>
  fileType === "epub" ? (
    <AndroidEpubReader book={book} fileUrl={fileUrl} at={at} />
  ) : (
    <BookFilePage book={book} fileUrl={fileUrl} isPdf={fileType === "pdf"} />
  );

/** Opens a book at `at`, or else at the place that was reached. */
export const ReaderScreen = ({ id, at }: { id: string; at?: string }) => {
  const { data: known, loading, error } = useQuery(bookQuery(id));
  const text = useQuery(bookTextQuery(id));
  const { back } = useRouter();
  const close = () => back({ name: "book", id });
  useTabName(known?.title);
  useCloseLayer(close);
  // What is known from before may tell a place that another device has left since.
  const [book, setBook] = useState<Book>();
  // Setting state while rendering makes React render again at once, and `!book` keeps that from
  // repeating. The first book that is no longer loading is kept, so later answers don't move the
  // reader's starting place.
  if (!book && known && !loading) setBook(known);

  const { fileUrl, fileType = "other" } = text.data ?? {};
  if (fileUrl && book) return <FileBookReader book={book} fileUrl={fileUrl} fileType={fileType} at={at} />;
  // Once the text is there, only a file can still fail, and only if no book is known, because a
  // file can't be shown without one. Text without a file opens even when the book's query failed.
  // Before that, the text's own error decides.
  const failure = text.data ? fileUrl && !known && error : text.error;
  if (!failure) return <TextReader id={id} book={book} text={text.data} />;
  return (
    <View role="main" style={styles.screen}>
      <NotOpened message={`${BOOK_FAILED} ${failureSentence(failure)}`} onBack={close} preferFocus />
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1 } });
