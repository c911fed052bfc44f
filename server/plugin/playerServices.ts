/*
 * Answers the player's side requests while a film runs: parts to skip, preview pictures, subtitle
 * tracks and their cues. The subtitle routes share a lookup that goes from item to source to
 * subtitle streams; a client picks a track from the first reply and sends its id back for the
 * cues. Segments and pictures come from shared demo media, so they are the same whichever item is
 * named.
 */
import type { FastifyRequest } from "fastify";
import { readId } from "../formats";
import { itemOf } from "../items/itemOf";
import { findSource } from "../library/mediaSources";
import { FILM_SECONDS } from "../media/filmLength";
import { still } from "../media/films";
import { SKIPPABLE } from "../media/skippable";
import { cuesIn } from "../media/subtitles";
import { Failure, notFound } from "../request/failures";
import type { Server } from "../Server";

type SourceRequest = FastifyRequest<{ Params: { itemId: string; sourceId: string } }>;

/** What the plugin does for a film that plays: parts to skip, pictures for seeking, subtitles as they are read. */
export const addPlayerServices = ({ app, state }: Server) => {
  // Throws a 404 when the item has no such source, so the handlers only deal with a list, which
  // may be empty.
  const subtitlesOf = ({ params }: SourceRequest) => {
    const found = findSource(itemOf(state, params.itemId), readId(params.sourceId));
    if (!found) throw notFound();
    return found.source.MediaStreams.filter(({ Type }) => Type === "Subtitle");
  };

  app.get<{ Params: { itemId: string } }>(
    "/Velmoria/Segments/:itemId",
    { config: { feature: "skipSegments" } },
    async ({ params }) => {
      // Only the lookup matters here; its result isn't used.
      itemOf(state, params.itemId);
      return { segments: SKIPPABLE.map(({ kind, from, to }) => ({ kind, startSec: from, endSec: to })) };
    },
  );

  app.get("/Velmoria/Frames/:itemId/:sourceId", { config: { feature: "seekPreviews" } }, async ({ fields }, reply) => {
    // Held between 16 and 480: a width of 1000 becomes 480, and a missing one 240. Both bounds are
    // whole, so the rounding below can't leave the range.
    const width = Math.min(Math.max(fields.number("w") ?? 240, 16), 480);
    return reply.type("image/jpeg").send(await still(fields.number("t") ?? 0, Math.round(width)));
  });

  const subtitles = { config: { feature: "progressiveSubtitles" } } as const;

  // The id is the stream's index as text, which is the form that the Cues route compares with.
  app.get("/Velmoria/Subtitles/:itemId/:sourceId/Tracks", subtitles, async (request: SourceRequest) => ({
    tracks: subtitlesOf(request).map((stream) => ({
      id: String(stream.Index),
      index: stream.Index,
      language: stream.Language,
      title: stream.Title,
      codec: stream.Codec,
      kind: stream.IsTextSubtitleStream ? "text" : "image",
      source: stream.IsExternal ? "external" : "embedded",
      isForced: stream.IsForced,
      supported: stream.IsTextSubtitleStream,
    })),
    durationSec: FILM_SECONDS,
    coverage: { complete: true },
  }));

  app.get("/Velmoria/Subtitles/:itemId/:sourceId/Cues", subtitles, async (request: SourceRequest, reply) => {
    const { fields } = request;
    // Compared as text, so a missing track matches nothing and ends in the 404 below.
    const stream = subtitlesOf(request).find(({ Index }) => String(Index) === fields.text("track"));
    if (!stream) throw notFound();
    // Picture subtitles are listed among the tracks as unsupported, but they have no text to send
    // as cues.
    if (!stream.IsTextSubtitleStream) throw new Failure(422, "These subtitles can only be drawn into the picture.");
    const from = fields.number("from") ?? 0;
    const to = fields.number("to") ?? FILM_SECONDS;
    // Takes cues that overlap the span, even in part: from 10 to 20 keeps one running 8 to 11 and
    // drops one that starts at 20. The end event comes last and tells how far the reply reaches.
    const events = [
      ...cuesIn(stream.Language ?? "eng")
        .filter((cue) => cue.to > from && cue.from < to)
        .map((cue) => ({ type: "cue", s: cue.from, e: cue.to, t: cue.text })),
      { type: "end", partial: false, coveredTo: to, complete: true },
    ];
    // One JSON object a line, each closed by a line break, so a reader can handle them one by one.
    return reply.type("application/x-ndjson").send(events.map((event) => `${JSON.stringify(event)}\n`).join(""));
  });

  // Accepts the call without preparing anything, as cues are worked out when asked for.
  app.post("/Velmoria/Subtitles/:itemId/:sourceId/Prefetch", subtitles, async (_request, reply) =>
    reply.code(202).send(),
  );
};
