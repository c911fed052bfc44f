import type { Socket } from "node:net";
import Fastify from "fastify";
import { addControlRoutes, isControlPath } from "./control/controlRoutes";
import { createControl } from "./control/createControl";
import { addFamilies } from "./families";
import { hideMissingFeatures } from "./plugin/capabilities";
import { withoutTicket } from "./plugin/ticketPath";
import { addAuthorization, findSession } from "./request/authorization";
import { allowOtherOrigins } from "./request/crossOrigin";
import { addFailures } from "./request/failures";
import { composeScene } from "./scenes";
import { createPush } from "./sessions/socket";
import { createState } from "./state";

type SampleServerOptions = {
  /** A free one is taken when it is left out. */
  port?: number;
  /** "plugin", "plain", "old-plugin", "empty", "large", "slow", or some of them parted by commas. */
  scene?: string;
};

/** A small media server with a library of its own, for this machine alone. It forgets everything when it ends. */
export const createSampleServer = async ({ port = 0, scene }: SampleServerOptions = {}) => {
  const state = createState(composeScene(scene));
  const app = Fastify({
    forceCloseConnections: true,
    routerOptions: { caseSensitive: false, ignoreTrailingSlash: true },
    rewriteUrl: ({ url = "/" }) => withoutTicket(url),
  });

  // A connection that steers the server outlives the outages that it causes.
  const connections = new Set<Socket>();
  app.server.on("connection", (socket) => {
    connections.add(socket);
    socket.on("close", () => connections.delete(socket));
  });
  const dropConnections = () => {
    for (const socket of connections) socket.destroy();
  };

  const push = createPush(
    app.server,
    (url) => findSession(state, url),
    () => control.greetsSockets(),
  );
  const control = createControl(state, push, dropConnections);

  addFailures(app);
  allowOtherOrigins(app, control.isOnline);
  app.addHook("onRequest", async (request, reply) => {
    if (!isControlPath(request.url)) return control.intercept(request, reply);
    connections.delete(request.raw.socket);
  });
  app.addHook("preValidation", async (request) => control.log.addBody(request));
  hideMissingFeatures(app, state);
  addAuthorization(app, state);

  const actions = {
    ...control.actions,
    ...addFamilies({ app, state, push, restart: control.actions.restart, address: () => url }),
  };
  addControlRoutes(app, control, actions);

  const url = await app.listen({ port, host: "127.0.0.1" });
  return {
    url,
    port: Number(new URL(url).port),
    control: actions,
    requests: control.log.all,
    close: async () => {
      push.closeAll();
      await app.close();
    },
  };
};

export type SampleServer = Awaited<ReturnType<typeof createSampleServer>>;
