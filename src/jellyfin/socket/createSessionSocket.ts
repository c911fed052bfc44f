import { createSignal } from "../../lib/createSignal";
import type { JellyfinClient } from "../createJellyfinClient";
import { keepAliveMs, readMessage, retryDelayMs, type SocketMessage } from "./messages";

type SocketClient = Pick<JellyfinClient, "createSocketTicket">;
type Handler = (message: SocketMessage) => void;

type SessionSocket = {
  /** Hands every message of these types to the handler, until the answer is called. */
  subscribe(types: string[], handler: Handler): () => void;
  /** Keeps the connection open until the answer is called. */
  hold(): () => void;
  /** The server can be reached again: a lost connection waits no longer for its next try. */
  reopen(): void;
  /** Settles when the connection is open. */
  connected(): Promise<void>;
  /** Calls the listener for each new connection that the server has greeted, and at once for one that stands. */
  onConnected(listener: () => void): () => void;
};

export const SILENCE_MS = 15_000;

/** The one live connection to the server, open while somebody holds it and reopened after every loss. */
export const createSessionSocket = (
  getClient: () => SocketClient,
  onClientRebuilt: (listener: (client: SocketClient) => void) => unknown,
): SessionSocket => {
  const handlers = new Map<string, Set<Handler>>();
  const greeted = createSignal();
  let holds = 0;
  let client: SocketClient | undefined;
  let socket: WebSocket | undefined;
  let announced: WebSocket | undefined;
  let opening: Promise<void> | undefined;
  /** Raised by every open and shut: an open that finds it changed has been overtaken and does nothing more. */
  let attempt = 0;
  let failures = 0;
  let keepAliveTimer: ReturnType<typeof setInterval> | undefined;
  let silenceTimer: ReturnType<typeof setTimeout> | undefined;
  let retryTimer: ReturnType<typeof setTimeout> | undefined;

  const isOpen = () => socket?.readyState === WebSocket.OPEN;

  const open = (given?: SocketClient): Promise<void> => {
    if (isOpen()) return Promise.resolve();
    if (opening) return opening;
    cancelRetry();
    attempt += 1;
    const current = attempt;
    const isOvertaken = () => attempt !== current;
    opening = connect(isOvertaken, given).then(
      () => {
        if (!isOvertaken()) opening = undefined;
      },
      (error) => {
        if (isOvertaken()) return;
        opening = undefined;
        scheduleRetry();
        throw error;
      },
    );
    return opening;
  };

  const connect = async (isOvertaken: () => boolean, given?: SocketClient) => {
    // Asking for the client may build it, which is no reason to start over.
    client = undefined;
    client = given ?? getClient();
    const { url } = await client.createSocketTicket();
    if (!isOvertaken()) await openSocket(url);
  };

  const openSocket = (url: string) =>
    new Promise<void>((resolve, reject) => {
      const opened = new WebSocket(url);
      socket = opened;
      expectWord(opened);
      opened.onopen = () => {
        failures = 0;
        resolve();
      };
      opened.onerror = () => reject(new Error("Couldn't open the live connection to the server."));
      opened.onmessage = (event) => receive(opened, readMessage(event.data));
      opened.onclose = () => {
        reject(new Error("The live connection to the server closed."));
        lose(opened);
      };
    });

  const lose = (lost: WebSocket) => {
    if (socket !== lost) return;
    socket = undefined;
    stopTimers();
    scheduleRetry();
  };

  /**
   * The server greets whoever connects, and answers every sign of life. A network that drops everything tells nobody, and a
   * browser takes minutes to notice.
   */
  const expectWord = (from: WebSocket) => {
    silenceTimer ??= setTimeout(() => {
      lose(from);
      from.close();
    }, SILENCE_MS);
  };
  const noteWord = () => {
    clearTimeout(silenceTimer);
    silenceTimer = undefined;
  };

  const stopTimers = () => {
    clearInterval(keepAliveTimer);
    noteWord();
  };

  const receive = (from: WebSocket, message: SocketMessage | undefined) => {
    if (from === socket) noteWord();
    if (!message) return;
    if (message.MessageType === "ForceKeepAlive") {
      keepAlive(from, keepAliveMs(message.Data));
      if (from !== announced) {
        announced = from;
        greeted.tell();
      }
    }
    for (const handler of handlers.get(message.MessageType) ?? []) handler(message);
  };

  const keepAlive = (to: WebSocket, everyMs: number) => {
    const send = () => {
      if (to.readyState !== WebSocket.OPEN) return;
      to.send(JSON.stringify({ MessageType: "KeepAlive" }));
      expectWord(to);
    };
    clearInterval(keepAliveTimer);
    keepAliveTimer = setInterval(send, everyMs);
    send();
  };

  /** Failures are answered by the next retry. */
  const tryToOpen = (given?: SocketClient) => {
    open(given).catch(() => {});
  };

  const scheduleRetry = () => {
    if (holds === 0 || retryTimer !== undefined) return;
    retryTimer = setTimeout(() => {
      retryTimer = undefined;
      tryToOpen();
    }, retryDelayMs(failures));
    failures += 1;
  };

  const cancelRetry = () => {
    clearTimeout(retryTimer);
    retryTimer = undefined;
  };

  const shut = () => {
    attempt += 1;
    opening = undefined;
    failures = 0;
    cancelRetry();
    stopTimers();
    const closing = socket;
    socket = undefined;
    closing?.close();
  };

  onClientRebuilt((next) => {
    if (!client || client === next) return;
    client = undefined;
    shut();
    if (holds > 0) tryToOpen(next);
  });

  const connected = async (): Promise<void> => {
    if (holds === 0) throw new Error("Hold the live connection before waiting for it.");
    await open();
    // A new client overtakes an open; then the next one is meant.
    if (!isOpen()) await connected();
  };

  return {
    connected,
    reopen() {
      if (retryTimer === undefined) return;
      failures = 0;
      tryToOpen();
    },
    subscribe: (types, handler) => {
      for (const type of types) handlers.set(type, (handlers.get(type) ?? new Set()).add(handler));
      return () => {
        for (const type of types) handlers.get(type)?.delete(handler);
      };
    },
    hold: () => {
      let isHeld = true;
      holds += 1;
      tryToOpen();
      return () => {
        if (!isHeld) return;
        isHeld = false;
        holds -= 1;
        if (holds === 0) shut();
      };
    },
    onConnected: (listener) => {
      const stop = greeted.listen(listener);
      if (isOpen() && announced === socket) listener();
      return stop;
    },
  };
};
