import { JellyfinRequestError, JellyfinTimeoutError } from "../errors";
import type { Connection } from "./createConnection";
import { withoutNulls } from "./withoutNulls";

const REQUEST_TIMEOUT_MS = 120_000;

/** `path` begins with "/" and carries its query. A reply without content (204) gives undefined. */
export type SendRequest = <Reply = unknown>(
  path: string,
  init?: RequestInit,
  timeoutMs?: number,
  responseType?: "json" | "text",
) => Promise<Reply>;

export const createRequest = (connection: Connection): SendRequest => {
  const { observabilityHook } = connection.options;

  return async (path, init, timeoutMs = REQUEST_TIMEOUT_MS, responseType = "json") => {
    const shownPath = withoutSecret(path);
    const startedAt = now();
    const observe = (status: number, ok: boolean) =>
      observabilityHook?.({ path: shownPath, status, durationMs: now() - startedAt, ok });

    const ending = new AbortController();
    const end = () => ending.abort();
    let timedOut = false;
    const timer = setTimeout(() => {
      timedOut = true;
      end();
    }, timeoutMs);
    if (init?.signal?.aborted) end();
    init?.signal?.addEventListener("abort", end);
    const token = connection.token;
    try {
      const response = await connection.send(path, token, { ...init, signal: ending.signal });
      observe(response.status, response.ok);
      connection.noteStatus(shownPath, response.status, token);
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
};

/** A clock that no setting of the time disturbs. The phones have it too, but their types leave it out. */
const now = () => (globalThis as unknown as { performance: { now(): number } }).performance.now();

/** The secret of a Quick Connect code signs in whoever knows it, so messages and logs go without. */
const withoutSecret = (path: string): string => path.replace(/([?&]secret=)[^&]*/i, "$1…");
