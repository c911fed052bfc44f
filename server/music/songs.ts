/*
 * Serves the sound of songs. Each route leads from the item's id to its Song and on to the file
 * that songFile makes. The stream routes hand that file to sendFile, while universal chooses
 * between this and a stream from convertedSong.
 */
import type { FastifyReply, FastifyRequest } from "fastify";
import { toSeconds } from "../formats";
import { itemOf } from "../items/itemOf";
import { sendFile } from "../media/sendFile";
import { PUBLIC_FILE } from "../request/authorization";
import type { Server } from "../Server";
import { findSong } from "./findSong";
import { convertedSong, songFile } from "./songFiles";

type SongRequest = FastifyRequest<{ Params: { itemId: string } }>;

/**
 * Has an entry for each container a Song can name, on which the lookup in sendStored relies.
 */
const TYPES: Readonly<Record<string, string>> = { mp3: "audio/mpeg", ape: "audio/x-ape" };

export const addSongs = ({ app, state }: Server) => {
  const sendStored = async (request: SongRequest, reply: FastifyReply) => {
    const song = findSong(state, itemOf(state, request.params.itemId));
    return sendFile(request, reply, await songFile(song), TYPES[song.container ?? "mp3"]!);
  };

  /** The file as it is where the player takes it. A conversion has no length and no parts, but begins anywhere. */
  app.get("/Audio/:itemId/universal", PUBLIC_FILE, async (request: SongRequest, reply) => {
    const song = findSong(state, itemOf(state, request.params.itemId));
    // Only the part before a bar counts: mp4|aac becomes mp4.
    const taken = request.fields.list("container").map((container) => container.split("|")[0]);
    if (taken.includes(song.container ?? "mp3")) return sendStored(request, reply);
    const startSec = toSeconds(request.fields.number("startTimeTicks") ?? 0);
    // Players are told not to ask for byte ranges; to jump, they request the route again with
    // another startTimeTicks.
    return reply
      .header("Accept-Ranges", "none")
      .type("audio/mpeg")
      .send(await convertedSong(song, startSec));
  });

  app.get("/Audio/:itemId/stream", PUBLIC_FILE, sendStored);
  // The extension isn't read; the song's own container decides the type.
  app.get("/Audio/:itemId/stream.:container", PUBLIC_FILE, sendStored);
};
