import { tryAgain } from "../../lib/tryAgain";
import { ExpiredQuickConnectError, errorStatus, JellyfinTimeoutError } from "../errors";
import type { AuthenticationResult, QuickConnectRequest } from "../replies";
import { type Connection, refusesToken } from "../request/createConnection";
import { jsonInit } from "../request/jsonInit";
import { withQuery } from "../request/serverPath";

const SIGN_IN_TIMEOUT_MS = 20_000;
const TOKEN_CHECK_TIMEOUT_MS = 15_000;

/** A server that is just waking up. `fetch` reports a lost connection as a TypeError. */
const mayPass = (error: unknown): boolean =>
  errorStatus(error) === 500 || error instanceof JellyfinTimeoutError || error instanceof TypeError;

export const createAccountOperations = (connection: Connection) => ({
  /** Signs in by name. The caller sets the token that comes back. */
  authenticate: (userName: string, password: string) => {
    const init = jsonInit({ Username: userName, Pw: password });
    return tryAgain(
      () => connection.request<AuthenticationResult>("/Users/AuthenticateByName", init, SIGN_IN_TIMEOUT_MS),
      {
        pausesMs: [250, 500],
        mayPass,
      },
    );
  },

  /** Whether the server still takes the token. Never fails, and asks past the request layer so as to end no session. */
  checkToken: async (): Promise<"valid" | "rejected" | "unknown"> => {
    const { token } = connection;
    if (!token) return "unknown";
    const timeout = new AbortController();
    const timer = setTimeout(() => timeout.abort(), TOKEN_CHECK_TIMEOUT_MS);
    try {
      const response = await connection.send("/Users/Me", token, { signal: timeout.signal });
      if (refusesToken(response)) return "rejected";
      return response.ok ? "valid" : "unknown";
    } catch {
      return "unknown";
    } finally {
      clearTimeout(timer);
      timeout.abort(); // what the reply holds is of no interest
    }
  },

  quickConnectInitiate: () =>
    connection.request<QuickConnectRequest>("/QuickConnect/Initiate", { method: "POST" }, SIGN_IN_TIMEOUT_MS),

  /** Fails with an `ExpiredQuickConnectError` once the server has forgotten the code. */
  quickConnectState: async (secret: string) => {
    try {
      const path = withQuery("/QuickConnect/Connect", { Secret: secret });
      return await connection.request<{ Authenticated?: boolean }>(path, undefined, SIGN_IN_TIMEOUT_MS);
    } catch (error) {
      throw errorStatus(error) === 404 ? new ExpiredQuickConnectError() : error;
    }
  },

  quickConnectAuthenticate: (secret: string) =>
    connection.request<AuthenticationResult>(
      "/Users/AuthenticateWithQuickConnect",
      jsonInit({ Secret: secret }),
      SIGN_IN_TIMEOUT_MS,
    ),
});
