/*
 * Keeps the WebSocket connections of signed-in devices and sends them messages. An upgrade request
 * is matched to its session first and then handed to `serve`, which holds the socket in `sockets`
 * until it closes. `send` and `reaches` work on that map, so a session counts as reachable exactly
 * as long as one of its sockets is in it.
 */
import type { Server } from "node:http";
import type { UserItemDataDto } from "@jellyfin/sdk/lib/generated-client/models";
import { WebSocket, WebSocketServer } from "ws";
import { createSignal } from "../../src/lib/createSignal";
import { randomId } from "../formats";
import type { Session } from "../state";

const KEEP_ALIVE_SECONDS = 60;
/**
 * Must stay below `KEEP_ALIVE_SECONDS`, or a socket would be closed before it is reminded.
 */
const REMINDER_SECONDS = 45;
const USER_DATA_DELAY_MS = 500;

export type Push = {
  send(type: string, data: unknown, to?: (session: Session) => boolean): void;
  /** Gathers the changes of half a second into one message. */
  userData(userId: string, changed: UserItemDataDto): void;
  /** Whether a device listens. */
  reaches(sessionId: string): boolean;
  /** Hears of each device whose connection has ended. */
  onClosed(listener: (session: Session) => void): void;
  closeAll(): void;
};

type FindSession = (url: string) => Session | undefined;

export const createPush = (server: Server, findSession: FindSession, greetsSockets: () => boolean): Push => {
  // Keyed by socket, because one session may hold several connections.
  const sockets = new Map<WebSocket, Session>();
  // By user, then by item; an entry exists while its message is waiting to be sent.
  const changes = new Map<string, Map<string, UserItemDataDto>>();
  const closed = createSignal<Session>();
  // Without a server of its own, it leaves the upgrade to the listener below, which can refuse it
  // first.
  const acceptor = new WebSocketServer({ noServer: true });

  const write = (socket: WebSocket, type: string, data?: unknown) => {
    if (socket.readyState === WebSocket.OPEN)
      socket.send(JSON.stringify({ MessageType: type, MessageId: randomId(), Data: data }));
  };

  const serve = (socket: WebSocket, session: Session) => {
    let lastHeard = Date.now();
    const remind = () => {
      const silence = (Date.now() - lastHeard) / 1000;
      if (silence >= KEEP_ALIVE_SECONDS) socket.close();
      else if (silence >= REMINDER_SECONDS) write(socket, "ForceKeepAlive", KEEP_ALIVE_SECONDS);
    };
    // Checked every five seconds, so a silent socket is reminded from 45 s on and closed between
    // about 60 and 65 s.
    const timer = setInterval(remind, 5000);
    sockets.set(socket, session);
    socket.on("message", (text) => {
      // A search in the text needs no parsing, so malformed JSON can't throw here. Other messages
      // don't count as a sign of life.
      if (!String(text).includes('"KeepAlive"')) return;
      lastHeard = Date.now();
      write(socket, "KeepAlive");
    });
    socket.on("close", () => {
      clearInterval(timer);
      sockets.delete(socket);
      closed.tell(session);
    });
    // Node throws an "error" event that nobody listens to. Terminating leads to "close", where the
    // timer and the entry are cleared.
    socket.on("error", () => socket.terminate());
    write(socket, "ForceKeepAlive", KEEP_ALIVE_SECONDS);
  };

  server.on("upgrade", (request, stream, head) => {
    if (!greetsSockets()) return stream.destroy();
    const session = findSession(request.url ?? "");
    // An upgrade comes with a bare stream and no reply object, so the answer is written out by
    // hand.
    if (!session) return stream.end("HTTP/1.1 403 Forbidden\r\nConnection: close\r\n\r\n");
    acceptor.handleUpgrade(request, stream, head, (socket) => serve(socket, session));
  });

  const send: Push["send"] = (type, data, to = () => true) => {
    for (const [socket, session] of sockets) if (to(session)) write(socket, type, data);
  };

  return {
    send,
    userData: (userId, changed) => {
      const gathered = changes.get(userId) ?? new Map<string, UserItemDataDto>();
      gathered.set(changed.ItemId!, changed);
      // The first change starts the timer and later ones join its map: changes at 0, 200 and 400
      // ms leave together at 500 ms. Of two changes to one item, the later is sent.
      if (changes.has(userId)) return;
      changes.set(userId, gathered);
      setTimeout(() => {
        // Removed before sending, so that the next change starts a new map and timer.
        changes.delete(userId);
        const message = { UserId: userId, UserDataList: [...gathered.values()] };
        send("UserDataChanged", message, ({ user }) => user.id === userId);
      }, USER_DATA_DELAY_MS).unref();
    },
    reaches: (sessionId) => [...sockets.values()].some(({ id }) => id === sessionId),
    onClosed: (listener) => void closed.listen(listener),
    closeAll: () => {
      for (const socket of sockets.keys()) socket.terminate();
    },
  };
};
