import { pause } from "../../lib/pause";
import { errorStatus, JellyfinTimeoutError } from "../errors";
import type { ClientCore, SendRequest } from "../JellyfinClient";
import type { AuthenticationResult } from "../replies";
import { jsonInit } from "../request/jsonInit";

export const AUTH_REQUEST_TIMEOUT_MS = 20_000;
const ATTEMPTS = 3;
const FIRST_PAUSE_MS = 250;

/** Signing in by name. A server that is just waking up may need a second try. */
export const createAuthenticate =
  (request: SendRequest): ClientCore["authenticate"] =>
  async (userName, password) => {
    const init = jsonInit({ Username: userName, Pw: password });
    for (let attempt = 1; ; attempt += 1) {
      try {
        return await request<AuthenticationResult>("/Users/AuthenticateByName", init, AUTH_REQUEST_TIMEOUT_MS);
      } catch (error) {
        if (attempt === ATTEMPTS || !mayPass(error)) throw error;
        await pause(FIRST_PAUSE_MS * 2 ** (attempt - 1));
      }
    }
  };

/** `fetch` reports a lost connection as a TypeError. */
const mayPass = (error: unknown): boolean =>
  errorStatus(error) === 500 || error instanceof JellyfinTimeoutError || error instanceof TypeError;
