import type { FastifyInstance } from "fastify";

/** Any origin, method and header may ask, as on a real server, and any outage meets their questions first. */
export const allowOtherOrigins = (app: FastifyInstance, isOnline: () => boolean) => {
  app.addHook("onRequest", async ({ method, headers }, reply) => {
    if (!headers.origin) return;
    reply.header("Access-Control-Allow-Origin", "*");
    if (method !== "OPTIONS" || !isOnline()) return;
    const { "access-control-request-method": asked, "access-control-request-headers": named } = headers;
    if (asked) reply.header("Access-Control-Allow-Methods", asked);
    if (named) reply.header("Access-Control-Allow-Headers", named);
    return reply.code(204).send();
  });
};
