import { answerOf } from "../../lib/answerOf";
import { isAway } from "../../lib/isUnanswered";
import { withTimeout } from "../../lib/withTimeout";
import { firstPicture } from "../firstPicture";
import type { Reachability } from "./types";

const PING_TIMEOUT_MS = 8000;
export const PING_AGAIN_MS = 15_000;
/** A server that takes a connection and then says nothing would keep a page half empty for as long as it is waited for. */
export const SILENCE_MS = 15_000;

type Device = {
  /** Whether the device has a connection at all, as far as it tells. */
  isConnected(): boolean;
  /** Requests that fail meanwhile tell nothing, whatever the connection is like. */
  isLeaving(): boolean;
};

/** Also what a proxy says that has forgotten a server, as some do while it restarts. */
const NOT_FOUND = 404;

/** Of what it doesn't have, the server itself mostly says so in its own form. */
const mayBeForgotten = ({ status, headers }: Response) =>
  status === NOT_FOUND && !/json/i.test(headers.get("Content-Type") ?? "");

type Address = Parameters<typeof fetch>[0];

/** What goes up for long, such as a game's save on a slow line, has no answer until then. */
const LARGE = 100_000;

const isSmall = (body: unknown) => !body || (typeof body === "string" && body.length < LARGE);

const AWAY = "Failed to fetch: the server is away";

const addressOf = (request: Address) => (request instanceof Request ? request.url : String(request));

/**
 * Learns from the app's own requests whether the server can be reached, and asks it when one of them fails. Answers the
 * function that asks it now.
 */
export const watchRequests = (
  { connectivity, isServerUrl, pingUrl }: Reachability,
  { isConnected, isLeaving }: Device,
) => {
  const send = globalThis.fetch.bind(globalThis);
  let pinging: Promise<void> | undefined;
  let pingTimer: ReturnType<typeof setInterval> | undefined;

  const ping = async (url: string) => {
    const reached = await withTimeout(PING_TIMEOUT_MS, async (signal) => {
      const reply = await send(url, { cache: "no-store", signal } as RequestInit);
      const { status } = answerOf(url, reply);
      return status < 500 && status !== NOT_FOUND;
    }).catch(() => false);
    pinging = undefined;
    if (reached || !isLeaving()) connectivity.setOnline(reached);
  };

  const check = async () => {
    const url = pingUrl();
    if (!url) return connectivity.setOnline(isConnected());
    pinging ??= ping(url);
    await pinging;
  };

  connectivity.checkBy(check);

  const suspectLoss = () => {
    if (isLeaving()) return;
    if (isConnected()) check();
    else connectivity.setOnline(false);
  };

  const pingWhileOffline = (online: boolean) => {
    clearInterval(pingTimer);
    if (!online) pingTimer = setInterval(check, PING_AGAIN_MS);
  };
  connectivity.onConnectivity(pingWhileOffline);
  pingWhileOffline(connectivity.isOnline());

  /** Requests that a lost server still owes an answer: they fail now, so that whoever waits for one can ask again. */
  const silent = new Set<() => void>();
  connectivity.onConnectivity((online) => {
    if (!online) for (const giveUp of silent) giveUp();
  });

  const sendPatiently: typeof fetch = async (request, init) => {
    // Browsers have only a few connections to a server: one that merely nobody waits for would keep its own.
    const ending = new AbortController();
    const end = () => ending.abort();
    if (init?.signal?.aborted) end();
    init?.signal?.addEventListener("abort", end);
    let isGivenUp = false;
    const giveUp = () => {
      isGivenUp = true;
      end();
    };
    const timer = setTimeout(() => {
      if (!connectivity.isOnline()) return giveUp();
      silent.add(giveUp);
      suspectLoss();
    }, SILENCE_MS);
    try {
      return await send(request, { ...init, signal: ending.signal });
    } catch (error) {
      throw isGivenUp ? new TypeError("Failed to fetch: the server fell silent") : error;
    } finally {
      clearTimeout(timer);
      silent.delete(giveUp);
    }
  };

  globalThis.fetch = async (request: Address, init?: RequestInit) => {
    const url = addressOf(request);
    if (!isServerUrl(url)) return send(request, init);
    await firstPicture.drawn();
    // Browsers ask another address for permission before most requests, and can't take such a question back. Those that
    // get no answer would hold all connections until long after the server is back. A ping needs no permission.
    if (!connectivity.isOnline() && !isLeaving()) {
      await check();
      if (!connectivity.isOnline()) throw new TypeError(AWAY);
    }
    const response = await (isSmall(init?.body) ? sendPatiently : send)(request, init)
      .then((reply) => answerOf(url, reply))
      .catch((error) => {
        if (!init?.signal?.aborted) suspectLoss();
        throw error;
      });
    if (mayBeForgotten(response) && !isLeaving()) {
      await check();
      if (!connectivity.isOnline()) throw new TypeError(AWAY);
    } else if (isAway(response.status)) suspectLoss();
    else if (isConnected()) connectivity.setOnline(true);
    return response;
  };

  return check;
};
