/*
 * Serves the administrators' routes of the companion plugin: a status summary, the open sessions,
 * viewing figures and the plugin's settings. The routes share one config, so the feature check and
 * the administrator check apply to them alike. Sessions are read from the state on each request,
 * while most figures in the status are fixed. Settings live in a memory looked up by state, which
 * the POST route changes and both settings routes read.
 */
import { demoMetrics } from "../../src/demo/administration/demoMetrics";
import { mapJellyfinSessions } from "../../src/features/admin/sessions/mapJellyfinSessions";
import type { AdminStatus } from "../../src/source/contract/administration";
import { createMemory } from "../createMemory";
import { bodyOf } from "../request/authorization";
import { Failure } from "../request/failures";
import { forAdministrators } from "../request/forAdministrators";
import type { Server } from "../Server";
import { toSessionInfo } from "../sessions/sessionInfo";
import { SERVER_NAME, SERVER_VERSION } from "../sessions/users";
import type { State } from "../state";
import { changeSettings, settingsDocument, startSettings } from "./pluginSettings";
import { PLUGIN_VERSION } from "./version";

const GB = 1024 ** 3;

/**
 * The routes count on getting the same object back for the same state, because changeSettings
 * swaps the sections inside it.
 */
const settings = createMemory(startSettings);

const sessionsOf = (state: State) =>
  mapJellyfinSessions([...state.sessions.values()].map((session) => toSessionInfo(state, session) as never));

/** What the companion plugin tells administrators, and lets them set. */
export const addAdministration = ({ app, state }: Server) => {
  // The feature is read by the onRequest hook of hideMissingFeatures, which Fastify runs ahead of
  // any preHandler, so a missing panel answers 404 before anybody's rights are looked at.
  const route = { config: { feature: "adminPanel" }, preHandler: forAdministrators } as const;

  app.post(
    "/Velmoria/admin/status",
    route,
    async (): Promise<Omit<AdminStatus, "scope">> => ({
      jellyfin: { ok: true, ms: 3, version: SERVER_VERSION, name: SERVER_NAME, pendingRestart: false },
      sessions: sessionsOf(state),
      disk: { freeBytes: 412 * GB, totalBytes: 3726 * GB, reserveBytes: 50 * GB },
      plugin: { version: PLUGIN_VERSION, uptimeSec: Math.round(process.uptime()) + 93_600 },
      signIn: { enabled: true, perAddress: true },
      services: [{ name: "Subtitle search", ok: true, detail: "42 of 200 downloads left today" }],
      cache: { store: "in memory", entries: 318, bytes: 42 * 1024 ** 2 },
    }),
  );

  app.post("/Velmoria/admin/sessions", route, async () => ({ sessions: sessionsOf(state) }));

  app.post("/Velmoria/admin/metrics", route, async (request) => demoMetrics(bodyOf(request).number("days") ?? 30));

  app.get("/Velmoria/admin/settings", route, async () => settingsDocument(settings(state)));

  app.post("/Velmoria/admin/settings", route, async (request) => {
    // A body without changes counts as an empty set of them.
    const errors = changeSettings(settings(state), (bodyOf(request).value("changes") ?? {}) as Record<string, unknown>);
    // Nothing has been stored when this throws, so the old settings stand.
    if (errors) throw new Failure(400, { errors });
    return settingsDocument(settings(state));
  });
};
