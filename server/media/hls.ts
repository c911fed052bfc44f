/*
 * Serves films as HLS: a master playlist leads to a playlist of parts, and each part is then
 * fetched by its own address. The cut is chosen anew from the fields of each request, which is why
 * the addresses handed out end with queryOf. Segments of most cuts are sent as the files that
 * segments made. For a copied picture the playlist is rewritten with the lengths from listedParts,
 * and copiedPart puts the parts together.
 */
import { readFile } from "node:fs/promises";
import { join } from "node:path";
import { Readable } from "node:stream";
import type { FastifyRequest } from "fastify";
import { itemOf } from "../items/itemOf";
import { isChannel } from "../livetv/tuners";
import { notFound } from "../request/failures";
import type { Server } from "../Server";
import { chooseCut } from "./chooseCut";
import { copiedPart, listedParts } from "./copiedParts";
import { segments } from "./films";
import { PLAYLIST, queryOf } from "./playlists";
import { sendFile } from "./sendFile";

const VARIANT = [
  ...["BANDWIDTH=400000", "AVERAGE-BANDWIDTH=140000", "VIDEO-RANGE=SDR"],
  ...['CODECS="avc1.42C015,mp4a.40.2"', "RESOLUTION=480x270", "FRAME-RATE=10"],
].join();

const PART_SEC = 6;

/** The same playlist with these parts, in seconds, in place of its own. */
const withParts = (playlist: string, parts: readonly number[]) => {
  // What stands before the first part is kept, including the line that names the opening piece of
  // an mp4 playlist. The parts are numbered from 0.
  const [head = ""] = playlist.split("#EXTINF");
  const container = /\d\.ts/.test(playlist) ? "ts" : "mp4";
  const lines = parts.map((sec, part) => `#EXTINF:${sec.toFixed(6)}, nodesc\n${part}.${container}\n`);
  return `${head}${lines.join("")}#EXT-X-ENDLIST\n`;
};

export const addHls = ({ app, state }: Server) => {
  const cutFor = (request: FastifyRequest) => {
    const { itemId } = request.params as { itemId: string };
    return chooseCut(itemOf(state, itemId), request.fields);
  };
  // Playlist and parts both take their length from here. If they differed, a part would hold
  // another stretch of the film than the one listed.
  const partSecFor = ({ fields }: FastifyRequest) => fields.number("segmentLength") ?? PART_SEC;

  app.get("/Videos/:itemId/master.m3u8", async (request, reply) => {
    const item = itemOf(state, (request.params as { itemId: string }).itemId);
    // The result is dropped: the call is there to fail with notFound now if the source is unknown.
    // A channel skips it and is sent to its live playlist.
    if (!isChannel(item)) chooseCut(item, request.fields);
    const name = isChannel(item) ? "live.m3u8" : "main.m3u8";
    return reply.type(PLAYLIST).send(`#EXTM3U\n#EXT-X-STREAM-INF:${VARIANT}\n${name}${queryOf(request)}\n`);
  });

  app.get("/Videos/:itemId/main.m3u8", async (request, reply) => {
    const cut = cutFor(request);
    const made = await readFile(join(await segments(cut), "main.m3u8"), "utf8");
    // Only the mkv is listed by its key frames. At six seconds a part, with key frames every ten,
    // it gets 120 parts of ten seconds, the others 200 of six.
    const playlist = cut.copied ? withParts(made, listedParts(cut.film.endsWith(".mkv"), partSecFor(request))) : made;
    const address = (file: string) => `hls1/main/${file}${queryOf(request)}`;
    // The optional minus also catches -1.mp4, the opening piece of an mp4 playlist, which needs
    // the full address too.
    return reply.type(PLAYLIST).send(playlist.replaceAll(/-?\d+\.(mp4|ts)/g, address));
  });

  app.get<{ Params: { itemId: string; file: string } }>("/Videos/:itemId/hls1/main/:file", async (request, reply) => {
    const { file } = request.params;
    // Only a number with one of the two endings passes, so main.m3u8 in the same folder is
    // answered with notFound.
    const [, container] = /^-?\d+\.(mp4|ts)$/.exec(file) ?? [];
    if (!container) throw notFound();
    const type = container === "ts" ? "video/mp2t" : "video/mp4";
    const cut = cutFor(request);
    const folder = await segments(cut);
    // The piece with the minus is no numbered part that copiedPart could work out, so it is sent
    // as a file even when the picture is copied.
    if (!cut.copied || file.startsWith("-")) return sendFile(request, reply, join(folder, file), type);
    const session = request.fields.text("playSessionId") ?? "";
    const part = await copiedPart(state, { session, folder, file, partSec: partSecFor(request) });
    return reply
      .header("Content-Length", part.length)
      .type(type)
      .send(Readable.from([part]));
  });
};
