import { isSecurePage } from "../platform/securePage";
import type { SessionServices } from "../session/createSessionServices";
import { SERVER_NOT_ALLOWED, serverAllowed } from "../session/runtimeConfig";
import { NO_SERVER_ADDRESS, serverAddressToUrl } from "../session/serverAddress";
import type { SessionOperations } from "../source/contract/session";
import type { SourceContext } from "../source/SourceContext";
import { createQuickConnect } from "./createQuickConnect";
import { createSignIn } from "./createSignIn";
import { readServer } from "./readServer";
import { sessionSummary } from "./sessionSummary";
import { THIS_DEVICE, toSignedInDevice } from "./signedInDevices";

/** What is known of the companion plugin may be this old when somebody signs in. */
const CAPABILITIES = { maxAgeMs: 60_000 };

const INSECURE_SERVER =
  "This page is secure (https), so it can only reach https servers. Use the server's https address.";

const toAllowedUrl = (address: string) => {
  const serverUrl = serverAddressToUrl(address);
  if (!serverUrl) throw new Error(NO_SERVER_ADDRESS);
  if (!serverAllowed(serverUrl)) throw new Error(SERVER_NOT_ALLOWED);
  return serverUrl;
};

/** Signing in and out, and the user's other devices. `probe` finds out what the session's server offers. */
export const createSessionApi = (
  context: SourceContext,
  services: SessionServices,
  probe: () => Promise<void>,
): SessionOperations => {
  const { sessionStore, capabilities, clientDeviceId } = services;
  const entrance = createSignIn(context, services, probe);
  const { profileNamed, begin, identify, enter } = entrance;

  /** An open session keeps its server: its token is for no other. */
  const chooseServer = (serverUrl: string) => {
    const { token, setServerUrl } = sessionStore.getState();
    if (!token) setServerUrl(serverUrl);
    return !token;
  };
  let lastAsked = "";

  return {
    getSession: () => sessionSummary(services),

    async checkServer(address) {
      const serverUrl = toAllowedUrl(address);
      lastAsked = serverUrl;
      if (isSecurePage() && /^http:/i.test(serverUrl)) throw new Error(INSECURE_SERVER);
      const [server] = await Promise.all([
        readServer(serverUrl),
        capabilities.refreshCapabilities(serverUrl, CAPABILITIES),
      ]);
      // A slow server that was asked about before doesn't take the place of a later one.
      if (serverUrl === lastAsked && chooseServer(serverUrl)) await probe();
      return server;
    },

    async signIn(address, userName, password, profileId) {
      const serverUrl = toAllowedUrl(address);
      const known = capabilities.refreshCapabilities(serverUrl, CAPABILITIES);
      chooseServer(serverUrl);
      const attempt = await begin(serverUrl, profileNamed(profileId));
      const reply = await attempt.client.authenticate(userName, password);
      const user = await identify(attempt, reply);
      await known;
      return enter(attempt, user, userName);
    },

    ...createQuickConnect(context, services, entrance),

    async authorizeQuickConnect(code) {
      const { userId } = context.session();
      return context.client().quickConnectAuthorize({ code: code.replace(/\s/g, ""), userId });
    },

    async signOut() {
      const { userId, signOut } = sessionStore.getState();
      if (userId) await context.source.removeProfile(context.owner());
      else signOut();
    },

    async getSignedInDevices() {
      const { userId } = context.session();
      // The server's list of what a user can control leaves out most of their devices.
      const sessions = await context
        .client()
        .getAllSessions()
        .catch(() => []);
      const own = sessions.filter((session) => session.UserId === userId);
      return own.length > 0 ? own.map((session) => toSignedInDevice(session, clientDeviceId())) : [THIS_DEVICE];
    },

    async signOutDevice(deviceId) {
      if (["", THIS_DEVICE.id, clientDeviceId()].includes(deviceId)) {
        throw new Error("This device signs out with the Sign out button above.");
      }
      await context.client().deleteDevice(deviceId);
    },
  };
};
