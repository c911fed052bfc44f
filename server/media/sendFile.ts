/*
 * Answers a request with a file from the disk, whole or in part. The size and time of change are
 * read first, since the headers and the check of the range both need them, and a file that can't
 * be read is answered as not found.
 */
import { createReadStream } from "node:fs";
import { stat } from "node:fs/promises";
import type { FastifyReply, FastifyRequest } from "fastify";
import { notFound } from "../request/failures";

/** The part that `Range` asks for, both ends included; nothing when the file has no such part. */
const readRange = (header: string, size: number) => {
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(header) ?? [];
  if (!from && !to) return;
  // Of 1000 bytes, "bytes=200-" gives 200 to 999, "bytes=-300" gives 700 to 999, and "bytes=1000-"
  // gives nothing.
  const start = from ? Number(from) : Math.max(size - Number(to), 0);
  const end = from && to ? Math.min(Number(to), size - 1) : size - 1;
  return start <= end ? { start, end } : undefined;
};

export const sendFile = async (request: FastifyRequest, reply: FastifyReply, path: string, type: string) => {
  const { size, mtime } = await stat(path).catch(() => {
    throw notFound();
  });
  const modified = mtime.toUTCString();
  reply.header("Accept-Ranges", "bytes").header("Last-Modified", modified).type(type);
  // Without `If-Range` the range counts; with another time than the file's, the whole file goes
  // out, lest parts of two versions be joined.
  const { range: header, "if-range": wanted = modified } = request.headers;
  if (!header || wanted !== modified) return reply.header("Content-Length", size).send(createReadStream(path));
  const range = readRange(header, size);
  if (!range) return reply.code(416).header("Content-Range", `bytes */${size}`).send();
  return reply
    .code(206)
    .header("Content-Range", `bytes ${range.start}-${range.end}/${size}`)
    .header("Content-Length", range.end - range.start + 1)
    .send(createReadStream(path, range));
};
