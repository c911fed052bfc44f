import type { Socket } from "node:net";
import Fastify from "fastify";
import { addAuthorization, findSession } from "./authorization";
import { addControlRoutes, isControlPath } from "./control/controlRoutes";
import { createControl } from "./control/createControl";
import { allowOtherOrigins } from "./crossOrigin";
import { addFailures } from "./failures";
import { addImages } from "./images";
import { addItems } from "./items";
import { addHls } from "./media/hls";
import { addPlaybackInfo } from "./media/playbackInfo";
import { addSideFiles } from "./media/sideFiles";
import { addStreams } from "./media/streams";
import { addPlaystate } from "./playstate";
import { addCapabilities, hideMissingFeatures } from "./plugin/capabilities";
import { addPages } from "./plugin/pages";
import { addPlayerServices } from "./plugin/playerServices";
import { withoutTicket } from "./plugin/ticketPath";
import { addTickets } from "./plugin/tickets";
import { addPreferences } from "./preferences";
import { addQuickConnect } from "./quickConnect";
import { composeScene } from "./scenes";
import { addSessions } from "./sessions";
import { addSignIn } from "./signIn";
import { createPush } from "./socket";
import { createState } from "./state";
import { addSystem } from "./system";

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
    () => control.isReachable(),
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

  addSystem(app, () => url);
  addSignIn(app, state);
  addQuickConnect(app, state);
  addSessions(app, state, push);
  addItems(app, state);
  addImages(app, state);
  addPlaybackInfo(app, state);
  addStreams(app, state);
  addHls(app, state);
  addSideFiles(app, state);
  addPlaystate(app, state, push);
  addPreferences(app, state);
  addCapabilities(app, state);
  addTickets(app, state);
  addPlayerServices(app, state);
  addPages(app, state);
  addControlRoutes(app, control);

  const url = await app.listen({ port, host: "127.0.0.1" });
  return {
    url,
    port: Number(new URL(url).port),
    control: control.actions,
    requests: control.log.all,
    close: async () => {
      push.closeAll();
      await app.close();
    },
  };
};

export type SampleServer = Awaited<ReturnType<typeof createSampleServer>>;
