/*
 * Adds two routes for books: one sends the file, the other an outline of its chapters. The outline
 * is worked out from the shelf, without opening the file, so its links hold only while linesOf
 * numbers chapters as makeEpub does.
 */
import type { FastifyRequest } from "fastify";
import { idOf } from "../formats";
import { itemOf } from "../items/itemOf";
import { notFound } from "../request/failures";
import type { Server } from "../Server";
import { sendBook } from "./bookFiles";
import type { Chapter } from "./SampleBook";
import { SHELF } from "./shelf";

type ItemRequest = FastifyRequest<{ Params: { itemId: string } }>;

type Line = { title: string; href: string; level: number };

/**
 * A parent comes before its children. The first chapter within the second gets c2-1 and level 1,
 * the first within that c2-1-1 and level 2.
 */
const linesOf = (chapters: readonly Chapter[], level = 0, before = "c"): Line[] =>
  chapters.flatMap(({ name, within = [] }, index) => {
    const id = `${before}${index + 1}`;
    return [{ title: name, href: `OEBPS/${id}.xhtml`, level }, ...linesOf(within, level + 1, `${id}-`)];
  });

export const addBooks = ({ app, state }: Server) => {
  app.get("/Items/:itemId/File", async (request: ItemRequest, reply) =>
    sendBook(request, reply, itemOf(state, request.params.itemId)),
  );

  app.get("/Velmoria/Books/:itemId/Outline", async (request: ItemRequest) => {
    const { Id } = itemOf(state, request.params.itemId);
    const book = SHELF.find(({ word }) => idOf(word) === Id);
    if (!book || book.isTorn) throw notFound();
    const chapters = linesOf(book.chapters());
    // Fifteen lines make 75 pages; a book without chapters still has one.
    return { kind: book.format, pages: Math.max(1, chapters.length * 5), chapters };
  });
};
