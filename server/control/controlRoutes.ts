/*
 * Lets tests steer and inspect the running server over HTTP: a GET returns the request log, and a
 * POST runs the action named in the path, with the body as its options.
 */
import type { FastifyInstance } from "fastify";
import { PUBLIC } from "../request/authorization";
import { notFound } from "../request/failures";
import type { Control } from "./createControl";

export const isControlPath = (url: string) => url.startsWith("/_control/");

export const addControlRoutes = (app: FastifyInstance, { log }: Control, actions: object) => {
  /** One JSON record a line. */
  app.get("/_control/requests", PUBLIC, async (_request, reply) =>
    reply.type("application/x-ndjson").send(
      log
        .all()
        .map((entry) => `${JSON.stringify(entry)}\n`)
        .join(""),
    ),
  );

  app.post<{ Params: { action: string } }>("/_control/:action", PUBLIC, async (request, reply) => {
    const { action } = request.params;
    // Looks at own keys only, so an inherited name such as `toString` gets a 404 instead of being
    // called.
    if (!Object.hasOwn(actions, action)) throw notFound();
    try {
      // A POST without a body passes an empty object, which actions can destructure.
      (actions as Record<string, (options: unknown) => void>)[action]!(request.body ?? {});
      return reply.code(204).send();
    } catch (error) {
      return reply.code(400).send({ message: (error as Error).message });
    }
  });
};
