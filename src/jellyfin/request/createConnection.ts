import { answerOf } from "../../lib/answerOf";
import { steadyNow } from "../../lib/steadyNow";
import { JellyfinRequestError, JellyfinTimeoutError } from "../errors";
import type { JellyfinItem } from "../items";

/**
 * Takes the nulls out of a reply, in place. The server leaves out what it has no value for, as the types say, but some of
 * its plugins write null, and a single one would cost a whole list. Entries of lists keep their places.
 */
const withoutNulls = <Reply>(reply: Reply): Reply => {
  if (Array.isArray(reply)) for (const entry of reply) withoutNulls(entry);
  else if (typeof reply === "object" && reply !== null) {
    for (const name in reply) {
      if (reply[name] === null) delete reply[name];
      else withoutNulls(reply[name]);
    }
  }
  return reply;
};

export type JellyfinClientOptions = {
  serverUrl: string;
  appName: string;
  appVersion: string;
  deviceName: string;
  deviceId: string;
  /** Which media tickets the companion plugin issues; absent when it issues none. */
  plugin?: PluginTickets;
  /** Each user's libraries, as they were last read, which all clients share. Whoever hears of a change clears it. */
  views?: Map<string, readonly JellyfinItem[]>;
  onUnauthorized?: (notice: UnauthorizedNotice) => void;
  observabilityHook?: (observation: RequestObservation) => void;
};

export type PluginTickets = { media: boolean; frames: boolean; subtitles: boolean };

/** A reply that may mean a refused token: the one that the request carried, not always the client's present one. */
export type UnauthorizedNotice = { path: string; status: number; token: string };

/** `status` is 0 when the request timed out. */
type RequestObservation = { path: string; status: number; durationMs: number; ok: boolean };

/** `path` begins with "/" and carries its query. A reply without content (204) gives undefined. */
export type SendRequest = <Reply = unknown>(
  path: string,
  init?: RequestInit,
  timeoutMs?: number,
  responseType?: "json" | "text",
) => Promise<Reply>;

/** A request ready to send; without `init` it is a GET. */
export type BuiltRequest = { path: string; init?: RequestInit };

/** A browser would take the password along to wherever a reply leads it, and before 2023 also the token. */
const STRAIGHT = { redirect: "error" } as RequestInit;

const REQUEST_TIMEOUT_MS = 120_000;
const SIGN_IN_PATHS = ["/Users/AuthenticateByName", "/Users/AuthenticateWithQuickConnect", "/QuickConnect/"];

/** Reads whose answer depends on who asks, while their address names nobody. */
const PERSONAL = /^\/(Users\/Me|Velmoria\/)/;

/** Some proxies keep replies by their address alone, and would hand one person's on to the next. */
const withReader = (path: string, deviceId: string) =>
  PERSONAL.test(path) ? `${path}${path.includes("?") ? "&" : "?"}deviceId=${encodeURIComponent(deviceId)}` : path;

/** The server refuses a token without a word. A gateway before it may refuse a session of its own, and says why. */
export const refusesToken = ({ status, headers }: Response) => status === 401 && !headers.has("Content-Type");

/** What every request of a client shares: the address, the identity and the token of the moment. */
export const createConnection = (given: JellyfinClientOptions) => {
  /** With the server's address free of slashes at its end. */
  const options: Readonly<JellyfinClientOptions> = { ...given, serverUrl: given.serverUrl.replace(/\/+$/, "") };
  let current: string | null = null;

  /** Sends as the client, with the token given, and answers the bare reply. */
  const send = async (path: string, token: string | null, init?: RequestInit) => {
    const headers = new Headers(init?.headers);
    headers.set("Authorization", authorization(options, token));
    // Else servers answer in the browser's language, in which they may not find folders of their own.
    if (!headers.has("Accept-Language")) headers.set("Accept-Language", "*");
    const url = options.serverUrl + (init?.method ? path : withReader(path, options.deviceId));
    return answerOf(url, await fetch(url, { ...STRAIGHT, ...init, headers }));
  };

  /** A refused token may end the session, unless it answers a sign-in. */
  const noteReply = (path: string, reply: Response, token: string | null) => {
    if (!token || !refusesToken(reply) || SIGN_IN_PATHS.some((signIn) => path.includes(signIn))) return;
    options.onUnauthorized?.({ path, status: reply.status, token });
  };

  const request: SendRequest = async (path, init, timeoutMs = REQUEST_TIMEOUT_MS, responseType = "json") => {
    const shownPath = withoutSecret(path);
    const startedAt = steadyNow();
    const observe = (status: number, ok: boolean) =>
      options.observabilityHook?.({ path: shownPath, status, durationMs: steadyNow() - startedAt, ok });

    const ending = new AbortController();
    const end = () => ending.abort();
    let timedOut = false;
    const timer = setTimeout(() => {
      timedOut = true;
      end();
    }, timeoutMs);
    if (init?.signal?.aborted) end();
    init?.signal?.addEventListener("abort", end);
    const token = current;
    try {
      const response = await send(path, token, { ...init, signal: ending.signal });
      observe(response.status, response.ok);
      noteReply(shownPath, response, token);
      if (!response.ok) throw new JellyfinRequestError(response.status, shownPath, await response.text());
      if (response.status === 204) return undefined;
      return responseType === "text" ? await response.text() : withoutNulls(await response.json());
    } catch (error) {
      if (!timedOut) throw error;
      observe(0, false);
      throw new JellyfinTimeoutError(timeoutMs, shownPath);
    } finally {
      clearTimeout(timer);
      init?.signal?.removeEventListener("abort", end);
    }
  };

  return {
    options,
    get token() {
      return current;
    },
    /** Requests started from now on carry this token. */
    setAccessToken(token: string | null) {
      current = token;
    },
    send,
    noteReply,
    request,

    /** Writes are answered with JSON, a bare text or nothing, so the reply is read as text first. */
    async call({ path, init }: BuiltRequest): Promise<unknown> {
      const text = await request<string | undefined>(path, init, undefined, "text");
      if (!text) return undefined;
      try {
        return JSON.parse(text);
      } catch {
        return text;
      }
    },
  };
};

export type Connection = ReturnType<typeof createConnection>;

const authorization = (options: JellyfinClientOptions, token: string | null): string => {
  const fields = [
    ["Client", options.appName],
    ["Device", options.deviceName],
    ["DeviceId", options.deviceId],
    ["Version", options.appVersion],
  ];
  if (token) fields.push(["Token", token]);
  return `MediaBrowser ${fields.map(([name, value]) => `${name}="${value}"`).join(", ")}`;
};

/** The secret of a Quick Connect code signs in whoever knows it, so messages and logs go without. */
const withoutSecret = (path: string): string => path.replace(/([?&]secret=)[^&]*/i, "$1…");
