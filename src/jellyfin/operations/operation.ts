import type { Payload } from "../payloadRules";

/** A request ready to send; without `init` it is a GET. */
export type BuiltRequest = { path: string; init?: RequestInit };

export type ReadOperation = {
  build(payload: Payload): BuiltRequest;
  /** What the caller gets of the reply, where that isn't all of it. */
  select?(reply: unknown): unknown;
  nullOnNotFound?: boolean;
};

/** `run` is for what takes more than one request. */
export type WriteOperation =
  | { build(payload: Payload): BuiltRequest }
  | { run(payload: Payload, send: (request: BuiltRequest) => Promise<unknown>): Promise<unknown> };
