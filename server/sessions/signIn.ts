/*
 * Signs users in by name and password, tells who they are, and signs them out. `openSession` is
 * the one place here that creates a session, and Quick Connect goes through it too. Sessions lie
 * in `state.sessions` under their tokens, so deleting an entry is what ends one.
 */
import type { AuthenticationResult } from "@jellyfin/sdk/lib/generated-client/models";
import type { FastifyRequest } from "fastify";
import { dateText, randomId, readId } from "../formats";
import { bodyOf, PUBLIC } from "../request/authorization";
import { innerError, notFound } from "../request/failures";
import type { Server } from "../Server";
import type { Client, Session, State } from "../state";
import { toSessionInfo } from "./sessionInfo";
import { findUser, SERVER_ID, toUserDto, type User, users } from "./users";

export const clientOf = (request: FastifyRequest): Client => {
  const { name, device, deviceId, version } = request.client;
  // An empty value counts as missing too, and one missing value refuses the request.
  if (!name || !device || !deviceId || !version) throw innerError(400);
  return { name, device, deviceId, version };
};

/** A new sign-in of the same user on the same device ends the earlier one. */
export const openSession = (state: State, user: User, client: Client): AuthenticationResult => {
  // Users are compared as objects, so `user` has to come from the list in `users`. Deleting from a
  // `Map` while walking through it is allowed in JavaScript. Another user's session on the same
  // device stays.
  for (const [token, session] of state.sessions)
    if (session.user === user && session.client.deviceId === client.deviceId) state.sessions.delete(token);
  // `id` is what `toSessionInfo` shows to others, while `token` is the key of the session and goes
  // back as `AccessToken`.
  const session: Session = {
    id: randomId(),
    token: randomId(),
    user,
    client,
    lastActivity: Date.now(),
    capabilities: {},
  };
  state.sessions.set(session.token, session);
  return {
    User: { ...toUserDto(user), LastLoginDate: dateText(Date.now()) },
    SessionInfo: toSessionInfo(state, session),
    AccessToken: session.token,
    ServerId: SERVER_ID,
  };
};

export const addSignIn = ({ app, state }: Server) => {
  app.post("/Users/AuthenticateByName", PUBLIC, async (request) => {
    // Comes first, so an incomplete client gets 400 before name and password are looked at.
    const client = clientOf(request);
    const body = bodyOf(request);
    // Case doesn't matter in the name, but it does in the password. A missing name matches nobody.
    const user = users.find(({ name }) => name.toLowerCase() === body.text("Username")?.toLowerCase());
    if (!user || user.password !== body.text("Pw")) throw innerError(401);
    return openSession(state, user, client);
  });

  app.get("/Users/Public", PUBLIC, async () => []);
  app.get("/Users/Me", async (request) => toUserDto(request.session!.user));
  app.get("/Users", async () => users.map(toUserDto));
  app.get<{ Params: { userId: string } }>("/Users/:userId", async ({ params }) => {
    const user = findUser(readId(params.userId) ?? "");
    if (!user) throw notFound();
    return toUserDto(user);
  });

  app.post("/Sessions/Logout", async (request, reply) => {
    state.sessions.delete(request.session!.token);
    return reply.code(204).send();
  });

  return {
    /** Who is signed in, for another server to `admit`. */
    sessions: () => [...state.sessions.values()],
    // Tokens are kept, so devices stay signed in across the move. Each session is copied, which
    // leaves `playing` untouched in the one handed over.
    admit: ({ sessions }: { sessions: readonly Session[] }) => {
      for (const session of sessions) state.sessions.set(session.token, { ...session, playing: undefined });
    },
  };
};
