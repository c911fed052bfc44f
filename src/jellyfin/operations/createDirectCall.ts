import type { SendRequest } from "../request/createRequest";

/** A request ready to send; without `init` it is a GET. */
export type BuiltRequest = { path: string; init?: RequestInit };

export type DirectCall = (request: BuiltRequest) => Promise<unknown>;

/** Writes are answered with JSON, a bare text or nothing, so the reply is read as text first. */
export const createDirectCall =
  (request: SendRequest): DirectCall =>
  async ({ path, init }) => {
    const text = await request<string | undefined>(path, init, undefined, "text");
    if (!text) return undefined;
    try {
      return JSON.parse(text);
    } catch {
      return text;
    }
  };
