import { setTimeout as wait } from "node:timers/promises";
import type { PlayerStateInfo } from "@jellyfin/sdk/lib/generated-client/models";
import type { FastifyRequest } from "fastify";
import { dateText, readId, toSeconds, toTicks } from "../formats";
import { changeMarks } from "../items/changeMarks";
import { itemOf } from "../items/itemOf";
import { marksAlone } from "../items/marksAlone";
import type { LibraryItem } from "../library/Library";
import { allVersions, findItem } from "../library/versionItems";
import type { Watched } from "../library/watchState";
import { bodyOf } from "../request/authorization";
import type { Fields } from "../request/fields";
import type { Server } from "../Server";
import type { Session } from "../state";

const SHORTEST_RESUMABLE_SECONDS = 300;
const LATE_STOP_MS = 1500;

/** Where somebody got to: the first 5 % don't count yet, and after 90 % a film counts as seen. */
const positionReached = (position: number, runTime: number): Partial<Watched> => {
  const part = position / runTime;
  if (part < 0.05) return { PlaybackPositionTicks: 0 };
  const seen = part > 0.9 || toSeconds(runTime) < SHORTEST_RESUMABLE_SECONDS;
  return seen ? { PlaybackPositionTicks: 0, Played: true } : { PlaybackPositionTicks: position };
};

const EDGE_SECONDS = 300;

/** Of a book that is heard, no place is kept in the first and the last five minutes. */
const positionHeard = (position: number, runTime: number): Partial<Watched> => {
  if (toSeconds(position) < EDGE_SECONDS) return { PlaybackPositionTicks: 0 };
  const heard = toSeconds(runTime - position) < EDGE_SECONDS;
  return heard ? { PlaybackPositionTicks: 0, Played: true } : { PlaybackPositionTicks: position };
};

/** What apps tell of the film that plays. */
export const addReports = (server: Server) => {
  const { app, state } = server;

  type Take = (request: FastifyRequest, item: LibraryItem, body: Fields) => unknown;
  const report = (path: string, take: Take) =>
    app.post(path, async (request, reply) => {
      const body = bodyOf(request);
      const item = findItem(state.library, readId(body.text("ItemId") ?? "") ?? "");
      // Nobody learns that the server doesn't know the film.
      if (!item) return reply.code(204).send();
      const version = readId(body.text("MediaSourceId") ?? "");
      await take(request, version && state.ways.marksByVersion ? itemOf(state, version) : item, body);
      return reply.code(204).send();
    });

  const silences = new WeakMap<Session, ReturnType<typeof setTimeout>>();
  const waitForMore = (session: Session, item: LibraryItem) => {
    clearTimeout(silences.get(session));
    const end = () => {
      const { state: told, reportedAt } = session.playing!;
      // Whoever falls silent while a film plays is taken to watch on.
      const silentSeconds = told.IsPaused ? 0 : (Date.now() - reportedAt) / 1000;
      reach(session, item, (told.PositionTicks ?? 0) + toTicks(silentSeconds));
      session.playing = undefined;
    };
    silences.set(session, setTimeout(end, state.ways.silenceMs).unref());
  };

  const follow = ({ session }: FastifyRequest, item: LibraryItem, body: Fields) => {
    session!.playing = {
      itemId: item.Id,
      reportedAt: Date.now(),
      state: {
        PositionTicks: body.number("PositionTicks") ?? 0,
        CanSeek: body.flag("CanSeek") ?? false,
        IsPaused: body.flag("IsPaused") ?? false,
        IsMuted: body.flag("IsMuted") ?? false,
        VolumeLevel: body.number("VolumeLevel"),
        AudioStreamIndex: body.number("AudioStreamIndex"),
        SubtitleStreamIndex: body.number("SubtitleStreamIndex"),
        MediaSourceId: body.text("MediaSourceId"),
        PlayMethod: body.text("PlayMethod") as PlayerStateInfo["PlayMethod"],
      },
    };
    waitForMore(session!, item);
  };

  const heartsAtStart = new WeakMap<Session, boolean>();

  const reach = (session: Session, item: LibraryItem, position: number | undefined) => {
    if (position === undefined || !item.RunTimeTicks) return;
    const reached = (item.Type === "AudioBook" ? positionHeard : positionReached)(position, item.RunTimeTicks);
    // Whoever has seen one version to its end has seen them all.
    const ended = reached.Played ? allVersions(state.library, item) : [];
    for (const version of ended) state.watchState.change(session.user.id, version, reached);
    changeMarks(
      server,
      session.user.id,
      item,
      {
        // Only a start has a date.
        ...reached,
        // A song's marks are written back as they were when it began.
        ...(item.Type === "Audio" && { IsFavorite: heartsAtStart.get(session) ?? false }),
      },
      state.watchState.reach,
    );
  };

  report("/Sessions/Playing", (request, item, body) => {
    const { id } = request.session!.user;
    follow(request, item, body);
    const { PlayCount, IsFavorite } = state.watchState.get(id, item);
    heartsAtStart.set(request.session!, IsFavorite);
    // Both are written back as it knows them.
    const { Played, PlaybackPositionTicks } = marksAlone(state, id, item);
    const LastPlayedDate = dateText(Date.now());
    changeMarks(server, id, item, { PlayCount: PlayCount + 1, LastPlayedDate, Played, PlaybackPositionTicks });
  });

  report("/Sessions/Playing/Progress", (request, item, body) => {
    follow(request, item, body);
    reach(request.session!, item, body.number("PositionTicks"));
  });

  report("/Sessions/Playing/Stopped", async (request, item, body) => {
    const method = request.session!.playing?.state.PlayMethod;
    // The server ends the conversion first.
    if (state.ways.lateStops && method && method !== "DirectPlay") await wait(LATE_STOP_MS);
    request.session!.playing = undefined;
    clearTimeout(silences.get(request.session!));
    // A film that stopped nowhere in particular was seen to its end.
    if (body.flag("Failed") !== true)
      reach(request.session!, item, body.number("PositionTicks") ?? item.RunTimeTicks ?? undefined);
  });

  app.post("/Sessions/Playing/Ping", async (_request, reply) => reply.code(204).send());
};
