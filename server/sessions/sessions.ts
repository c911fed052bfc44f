/*
 * Lists the open sessions and passes commands from one to another. A command arrives as a request,
 * `control` looks up the session it is meant for, and `push` carries the message to the sockets of
 * that session. The answer is 204 whether or not a socket was there to take it. Sessions are
 * stored by token, while paths name them by id, so lookups here walk through the values.
 */
import type { FastifyRequest } from "fastify";
import { bodyOf } from "../request/authorization";
import { Failure, innerError, notFound } from "../request/failures";
import type { Server } from "../Server";
import type { Session } from "../state";
import { sentItems } from "./sentItems";
import { toSessionInfo } from "./sessionInfo";

/**
 * Fits both `find` on a list of sessions and the filter that `push.send` takes.
 */
const byId = (id: string) => (session: Session) => session.id === id;

/** Devices that are signed in, and the remote control of one by another. */
export const addSessions = ({ app, state, push }: Server) => {
  app.get("/Sessions", async ({ fields, session }) => {
    // Without the parameter this becomes minus infinity, and sessions of whatever age pass. With
    // 60, a session must have been active within the last minute.
    const since = Date.now() - 1000 * (fields.number("activeWithinSeconds") ?? Number.POSITIVE_INFINITY);
    const { id, isAdministrator } = session!.user;
    const controls = fields.has("controllableByUserId");
    const deviceId = fields.text("deviceId");
    // Administrators see the sessions of everybody, others just their own.
    return [...state.sessions.values()]
      .filter(({ user, lastActivity }) => lastActivity >= since && (isAdministrator || user.id === id))
      .filter(({ client }) => !deviceId || client.deviceId === deviceId)
      .map((open) => toSessionInfo(state, open))
      .filter((info) => !controls || (info.SupportsRemoteControl && push.reaches(info.Id!)));
  });

  app.post("/Sessions/Capabilities/Full", async (request, reply) => {
    bodyOf(request);
    // Replaces the earlier capabilities as a whole. `toSessionInfo` demands a
    // `SupportsMediaControl` of exactly `true` before it calls a session controllable.
    request.session!.capabilities = request.body as Record<string, unknown>;
    return reply.code(204).send();
  });

  app.delete("/Devices", async ({ fields, session }, reply) => {
    if (!session!.user.isAdministrator) throw new Failure(403);
    const device = fields.text("id");
    // Several users may be signed in on one device, and all their sessions end together. They are
    // gathered first, so that an unknown device can be answered with 404.
    const found = [...state.sessions.values()].filter(({ client }) => client.deviceId === device);
    if (!found.length) throw notFound();
    for (const { token } of found) state.sessions.delete(token);
    return reply.code(204).send();
  });

  type TargetRequest = FastifyRequest<{ Params: { sessionId: string; command: string } }>;
  // `data` runs after the target is found, so its side effects don't happen for an unknown
  // session. Its fields are spread last and may replace `ControllingUserId`, as those of a message
  // do.
  const control = (path: string, type: string, data: (request: TargetRequest) => object) =>
    app.post(path, async (request: TargetRequest, reply) => {
      const target = [...state.sessions.values()].find(byId(request.params.sessionId));
      if (!target) throw innerError(404);
      const ControllingUserId = request.session!.user.id;
      push.send(type, { ControllingUserId, ...data(request) }, byId(target.id));
      return reply.code(204).send();
    });

  control("/Sessions/:sessionId/Playing", "Play", ({ fields }) => ({
    ItemIds: sentItems(state.library, fields.list("itemIds")),
    PlayCommand: fields.text("playCommand"),
    StartPositionTicks: fields.number("startPositionTicks"),
    StartIndex: fields.number("startIndex"),
    MediaSourceId: fields.text("mediaSourceId"),
    AudioStreamIndex: fields.number("audioStreamIndex"),
    SubtitleStreamIndex: fields.number("subtitleStreamIndex"),
  }));
  control("/Sessions/:sessionId/Playing/:command", "Playstate", ({ params, fields }) => {
    // A session with `isActed` has its `playing` cleared right here on "Stop". For others the
    // message alone goes out, and `playing` stays until something else changes it.
    const acted = [...state.sessions.values()].find((session) => session.isActed && session.id === params.sessionId);
    if (acted && params.command === "Stop") acted.playing = undefined;
    return { Command: params.command, SeekPositionTicks: fields.number("seekPositionTicks") };
  });
  // Both paths name the command in the same place and send the same kind of message, without
  // arguments.
  for (const path of ["/Sessions/:sessionId/Command/:command", "/Sessions/:sessionId/System/:command"])
    control(path, "GeneralCommand", ({ params }) => ({ Name: params.command, Arguments: {} }));
  control("/Sessions/:sessionId/Message", "GeneralCommand", (request) => {
    const body = bodyOf(request);
    const TimeoutMs = body.text("TimeoutMs");
    return {
      Name: "DisplayMessage",
      Arguments: { Header: body.text("Header") ?? "Message from Server", Text: body.text("Text"), TimeoutMs },
      // The server sends it in its own name.
      ControllingUserId: "0".repeat(32),
    };
  });
  control("/Sessions/:sessionId/Command", "GeneralCommand", (request) => {
    const body = bodyOf(request);
    // Unlike the paths that carry a command's name, this one takes name and arguments from the
    // body.
    return { Name: body.text("Name"), Arguments: body.value("Arguments") ?? {} };
  });
};
