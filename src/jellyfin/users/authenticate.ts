import { tryAgain } from "../../lib/tryAgain";
import { errorStatus, JellyfinTimeoutError } from "../errors";
import type { ClientCore, SendRequest } from "../JellyfinClient";
import type { AuthenticationResult } from "../replies";
import { jsonInit } from "../request/jsonInit";

export const AUTH_REQUEST_TIMEOUT_MS = 20_000;

/** `fetch` reports a lost connection as a TypeError. */
const mayPass = (error: unknown): boolean =>
  errorStatus(error) === 500 || error instanceof JellyfinTimeoutError || error instanceof TypeError;

/** Signing in by name. A server that is just waking up may need a second try. */
export const createAuthenticate =
  (request: SendRequest): ClientCore["authenticate"] =>
  (userName, password) => {
    const init = jsonInit({ Username: userName, Pw: password });
    return tryAgain(() => request<AuthenticationResult>("/Users/AuthenticateByName", init, AUTH_REQUEST_TIMEOUT_MS), {
      pausesMs: [250, 500],
      mayPass,
    });
  };
