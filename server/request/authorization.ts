/*
 * Finds out who sends a request and refuses it before its route runs. The onRequest hook reads the
 * header, fills in `fields`, `client` and `session`, and then checks the method, the session and
 * the named user, in that order. Routes rely on this: `viewerOf` and `bodyOf` work with what the
 * hook and the body parser have left on the request.
 */
import type { FastifyInstance, FastifyRequest } from "fastify";
import { readId } from "../formats";
import { TICKET_PATH } from "../plugin/ticketPath";
import type { Client, Session, State } from "../state";
import { badRequest, Failure, innerError } from "./failures";
import { type Fields, readFields } from "./fields";

declare module "fastify" {
  interface FastifyRequest {
    /** The query, its names in any case. */
    fields: Fields;
    /**
     * Its members are undefined when the header is missing or names none of them.
     */
    client: Partial<Client>;
    session: Session | undefined;
  }
  interface FastifyContextConfig {
    /** Answers without a token, as pictures and films do: no header can be sent for them. */
    isPublic?: boolean;
    /** Takes HEAD as well, which the server refuses elsewhere. */
    takesHead?: boolean;
  }
}

export const PUBLIC = { config: { isPublic: true } };
export const PUBLIC_FILE = { config: { isPublic: true, takesHead: true } };

const decode = (text: string) => {
  try {
    return decodeURIComponent(text.replaceAll("+", " "));
  } catch {
    // A stray percent sign, as in "50% TV", makes decoding throw; the text is then kept as it
    // came, plus signs included.
    return text;
  }
};

const readHeader = (header: string | undefined) => {
  if (!/^MediaBrowser\s/i.test(header ?? "")) return {};
  // `MediaBrowser Client="Kodi", Token="abc"` becomes `client` and `token`; lowercase names let
  // the hook find them however they were written.
  const pairs = [...header!.matchAll(/(\w+)="([^"]*)"/g)].map(([, name, value]) => [
    name!.toLowerCase(),
    decode(value!),
  ]);
  return Object.fromEntries(pairs) as Record<string, string>;
};

const ticketSession = (state: State, path: string) => {
  const [, id, opened] = TICKET_PATH.exec(path) ?? [];
  const ticket = state.tickets.get(id ?? "");
  // Signing out ends a ticket before its time, because its session must still be among the open
  // ones.
  const holds = ticket && ticket.expiresAt > Date.now() && state.sessions.has(ticket.session.token);
  // A ticket for "/Videos/abc/" opens "/Videos/abc/main.m3u8", but nothing under "/Videos/abd/".
  return holds && opened?.startsWith(ticket.path) ? ticket.session : undefined;
};

/** Who sent a request that may have no header: by the token in its query, or by the plugin's ticket in its path. */
export const findSession = (state: State, url: string) => {
  // The request's url is only a path, and `URL` needs some base to parse it; the host is never
  // used.
  const { pathname, searchParams } = new URL(url, "http://server");
  const token = readFields(Object.fromEntries(searchParams)).text("ApiKey") ?? "";
  return state.sessions.get(token) ?? ticketSession(state, pathname);
};

export const addAuthorization = (app: FastifyInstance, state: State) => {
  app.decorateRequest("fields");
  app.decorateRequest("client");
  app.decorateRequest("session");
  app.addHook("onRequest", async (request) => {
    const { client, device, deviceid, version, token } = readHeader(request.headers.authorization);
    request.fields = readFields(request.query as object);
    request.client = { name: client, device, deviceId: deviceid, version };
    // A token in the header decides alone: if it is unknown, neither the query nor a ticket is
    // tried.
    request.session = token ? state.sessions.get(token) : findSession(state, request.originalUrl);
    if (request.session) request.session.lastActivity = Date.now();
    // Unknown addresses go on to the 404 handler instead of being answered with 401.
    if (request.is404) return;
    const { isPublic, takesHead } = request.routeOptions.config;
    if (request.method === "HEAD" && !takesHead) throw new Failure(405);
    // A public route still gets its `session` if one was found, but nothing below is checked for
    // it.
    if (isPublic) return;
    if (!request.session) throw new Failure(401);
    const { userId = request.fields.text("userId") } = request.params as { userId?: string };
    if (!userId) return;
    const { id, isAdministrator } = request.session.user;
    // An unreadable id is a 400 for everyone, administrators included, so it has to be checked
    // before the 403.
    if (!readId(userId)) throw badRequest("userId", `The value '${userId}' is not valid.`);
    if (!isAdministrator && readId(userId) !== id) throw innerError(403);
  });
};

/** Whose view a reply shows: the named user's, or the caller's own. */
export const viewerOf = (request: FastifyRequest) => {
  const { userId = request.fields.text("userId") } = request.params as { userId?: string };
  // Without a named user this needs a session, which the hook guarantees only on routes that
  // aren't public.
  return readId(userId ?? "") ?? request.session!.user.id;
};

export const bodyOf = (request: FastifyRequest) => {
  const { body } = request;
  if (!body || typeof body !== "object" || Array.isArray(body))
    throw badRequest("request", "The request field is required.");
  return readFields(body);
};
