/*
 * Turns errors thrown while a request is handled into replies. A route throws a `Failure`, and the
 * error handler installed by `addFailures` sends its status and body; other errors keep their own
 * status code or become a 500.
 */
import type { FastifyError, FastifyInstance } from "fastify";

/** Ends a request with this status. Without a reply, the body stays empty. */
export class Failure extends Error {
  constructor(
    readonly status: number,
    readonly reply?: string | object,
  ) {
    super(`Request failed with ${status}`);
  }
}

export const notFound = () => new Failure(404, { title: "Not Found", status: 404, traceId: "00-sample-00" });

export const badRequest = (field: string, problem: string) =>
  new Failure(400, {
    title: "One or more validation errors occurred.",
    status: 400,
    errors: { [field]: [problem] },
    traceId: "00-sample-00",
  });

export const addFailures = (app: FastifyInstance) => {
  // An unknown route gets an empty body, unlike a thrown `notFound()`, which carries a JSON
  // description.
  app.setNotFoundHandler((_request, reply) => reply.code(404).send());
  app.setErrorHandler((error: FastifyError | Failure, _request, reply) => {
    if (error instanceof Failure) {
      // A `Failure` with a text reply or none is sent as plain text.
      const type = typeof error.reply === "object" ? "application/problem+json" : "text/plain";
      return reply.code(error.status).type(`${type}; charset=utf-8`).send(error.reply);
    }
    const status = error.statusCode ?? 500;
    // Errors below 500 are not printed.
    if (status >= 500) console.error(error);
    return reply.code(status).type("text/plain").send("Error processing request.");
  });
};
