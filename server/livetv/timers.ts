import type { FastifyRequest } from "fastify";
import { bodyOf } from "../authorization";
import { createMemory } from "../createMemory";
import { Failure, innerError, notFound } from "../failures";
import { randomId, readId } from "../formats";
import type { Server } from "../Server";
import type { State } from "../state";
import { SERVER_ID } from "../users";
import { programmes } from "./schedule";
import { stationsOf } from "./stations";

const DAY = 86_400_000;

type Timer = { programme: string; facts: object };

/** What will be recorded. It belongs to the whole server. */
export const timers = createMemory(() => new Map<string, Timer>());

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

  /** A right of its own, which a new account lacks. */
  const checkRight = ({ session }: FastifyRequest) => {
    if (!session!.user.recordsTv) throw new Failure(403);
  };

  app.get("/LiveTv/Timers", async () => {
    const Items = [...timersOf()].map(([Id, { programme, facts }]) => ({
      ...facts,
      Id,
      Type: "Timer",
      Status: "New",
      ProgramId: programme,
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
    // The server knows the programme's timer already.
    if ([...timersOf().values()].some((timer) => timer.programme === programme)) throw innerError(400);
    timersOf().set(randomId(), { programme, facts: request.body as object });
    return reply.code(204).send();
  });

  app.delete<{ Params: { timerId: string } }>("/LiveTv/Timers/:timerId", async (request, reply) => {
    checkRight(request);
    timersOf().delete(request.params.timerId);
    return reply.code(204).send();
  });
};
