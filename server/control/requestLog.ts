/*
 * Keeps a list of requests in memory, in order of arrival, with secrets blanked. `add` enters a
 * request before its body is parsed, and `addBody` later completes that same entry, found through
 * a weak map keyed by the request.
 */
import type { FastifyRequest } from "fastify";

type LoggedRequest = { method: string; url: string; body?: unknown };

const SECRETS = /^(pw|password|secret)$/i;

const withoutSecrets = (body: unknown) =>
  // Files are known by their size.
  body instanceof Uint8Array
    ? { bytes: body.length }
    : body && typeof body === "object" && !Array.isArray(body)
      ? Object.fromEntries(Object.entries(body).map(([name, value]) => [name, SECRETS.test(name) ? "…" : value]))
      : body;

/** Remembers what was asked, without passwords and tokens. */
export const createRequestLog = () => {
  let requests: LoggedRequest[] = [];
  const entries = new WeakMap<FastifyRequest, LoggedRequest>();
  return {
    all: () => requests,
    clear: () => {
      // A new array leaves lists already handed out by `all` as they were.
      requests = [];
    },
    add: (request: FastifyRequest) => {
      // `?ApiKey=abc&x=1` is kept as `?ApiKey=…&x=1`.
      const url = request.originalUrl.replaceAll(/([?&](?:ApiKey|api_key|secret)=)[^&]*/gi, "$1…");
      const entry = { method: request.method, url };
      entries.set(request, entry);
      requests.push(entry);
    },
    addBody: (request: FastifyRequest) => {
      const entry = entries.get(request);
      // Requests that were never added, such as those to control paths, are passed over.
      if (entry && request.body !== undefined) entry.body = withoutSecrets(request.body);
    },
  };
};
