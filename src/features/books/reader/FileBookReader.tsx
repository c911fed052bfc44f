/*
 * Sends an EPUB to the reader and other file types to the page that stands in for it, which takes
 * no `at` and only needs to know whether it's a PDF.
 */
import type { Book, BookFileType } from "../../../source/contract/books";
import { AndroidEpubReader } from "./AndroidEpubReader";
import { BookFilePage } from "./BookFilePage";

type FileBookReaderProps = { book: Book; fileUrl: string; fileType: BookFileType; at?: string };

/** Shows a book that comes as a file. */
export const FileBookReader = ({ book, fileUrl, fileType, at }: FileBookReaderProps) =>
  fileType === "epub" ? (
    <AndroidEpubReader book={book} fileUrl={fileUrl} at={at} />
  ) : (
    <BookFilePage book={book} fileUrl={fileUrl} isPdf={fileType === "pdf"} />
  );
