import type { CapabilityCache } from "../jellyfin/capabilities/createCapabilityCache";
import type { FeatureGates } from "../jellyfin/capabilities/featureGates";
import { createJellyfinClient, type JellyfinClient } from "../jellyfin/createJellyfinClient";
import type { JellyfinClientOptions, PluginTickets, UnauthorizedNotice } from "../jellyfin/request/createConnection";
import { APP_VERSION } from "../lib/buildIdentity";
import { createSignal } from "../lib/createSignal";
import type { SessionStore } from "./createSessionStore";

type OnUnauthorized = (notice: UnauthorizedNotice) => void;

type ClientsOptions = {
  sessionStore: SessionStore;
  /** The device as which the open session speaks to its server. */
  clientDeviceId: () => string;
  deviceName: string;
  capabilities: Pick<CapabilityCache, "ensureCapabilitiesChecked">;
  serverGates: (serverUrl: string) => FeatureGates;
  /** Hears of refused tokens of the session. */
  onUnauthorized: OnUnauthorized;
};

const pluginTickets = ({ pluginMedia, seekPreviews, progressiveSubtitles }: FeatureGates): PluginTickets | undefined =>
  pluginMedia ? { media: true, frames: seekPreviews, subtitles: progressiveSubtitles } : undefined;

/** Makes the clients that speak to servers: one for the open session, others for a sign-in or a stored profile. */
export const createClients = ({
  sessionStore,
  clientDeviceId,
  deviceName,
  capabilities,
  serverGates,
  onUnauthorized,
}: ClientsOptions) => {
  const rebuilt = createSignal<JellyfinClient>();
  const views: JellyfinClientOptions["views"] = new Map();
  let shared: { identity: string; client: JellyfinClient } | undefined;

  const createClient = (serverUrl: string, deviceId: string, token: string | null, onUnauthorized?: OnUnauthorized) => {
    const client = createJellyfinClient({
      serverUrl,
      appName: "VelmoriaNative",
      appVersion: APP_VERSION,
      deviceName,
      deviceId,
      plugin: pluginTickets(serverGates(serverUrl)),
      views,
      onUnauthorized,
    });
    client.setAccessToken(token);
    return client;
  };

  return {
    forgetViews: () => views.clear(),
    /** The session's client: the same one until the server, the device, the token or the plugin's tickets change. */
    getJellyfinClient: (): JellyfinClient => {
      const { serverUrl, token } = sessionStore.getState();
      if (!serverUrl) throw new Error("Server URL not configured.");
      capabilities.ensureCapabilitiesChecked(serverUrl);
      const deviceId = clientDeviceId();
      const identity = JSON.stringify([serverUrl, deviceId, token, pluginTickets(serverGates(serverUrl))]);
      if (shared?.identity === identity) return shared.client;

      const client = createClient(serverUrl, deviceId, token, onUnauthorized);
      shared = { identity, client };
      rebuilt.tell(client);
      return client;
    },

    onJellyfinClientRebuilt: rebuilt.listen,

    /** A client of its own, for a token that isn't the session's, or for none yet. */
    createProfileClient: (
      serverUrl: string,
      deviceId: string,
      token: string | null = null,
      onUnauthorized?: OnUnauthorized,
    ) => {
      capabilities.ensureCapabilitiesChecked(serverUrl);
      return createClient(serverUrl, deviceId, token, onUnauthorized);
    },
  };
};

export type Clients = ReturnType<typeof createClients>;
