import { answerOf } from "../../lib/answerOf";

export type JellyfinClientOptions = {
  serverUrl: string;
  appName: string;
  appVersion: string;
  deviceName: string;
  deviceId: string;
  /** Which media tickets the companion plugin issues; absent when it issues none. */
  plugin?: PluginTickets;
  onUnauthorized?: (notice: UnauthorizedNotice) => void;
  observabilityHook?: (observation: RequestObservation) => void;
};

export type PluginTickets = { media: boolean; frames: boolean; subtitles: boolean };

/** A reply that ends the session. `token` is the one that the request carried, not always the client's present one. */
export type UnauthorizedNotice = { path: string; status: number; token: string };

/** `status` is 0 when the request timed out. */
type RequestObservation = { path: string; status: number; durationMs: number; ok: boolean };

const SIGN_IN_PATHS = ["/Users/AuthenticateByName", "/Users/AuthenticateWithQuickConnect", "/QuickConnect/"];

/** A 401 ends the session, unless it answers a sign-in or a request without a token. */
const isSessionEndingResponse = (reply: { status: number; path: string; tokenSent: boolean }): boolean =>
  reply.status === 401 && reply.tokenSent && !SIGN_IN_PATHS.some((path) => reply.path.includes(path));

/** What every request of a client shares: the address, the identity and the token of the moment. */
export const createConnection = (given: JellyfinClientOptions) => {
  /** With the server's address free of slashes at its end. */
  const options: Readonly<JellyfinClientOptions> = { ...given, serverUrl: given.serverUrl.replace(/\/+$/, "") };
  let current: string | null = null;

  return {
    options,
    get token() {
      return current;
    },
    /** Requests started from now on carry this token. */
    setAccessToken(token: string | null) {
      current = token;
    },
    /** Sends as the client, with the token given, and answers the bare reply. */
    async send(path: string, token: string | null, init?: RequestInit) {
      const headers = new Headers(init?.headers);
      headers.set("Authorization", authorization(options, token));
      // Else servers answer in the browser's language, in which they may not find folders of their own.
      if (!headers.has("Accept-Language")) headers.set("Accept-Language", "*");
      const url = options.serverUrl + path;
      return answerOf(url, await fetch(url, { ...init, headers }));
    },
    /** Tells of a reply that ends the session. */
    noteStatus(path: string, status: number, token: string | null) {
      if (token && isSessionEndingResponse({ status, path, tokenSent: true })) {
        options.onUnauthorized?.({ path, status, token });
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
