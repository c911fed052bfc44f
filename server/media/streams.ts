import { spawn } from "node:child_process";
import { join } from "node:path";
import type { FastifyReply, FastifyRequest } from "fastify";
import { sendBook } from "../books/bookFiles";
import { createMemory } from "../createMemory";
import { toSeconds } from "../formats";
import { itemOf } from "../items/itemOf";
import { endConversion } from "../livetv/tuners";
import { PUBLIC_FILE } from "../request/authorization";
import { Failure } from "../request/failures";
import type { Fields } from "../request/fields";
import type { Server } from "../Server";
import { chooseCut, sourceOf } from "./chooseCut";
import { film, segments } from "./films";
import { explain } from "./runFfmpeg";
import { sendFile } from "./sendFile";

const TYPES: Readonly<Record<string, string>> = { mp4: "video/mp4", mkv: "video/x-matroska" };

type ItemRequest = FastifyRequest<{ Params: { itemId: string; container?: string } }>;

/** What was converted to one file so far, by the name that the server gives it. */
const conversions = createMemory(() => new Map<string, Buffer[]>());

const conversionName = (fields: Fields) => [fields.text("deviceId"), fields.text("playSessionId")].join();

export const addStreams = ({ app, state }: Server) => {
  const sendOriginal = async (request: ItemRequest, reply: FastifyReply) => {
    const { film: name, source } = sourceOf(itemOf(state, request.params.itemId), request.fields);
    // A server names the type that the address asks for, whatever the file is.
    const { container = source.Container! } = request.params;
    return sendFile(request, reply, await film(name), TYPES[container] ?? TYPES[source.Container!]!);
  };

  /**
   * Converted while it is sent: it has no length, and a later part is had by `startTimeTicks`, not by a range. What stands
   * there under the same name is sent again, whatever it was made for, and also when it broke off.
   */
  const sendConverted = async (request: ItemRequest, reply: FastifyReply) => {
    const name = conversionName(request.fields);
    const held = conversions(state).get(name);
    if (held) return reply.type("video/mp4").send(Buffer.concat(held));
    const cut = chooseCut(itemOf(state, request.params.itemId), request.fields);
    const playlist = join(await segments({ ...cut, container: "mp4" }), "main.m3u8");
    const start = toSeconds(request.fields.number("startTimeTicks") ?? 0);
    const output = ["-c", "copy", "-movflags", "frag_keyframe+empty_moov+default_base_moof", "-f", "mp4", "pipe:1"];
    const child = spawn("ffmpeg", ["-v", "error", "-nostdin", "-ss", `${start}`, "-i", playlist, ...output]);
    child.on("error", (error) => child.stdout.destroy(explain(error)));
    reply.raw.on("close", () => child.kill());
    const pieces: Buffer[] = [];
    conversions(state).set(name, pieces);
    const kept = child.stdout.map((piece: Buffer) => {
      pieces.push(piece);
      return piece;
    });
    return reply.header("Accept-Ranges", "none").type("video/mp4").send(kept);
  };

  const answer = async (request: ItemRequest, reply: FastifyReply) =>
    request.fields.flag("static") ? sendOriginal(request, reply) : sendConverted(request, reply);
  app.get("/Videos/:itemId/stream", PUBLIC_FILE, answer);
  app.get("/Videos/:itemId/stream.:container", PUBLIC_FILE, answer);
  app.get("/Items/:itemId/Download", async (request: ItemRequest, reply) => {
    if (request.session!.user.downloads === false) throw new Failure(403);
    const item = itemOf(state, request.params.itemId);
    return item.MediaType === "Book" ? sendBook(request, reply, item) : sendOriginal(request, reply);
  });
  app.delete("/Videos/ActiveEncodings", async ({ fields }, reply) => {
    endConversion(state, fields.text("playSessionId") ?? "");
    conversions(state).delete(conversionName(fields));
    return reply.code(204).send();
  });
};
