import type { ServerResponse } from "node:http";
import { setTimeout as wait } from "node:timers/promises";
import type { FastifyReply, FastifyRequest } from "fastify";
import { composeScene } from "../scenes";
import type { Push } from "../sessions/socket";
import { userNamed } from "../sessions/users";
import { createState, type State } from "../state";
import type { Ways } from "../ways";
import { createFaults, type Fault } from "./faults";
import { createRequestLog } from "./requestLog";

const RESTART_MS = 1000;

const cutReply = (reply: ServerResponse, after: number) => {
  const write = reply.write.bind(reply) as (piece: Uint8Array) => boolean;
  let left = after;
  reply.write = (piece: Uint8Array) => {
    const more = write(piece.subarray(0, left));
    left -= piece.length;
    if (left <= 0) reply.socket?.destroySoon();
    return more;
  };
};

const BEAT_MS = 200;

const paceReply = (reply: ServerResponse, kilobytes: number) => {
  const write = reply.write.bind(reply) as (piece: Uint8Array) => boolean;
  const end = reply.end.bind(reply) as (...last: unknown[]) => ServerResponse;
  let written = Promise.resolve();
  reply.write = (piece: Uint8Array) => {
    // Bit by bit, as over a slow connection. Whatever is sent waits until the reply has room again.
    const atOnce = Math.ceil(kilobytes * BEAT_MS);
    for (let from = 0; from < piece.length; from += atOnce) {
      const bit = piece.subarray(from, from + atOnce);
      written = written.then(() => wait(bit.length / kilobytes)).then(() => void write(bit));
    }
    written = written.then(() => void reply.emit("drain"));
    return false;
  };
  // A busy socket may ask for more, and so for the end, while a piece still waits.
  reply.end = (...last: unknown[]) => {
    void written.then(() => end(...last));
    return reply;
  };
};

type Proxy = {
  /** Shows a page of its own until people have signed in there. */
  signIn?: boolean;
  /** Leads to this address whoever came by another one. */
  leadTo?: string;
};

/** What tests do to a running server that no client could. */
export const createControl = (state: State, push: Push, dropConnections: () => void) => {
  const faults = createFaults();
  const log = createRequestLog();
  let online = true;
  let readyAt = 0;
  let greetsAt = 0;
  let proxy: Proxy = {};

  const actions = {
    /** Makes a route fail, answer late or not at all. */
    fault: (fault: Fault) => faults.add(fault),
    clearFaults: () => faults.clear(),
    /** Cuts every connection and takes no new one. */
    offline: () => {
      online = false;
      dropConnections();
      push.closeAll();
    },
    online: () => {
      online = true;
    },
    /**
     * Goes down and comes up again: what it was sending breaks off. Until then it answers 503, though it greets sockets
     * earlier. It keeps what it knows, but for what devices do and can do.
     */
    restart: ({ ms = RESTART_MS }: { ms?: number } = {}) => {
      push.send("ServerRestarting", undefined);
      push.closeAll();
      dropConnections();
      for (const session of state.sessions.values()) Object.assign(session, { capabilities: {}, playing: undefined });
      readyAt = Date.now() + ms;
      greetsAt = readyAt - ms / 2;
    },
    /** Puts a proxy before the server, or takes it away. */
    proxy: (next: Proxy) => {
      proxy = next;
    },
    /** Turns awkward ways of the real server on and off. */
    behave: (ways: Partial<Ways>) => void Object.assign(state.ways, ways),
    /** Revokes a user's tokens. */
    expire: ({ user }: { user: string }) => {
      const { id } = userNamed(user);
      for (const [token, session] of state.sessions) if (session.user.id === id) state.sessions.delete(token);
    },
    /** Sends a websocket message to everybody, or to one user. */
    push: ({ type, data, user }: { type: string; data?: unknown; user?: string }) => {
      const to = user === undefined ? undefined : userNamed(user);
      push.send(type, data, (session) => !to || session.user.id === to.id);
    },
    /** Starts over, in this scene or in the present one. */
    reset: ({ scene }: { scene?: string } = {}) => {
      const next = createState(scene === undefined ? state.scene : composeScene(scene));
      actions.clearFaults();
      actions.online();
      log.clear();
      readyAt = 0;
      greetsAt = 0;
      proxy = {};
      push.closeAll();
      Object.assign(state, next);
    },
  };

  /** What a server says that isn't ready for anything else. */
  const earlyAnswers = new Map<string, unknown>([
    ["/system/info/public", { productName: "Jellyfin Server", startupWizardCompleted: false }],
    ["/system/ping", "Jellyfin Server"],
  ]);

  const answerWhileStarting = (request: FastifyRequest, reply: FastifyReply) => {
    const early = earlyAnswers.get(request.url.toLowerCase());
    if (early) return reply.type("application/json").send(JSON.stringify(early));
    return reply.code(503).header("Retry-After", "1").type("text/html").send("<p>The server is starting.</p>");
  };

  /** Lets a request through, or answers it in the server's stead. */
  const intercept = async (request: FastifyRequest, reply: FastifyReply) => {
    if (!online) {
      reply.hijack();
      request.raw.socket.destroy();
      return;
    }
    if (proxy.leadTo && new URL(proxy.leadTo).host !== request.host)
      return reply.redirect(proxy.leadTo + request.url, 301);
    if (proxy.signIn) return reply.type("text/html").send("<h1>Sign in to go on</h1>");
    log.add(request);
    if (Date.now() < readyAt) return answerWhileStarting(request, reply);
    const fault = faults.meet(request.method, request.url.split("?")[0]!);
    if (fault?.hang) {
      reply.hijack();
      return;
    }
    if (fault?.cutAfter) cutReply(reply.raw, fault.cutAfter);
    if (fault?.pace) paceReply(reply.raw, fault.pace);
    const delay = fault?.delayMs ?? state.scene.delayMs;
    if (delay) await wait(delay);
    if (fault?.status)
      return reply
        .code(fault.status)
        .headers(fault.headers ?? {})
        .send(fault.body);
  };

  return { actions, log, intercept, isOnline: () => online, greetsSockets: () => online && Date.now() >= greetsAt };
};

export type Control = ReturnType<typeof createControl>;
