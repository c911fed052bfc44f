import { answerOf } from "../../lib/answerOf";
import type { ClientCore, JellyfinClientOptions } from "../JellyfinClient";

const SIGN_IN_PATHS = ["/Users/AuthenticateByName", "/Users/AuthenticateWithQuickConnect", "/QuickConnect/"];

/** A 401 ends the session, unless it answers a sign-in or a request without a token. */
const isSessionEndingResponse = (reply: { status: number; path: string; tokenSent: boolean }): boolean =>
  reply.status === 401 && reply.tokenSent && !SIGN_IN_PATHS.some((path) => reply.path.includes(path));

/** What every request of a client shares: the address, the identity and the token of the moment. */
export type Connection = Pick<ClientCore, "options" | "token" | "setAccessToken"> & {
  /** Sends as the client, with the token given, and answers the bare reply. */
  send(path: string, token: string | null, init?: RequestInit): Promise<Response>;
  /** Tells of a reply that ends the session. */
  noteStatus(path: string, status: number, token: string | null): void;
};

export const createConnection = (given: JellyfinClientOptions): Connection => {
  const options = { ...given, serverUrl: given.serverUrl.replace(/\/+$/, "") };
  let current: string | null = null;

  return {
    options,
    get token() {
      return current;
    },
    setAccessToken(token) {
      current = token;
    },
    async send(path, token, init) {
      const headers = new Headers(init?.headers);
      headers.set("Authorization", authorization(options, token));
      // Else servers answer in the browser's language, in which they may not find folders of their own.
      if (!headers.has("Accept-Language")) headers.set("Accept-Language", "*");
      const url = options.serverUrl + path;
      return answerOf(url, await fetch(url, { ...init, headers }));
    },
    noteStatus(path, status, token) {
      if (token && isSessionEndingResponse({ status, path, tokenSent: true })) {
        options.onUnauthorized?.({ path, status, token });
      }
    },
  };
};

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
