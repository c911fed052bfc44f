/*
 * Answers a request for a book's file. The library item's Id leads to the book, the book to a file
 * name that carries a hash of its content, and the cache to the file of that name, with a callback
 * that writes it as PDF or EPUB.
 */
import { createHash } from "node:crypto";
import { writeFile } from "node:fs/promises";
import type { FastifyReply, FastifyRequest } from "fastify";
import { createFileCache } from "../createFileCache";
import { idOf } from "../formats";
import type { LibraryItem } from "../library/Library";
import { sendFile } from "../media/sendFile";
import { notFound } from "../request/failures";
import { makeEpub } from "./makeEpub";
import { makePdf } from "./makePdf";
import type { SampleBook } from "./SampleBook";
import { SHELF } from "./shelf";

const once = createFileCache("sample-books");

const TYPES = { epub: "application/epub+zip", pdf: "application/pdf" } as const;

/** A text that changes gets another name, so that nothing outdated is found. */
const versionOf = (book: SampleBook) =>
  createHash("md5")
    .update(JSON.stringify([book, book.chapters()]))
    .digest("hex")
    .slice(0, 8);

/**
 * The name rests on the book's data alone: a change in makeEpub or makePdf doesn't alter it.
 */
const bookFile = (book: SampleBook) =>
  once(`${book.word}-${versionOf(book)}.${book.format}`, async (target) =>
    writeFile(target, book.format === "pdf" ? makePdf([book.name, "", book.overview]) : await makeEpub(book)),
  );

/**
 * Words have to be unique, as a later book with the same id would replace the earlier one.
 */
const books = new Map(SHELF.map((book) => [idOf(book.word), book]));

export const sendBook = async (request: FastifyRequest, reply: FastifyReply, { Id }: LibraryItem) => {
  const book = books.get(Id);
  if (!book) throw notFound();
  return sendFile(request, reply, await bookFile(book), TYPES[book.format]);
};
