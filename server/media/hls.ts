import { readFile } from "node:fs/promises";
import { join } from "node:path";
import type { FastifyRequest } from "fastify";
import { itemOf } from "../items/itemOf";
import { isChannel } from "../livetv/tuners";
import { notFound } from "../request/failures";
import type { Server } from "../Server";
import { chooseCut } from "./chooseCut";
import { segments } from "./films";
import { PLAYLIST, queryOf } from "./playlists";
import { sendFile } from "./sendFile";

const VARIANT = [
  ...["BANDWIDTH=400000", "AVERAGE-BANDWIDTH=140000", "VIDEO-RANGE=SDR"],
  ...['CODECS="avc1.42C015,mp4a.40.2"', "RESOLUTION=480x270", "FRAME-RATE=10"],
].join();

export const addHls = ({ app, state }: Server) => {
  const folderFor = (request: FastifyRequest) => {
    const { itemId } = request.params as { itemId: string };
    return segments(chooseCut(itemOf(state, itemId), request.fields));
  };

  app.get("/Videos/:itemId/master.m3u8", async (request, reply) => {
    const item = itemOf(state, (request.params as { itemId: string }).itemId);
    if (!isChannel(item)) chooseCut(item, request.fields);
    const name = isChannel(item) ? "live.m3u8" : "main.m3u8";
    return reply.type(PLAYLIST).send(`#EXTM3U\n#EXT-X-STREAM-INF:${VARIANT}\n${name}${queryOf(request)}\n`);
  });

  app.get("/Videos/:itemId/main.m3u8", async (request, reply) => {
    const playlist = await readFile(join(await folderFor(request), "main.m3u8"), "utf8");
    const address = (file: string) => `hls1/main/${file}${queryOf(request)}`;
    return reply.type(PLAYLIST).send(playlist.replaceAll(/-?\d+\.(mp4|ts)/g, address));
  });

  app.get<{ Params: { itemId: string; file: string } }>("/Videos/:itemId/hls1/main/:file", async (request, reply) => {
    const { file } = request.params;
    const [, container] = /^-?\d+\.(mp4|ts)$/.exec(file) ?? [];
    if (!container) throw notFound();
    const type = container === "ts" ? "video/mp2t" : "video/mp4";
    return sendFile(request, reply, join(await folderFor(request), file), type);
  });
};
