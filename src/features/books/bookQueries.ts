/*
 * Describes how books, one book, its outline and its text are loaded from the source. The list and
 * the single book share the topic "books", which createBooksApi emits when progress changes.
 */
import { query } from "../../source/query/query";

export const booksQuery = query({ key: "books:list", topics: ["books"], load: (source) => source.getBooks() });

export const bookQuery = (id: string) =>
  query({ key: "books:book", deps: [id], topics: ["books"], load: (source) => source.getBook(id) });

export const bookOutlineQuery = (id: string) =>
  query({ key: "books:outline", deps: [id], load: (source) => source.getBookOutline(id) });

/** Asked anew with every reading, since the file's address runs out. */
export const bookTextQuery = (id: string) =>
  query({ key: "books:text", deps: [id], live: false, load: (source) => source.getBookText(id) });
