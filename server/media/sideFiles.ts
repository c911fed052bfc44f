/*
 * Registers the routes for what an app fetches apart from the film itself. A subtitle request is
 * first led to its text stream, whose language and codec decide which cues are made, and these are
 * then written as VTT, as a list of events or as a styled track. Seeking pictures are sent from a
 * folder of sheets, and the parts to skip are worked out from one fixed list for whichever item is
 * asked for.
 */
import { join } from "node:path";
import type { MediaSegmentDto, MediaSegmentDtoQueryResult } from "@jellyfin/sdk/lib/generated-client/models";
import type { FastifyReply, FastifyRequest } from "fastify";
import { idOf, readId, toSeconds, toTicks } from "../formats";
import { itemOf } from "../items/itemOf";
import { findSource } from "../library/mediaSources";
import { PUBLIC } from "../request/authorization";
import { notFound } from "../request/failures";
import type { Server } from "../Server";
import { TRICKPLAY, trickplaySheets } from "./films";
import { sendFile } from "./sendFile";
import { SKIPPABLE } from "./skippable";
import { cuesIn, toAss, toVtt, withNote } from "./subtitles";

type SubtitleRequest = FastifyRequest<{
  Params: { itemId: string; sourceId: string; index: string; startTicks?: string };
}>;

/** What comes beside a film: subtitles, pictures for seeking, and the parts that people skip. */
export const addSideFiles = ({ app, state }: Server) => {
  const streamOf = ({ itemId, sourceId, index }: SubtitleRequest["params"]) => {
    const streams = findSource(itemOf(state, itemId), readId(sourceId))?.source.MediaStreams;
    const stream = streams?.find(({ Index }) => Index === Number(index));
    // Also refuses a stream that exists but isn't text, since there are no cues to write for it.
    if (!stream?.IsTextSubtitleStream) throw notFound();
    return stream;
  };
  const cuesOf = ({ params }: SubtitleRequest) => {
    const { Codec, Language } = streamOf(params);
    const cues = cuesIn(Language ?? "eng");
    // VTT and the event list can't mark a cue as a comment, so the note of a styled track comes
    // out as a line like the others.
    return Codec === "ass" ? withNote(cues) : cues;
  };

  const sendSubtitles = async (request: SubtitleRequest, reply: FastifyReply) => {
    // The address without `startTicks` begins at 0.
    const { startTicks = 0 } = request.params;
    const start = toSeconds(Number(startTicks));
    // With a start at 10 seconds, the cue from 12 to 15 is sent as 2 to 5, or stays 12 to 15 when
    // the app asks to keep the times.
    const shift = request.fields.flag("copyTimestamps") ? 0 : start;
    // A cue that began before the start is left out even if it still runs: with a start at 10, the
    // one from 8 to 11 is gone. This also keeps the shifted times from falling below zero.
    const cues = cuesOf(request).filter(({ from }) => from >= start);
    const shifted = cues.map(({ from, to, text }) => ({ from: from - shift, to: to - shift, text }));
    return reply.type("text/vtt; charset=utf-8").send(toVtt(shifted));
  };
  const sendEvents = async (request: SubtitleRequest) => ({
    TrackEvents: cuesOf(request).map(({ from, to, text }, place) => ({
      Id: String(place + 1),
      Text: text,
      StartPositionTicks: toTicks(from),
      EndPositionTicks: toTicks(to),
    })),
  });
  const sendAsItIs = async ({ params }: SubtitleRequest, reply: FastifyReply) => {
    const { Codec, Language } = streamOf(params);
    if (Codec !== "ass") throw notFound();
    // Takes the plain cues and not those of `cuesOf`, because `toAss` writes the note itself, as a
    // comment; otherwise it would stand there twice.
    return reply.type("text/x-ssa; charset=utf-8").send(toAss(cuesIn(Language ?? "eng")));
  };
  app.get("/Videos/:itemId/:sourceId/Subtitles/:index/Stream.ass", PUBLIC, sendAsItIs);
  app.get("/Videos/:itemId/:sourceId/Subtitles/:index/Stream.js", PUBLIC, sendEvents);
  app.get("/Videos/:itemId/:sourceId/Subtitles/:index/Stream.vtt", PUBLIC, sendSubtitles);
  app.get("/Videos/:itemId/:sourceId/Subtitles/:index/:startTicks/Stream.vtt", PUBLIC, sendSubtitles);

  app.get<{ Params: { itemId: string; width: string; sheet: string } }>(
    "/Videos/:itemId/Trickplay/:width/:sheet",
    async (request, reply) => {
      const { itemId, width, sheet } = request.params;
      itemOf(state, itemId);
      // Only digits may come before ".jpg", so that the joined path stays within the folder of
      // sheets.
      if (Number(width) !== TRICKPLAY.Width || !/^\d+\.jpg$/.test(sheet)) throw notFound();
      return sendFile(request, reply, join(await trickplaySheets(), sheet), "image/jpeg");
    },
  );

  app.get<{ Params: { itemId: string } }>("/MediaSegments/:itemId", async ({ params, fields }) => {
    const { Id } = itemOf(state, params.itemId);
    const types = fields.list("includeSegmentTypes");
    // Without any types in the query, all parts are answered.
    const Items = SKIPPABLE.filter(({ type }) => !types.length || types.includes(type)).map(
      ({ type, from, to }): MediaSegmentDto => ({
        Id: idOf(`${Id} ${type}`),
        ItemId: Id,
        Type: type,
        StartTicks: toTicks(from),
        EndTicks: toTicks(to),
      }),
    );
    return { Items, TotalRecordCount: Items.length, StartIndex: 0 } satisfies MediaSegmentDtoQueryResult;
  });
};
