/*
 * Turns whatever a route or hook throws into the reply that a client sees. Code elsewhere throws a
 * `Failure`, mostly through the helpers here; `toFailure` converts Fastify's own errors to the
 * same class, and the error handler sends its status and body.
 */
import type { FastifyError, FastifyInstance } from "fastify";

/** Ends a request with this status and a reply in JSON. Without a reply, the body stays empty. */
export class Failure extends Error {
  constructor(
    readonly status: number,
    readonly reply?: string | object,
  ) {
    super(`Request failed with ${status}`);
  }
}

/**
 * `section` is the last part of the section number in `type`: 5 for a 404 ends it in "15.5.5".
 */
const problem = (status: number, title: string, section: number, more?: object) =>
  new Failure(status, {
    type: `https://tools.ietf.org/html/rfc9110#section-15.5.${section}`,
    title,
    status,
    ...more,
    traceId: "00-sample-00",
  });

export const notFound = () => problem(404, "Not Found", 5);

export const badRequest = (field: string, what: string) =>
  problem(400, "One or more validation errors occurred.", 1, { errors: { [field]: [what] } });

/**
 * The error handler also compares replies with this text, to send it as plain text instead of
 * JSON.
 */
const ERROR = "Error processing request.";

/** What the server says of every error inside it, whatever that was. */
export const innerError = (status: number) => new Failure(status, ERROR);

const toFailure = (error: FastifyError | Failure) => {
  if (error instanceof Failure) return error;
  if (error.code === "FST_ERR_CTP_INVALID_MEDIA_TYPE") return problem(415, "Unsupported Media Type", 16);
  const { statusCode = 500 } = error;
  // Only unexpected errors reach this log; a thrown `Failure` has returned above, even with status
  // 500.
  if (statusCode >= 500) console.error(error);
  // Fastify's own 400, as for broken JSON, gets the same reply as a missing body. Others keep
  // their status, such as 413.
  return statusCode === 400 ? badRequest("request", "The request field is required.") : innerError(statusCode);
};

export const addFailures = (app: FastifyInstance) => {
  // An address without a route gets an empty body, unlike the JSON of `notFound`.
  app.setNotFoundHandler((_request, reply) => reply.code(404).send());
  app.setErrorHandler((error: FastifyError | Failure, _request, reply) => {
    const { status, reply: text } = toFailure(error);
    reply.code(status);
    if (text === undefined) return reply.send();
    if (text === ERROR) return reply.type("text/plain").send(text);
    return reply.type("application/json; charset=utf-8").send(JSON.stringify(text));
  });
};
