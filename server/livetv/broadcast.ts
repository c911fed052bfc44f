import { readFile } from "node:fs/promises";
import { join } from "node:path";
import type { FastifyRequest } from "fastify";
import { idOf } from "../formats";
import { itemOf } from "../items/itemOf";
import { segments } from "../media/films";
import { PLAYLIST, queryOf } from "../media/playlists";
import { sendFile } from "../media/sendFile";
import { notFound } from "../request/failures";
import type { Server } from "../Server";
import { type Reception, receptionOf } from "./stations";
import { closeStream, conversionOf, tuners } from "./tuners";

const SEGMENT_SEC = 6;
/** Until when a station that stalls goes on, when it comes back, and when one that ends does so, from its start. */
const STALLS_FROM_SEC = 12;
const STALLS_UNTIL_SEC = 24;
const ENDS_AFTER_SEC = 18;
/** As long does the server wait for more before it says that a broadcast is over. */
const WAITS_SEC = 30;

/** How much of a broadcast there is, so long after its start, in seconds. */
const received = (reception: Reception, sec: number, before: number) => {
  const all = sec + before;
  if (reception === "silent") return 0;
  if (reception === "stalls" && sec < STALLS_UNTIL_SEC) return Math.min(all, STALLS_FROM_SEC);
  return reception === "ends" ? Math.min(all, ENDS_AFTER_SEC) : all;
};

/** Channels play the sample film without end, each from another place. */
const film = () => segments({ film: "english.mp4", audio: 0, container: "ts" });

const filmLines = async () => {
  const playlist = await readFile(join(await film(), "main.m3u8"), "utf8");
  return [...playlist.matchAll(/#EXTINF:([\d.]+),\s*\n(\d+\.ts)/g)].map(([, sec, file]) => ({
    sec: sec!,
    file: file!,
  }));
};

type LiveRequest = FastifyRequest<{ Params: { itemId: string; file: string } }>;

export const addBroadcast = ({ app, state }: Server) => {
  app.get("/Videos/:itemId/live.m3u8", async (request: LiveRequest, reply) => {
    const { Id } = itemOf(state, request.params.itemId);
    const { fields } = request;
    const session = fields.text("PlaySessionId") ?? "";
    const conversion = conversionOf(state, session, {
      channel: Id,
      deviceId: fields.text("DeviceId"),
      liveStreamId: fields.text("LiveStreamId") ?? "",
    });
    if (conversion.ended) throw notFound();

    const reception = receptionOf(state, Id);
    const sec = (Date.now() - conversion.startedAt) / 1000;
    const count = Math.floor(received(reception, sec, state.ways.receivedSec) / SEGMENT_SEC);
    const lines = await filmLines();
    const first = Number.parseInt(Id.slice(0, 4), 16) % lines.length;
    const shown = Array.from({ length: count }, (_, index) => {
      const place = (first + index) % lines.length;
      const { sec, file } = lines[place]!;
      const address = `hls/${idOf(session)}/${file}${queryOf(request)}`;
      // The film begins anew, and its clock with it.
      return `${index > 0 && place === 0 ? "#EXT-X-DISCONTINUITY\n" : ""}#EXTINF:${sec},\n${address}\n`;
    });
    const isOver = reception === "ends" && sec >= ENDS_AFTER_SEC + WAITS_SEC;
    const head = ["#EXTM3U", "#EXT-X-VERSION:3", `#EXT-X-TARGETDURATION:${SEGMENT_SEC}`, "#EXT-X-MEDIA-SEQUENCE:0"];
    const text = `${head.join("\n")}\n#EXT-X-PLAYLIST-TYPE:EVENT\n${shown.join("")}${isOver ? "#EXT-X-ENDLIST\n" : ""}`;
    return reply.type(PLAYLIST).send(text);
  });

  app.get("/Videos/:itemId/hls/:playlist/:file", async (request: LiveRequest, reply) => {
    const { file } = request.params;
    if (!/^\d+\.ts$/.test(file)) throw notFound();
    return sendFile(request, reply, join(await film(), file), "video/mp2t");
  });

  app.post("/LiveStreams/Close", async ({ fields }, reply) => {
    closeStream(state, fields.text("liveStreamId") ?? "");
    return reply.code(204).send();
  });

  return {
    /** The names of the channels that hold a tuner, once for each viewer. */
    openChannels: () =>
      [...tuners(state).open.values()].flatMap(({ channel, viewers }) =>
        Array.from({ length: viewers }, () => state.library.items.get(channel)!.Name),
      ),
  };
};
