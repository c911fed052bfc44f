/*
 * Keeps the recordings planned on the server and answers the requests that list, add and remove
 * them. A request names a programme, findProgramme looks it up in the schedules of the stations,
 * and record stores a timer for it in a map reached through the server's state. A timer's status
 * isn't stored but worked out from the clock whenever it is needed. Recording itself is left to
 * beginRecording, called when a new timer's programme is already on the air, and to endRecording,
 * called when a timer is removed.
 */
import type { FastifyRequest } from "fastify";
import { createMemory } from "../createMemory";
import { idOf, randomId, readId } from "../formats";
import { bodyOf } from "../request/authorization";
import { Failure, innerError, notFound } from "../request/failures";
import type { Server } from "../Server";
import { SERVER_ID } from "../sessions/users";
import type { State } from "../state";
import { beginRecording, endRecording } from "./recordings";
import { programmes } from "./schedule";
import { stationsOf } from "./stations";

const DAY = 86_400_000;

type Timer = {
  programme: string;
  facts: object;
  start: number;
  end: number;
  /** The series that is recorded as a whole. */
  series?: string;
  /** Taken out of its series: the server keeps it, so that it isn't recorded after all. */
  isCancelled?: boolean;
};

/**
 * The cancelled mark goes before the clock, so a cancelled timer reads Cancelled even while its
 * programme runs. The start counts as part of the programme and the end doesn't: from 1000 to
 * 2000, both 1000 and 1999 give InProgress.
 */
const statusOf = ({ start, end, isCancelled }: Timer) => {
  if (isCancelled) return "Cancelled";
  return start <= Date.now() && Date.now() < end ? "InProgress" : "New";
};

/** What will be recorded. It belongs to the whole server. */
export const timers = createMemory(() => new Map<string, Timer>());

/**
 * Looks from a day back to seven days ahead, station by station, and throws instead of returning
 * nothing, so callers use the result unchecked.
 */
export const findProgramme = (state: State, text: string) => {
  const id = readId(text);
  const now = Date.now();
  for (const station of stationsOf(state.scene.library)) {
    const found = programmes(station, now - DAY, now + 7 * DAY).find(({ item }) => item.Id === id);
    if (found) return found;
  }
  throw notFound();
};

export const addTimers = ({ app, state }: Server) => {
  const timersOf = () => timers(state);

  // The programme is looked up first, so an unknown one throws before anything is stored. The
  // timer keeps the item's own Id, which later requests are compared with.
  const record = (programme: string, facts: object, series?: string) => {
    const { item, start, end } = findProgramme(state, programme);
    const timer: Timer = { programme: item.Id, facts, start, end, series };
    timersOf().set(randomId(), timer);
    if (statusOf(timer) === "InProgress") beginRecording(state, item);
  };

  /** A right of its own, which a new account lacks. */
  const checkRight = ({ session }: FastifyRequest) => {
    if (!session!.user.recordsTv && !session!.user.isAdministrator) throw new Failure(403);
  };

  app.get("/LiveTv/Timers", async () => {
    // The facts sent by the app are spread first, so that the server's own Id, Type, Status and
    // ProgramId win over fields of the same name.
    const Items = [...timersOf()].map(([Id, timer]) => ({
      ...timer.facts,
      Id,
      Type: "Timer",
      Status: statusOf(timer),
      ProgramId: timer.programme,
      ...(timer.series && { SeriesTimerId: timer.series }),
    }));
    return { Items, TotalRecordCount: Items.length, StartIndex: 0 };
  });

  app.get("/LiveTv/Timers/Defaults", async ({ fields }) => {
    const defaults = {
      RecordAnyTime: true,
      RecordAnyChannel: false,
      RecordNewOnly: true,
      KeepUpTo: 0,
      PrePaddingSeconds: 0,
      PostPaddingSeconds: 0,
      KeepUntil: "UntilDeleted",
      ServiceName: "Emby",
      ServerId: SERVER_ID,
      Type: "SeriesTimer",
    };
    const programId = fields.text("programId");
    if (!programId) return defaults;
    const { Id, Name, Overview, ChannelId, ChannelName, StartDate, EndDate } = findProgramme(state, programId).item;
    return { ...defaults, Id: randomId(), ProgramId: Id, Name, Overview, ChannelId, ChannelName, StartDate, EndDate };
  });

  app.post("/LiveTv/Timers", async (request, reply) => {
    checkRight(request);
    const programme = readId(bodyOf(request).text("ProgramId") ?? "") ?? "";
    const known = [...timersOf().values()].find((timer) => timer.programme === programme);
    // A programme that is already planned is refused. One that was taken out of its series is
    // taken up again instead, with its old id, facts and series.
    if (known && !known.isCancelled) throw innerError(400);
    if (known) known.isCancelled = false;
    else record(programme, request.body as object);
    return reply.code(204).send();
  });

  /** Every broadcast of the same name on its channel. */
  app.post("/LiveTv/SeriesTimers", async (request, reply) => {
    checkRight(request);
    const { Name, ChannelId } = findProgramme(state, bodyOf(request).text("ProgramId") ?? "").item;
    // The timers made by one request share this id, while record gives each an id of its own.
    const series = randomId();
    const station = stationsOf(state.scene.library).find(({ word }) => idOf(word) === ChannelId)!;
    for (const { item } of programmes(station, Date.now(), Date.now() + 7 * DAY)) {
      if (item.Name === Name) record(item.Id, request.body as object, series);
    }
    return reply.code(204).send();
  });

  app.delete<{ Params: { timerId: string } }>("/LiveTv/Timers/:timerId", async (request, reply) => {
    checkRight(request);
    const { timerId } = request.params;
    const timer = timersOf().get(timerId);
    // A timer of a series stays in the map with its mark, a single one is deleted. An unknown id
    // is answered with 204 as well.
    if (timer?.series) timer.isCancelled = true;
    else timersOf().delete(timerId);
    if (timer) endRecording(state, timer.programme);
    return reply.code(204).send();
  });
};
