/*
 * Decides which features the companion plugin has in the current scene, hides the routes of those
 * it lacks, and announces the rest. A route names its feature in its Fastify config; the hook
 * compares that with the scene's plugin on each request, so a change of scene counts at once. The
 * capabilities reply draws on the same table, which keeps the announcement and the reachable
 * routes in step.
 */
import type { FastifyInstance } from "fastify";
import { PUBLIC } from "../request/authorization";
import { notFound } from "../request/failures";
import type { Server } from "../Server";
import type { State } from "../state";
import { PLUGIN_VERSION } from "./version";

/**
 * Merging into Fastify's own interface lets the compiler reject a route whose feature is misspelt.
 */
declare module "fastify" {
  interface FastifyContextConfig {
    /** The companion plugin's feature that a route belongs to. */
    feature?: Feature;
  }
}

const OLD_FEATURES = ["skipSegments", "imageResize", "mediaTickets", "readCache"] as const;
const FEATURES = [
  ...OLD_FEATURES,
  ...(["discoveryRows", "seekPreviews", "progressiveSubtitles", "usageCounts"] as const),
  ...(["requests", "upcoming", "adminPanel", "games", "cloudSaves", "gameRequests", "memberTv"] as const),
] as const;

/**
 * "capabilities" stays out of FEATURES so that the reply doesn't list it, though its route can
 * still be hidden.
 */
type Feature = (typeof FEATURES)[number] | "capabilities";

/** What the entries of some features say beyond their version. */
const DETAILS: { [Name in Feature]?: object } = {
  requests: { mode: "direct", fourK: { film: true, show: false }, search: true },
};

const PLUGINS = {
  none: undefined,
  old: { version: "1.2.0.0", features: OLD_FEATURES },
  current: { version: PLUGIN_VERSION, features: FEATURES },
};

const offers = (state: State, feature: Feature) => {
  const features: readonly Feature[] = PLUGINS[state.scene.plugin]?.features ?? [];
  // With "old", "requests" gives false but "capabilities" gives true; with "none" both are false.
  return feature === "capabilities" ? state.scene.plugin !== "none" : features.includes(feature);
};

/** Comes before the authorization: a route that isn't there answers 404 to everybody. */
export const hideMissingFeatures = (app: FastifyInstance, state: State) => {
  app.addHook("onRequest", async ({ routeOptions }) => {
    // Routes that name no feature pass untouched.
    const { feature } = routeOptions.config;
    if (feature && !offers(state, feature)) throw notFound();
  });
};

export const addCapabilities = ({ app, state }: Server) => {
  app.get("/Velmoria/Capabilities", { config: { ...PUBLIC.config, feature: "capabilities" } }, async () => {
    // The assertion holds only because the hook has already answered 404 where the plugin is
    // "none".
    const { version, features } = PLUGINS[state.scene.plugin]!;
    return {
      contract: 1,
      plugin: { version },
      ...(offers(state, "gameRequests") && { sources: { version } }),
      features: Object.fromEntries(
        features.map((name) => [name, { provider: "plugin", version: 1, ...DETAILS[name] }]),
      ),
    };
  });
};
