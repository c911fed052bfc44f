import { errorStatus } from "../../jellyfin/errors";
import { isGone } from "../../lib/isGone";
import { sendAgain } from "../../lib/sendAgain";
import type { SessionServices } from "../../session/createSessionServices";
import type { SessionOperations } from "../../source/contract/session";
import type { SourceContext } from "../../source/SourceContext";
import { createQuickConnect } from "./createQuickConnect";
import { createServerFinder, toAllowedUrl } from "./createServerFinder";
import { createSignIn, type SignInOptions } from "./createSignIn";
import { sessionSummary } from "./sessionSummary";
import { THIS_DEVICE, toSignedInDevice } from "./signedInDevices";

/** Signing in and out, and the user's other devices. `probe` finds out what the session's server offers. */
export const createSessionApi = (
  context: SourceContext,
  services: SessionServices,
  options: SignInOptions,
): SessionOperations => {
  const { probe } = options;
  const { sessionStore, clientDeviceId } = services;
  const finder = createServerFinder(services);
  const entrance = createSignIn(context, services, options);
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
      const asked = toAllowedUrl(address);
      lastAsked = asked;
      const server = await finder.findServer(address);
      // A slow server that was asked about before doesn't take the place of a later one.
      if (asked === lastAsked && chooseServer(server.url)) await probe();
      return server;
    },

    async signIn(address, userName, password, profileId) {
      const serverUrl = await finder.locateServer(address);
      chooseServer(serverUrl);
      const attempt = await begin(serverUrl, profileNamed(profileId));
      const reply = await attempt.client.authenticate(userName, password);
      const user = await identify(attempt, reply);
      return enter(attempt, user, { userName, password });
    },

    ...createQuickConnect(context, services, entrance, finder),

    async authorizeQuickConnect(code) {
      const { userId } = context.session();
      const approve = () => context.client().quickConnectAuthorize({ code: code.replace(/\s/g, ""), userId });
      return sendAgain((isSecond) =>
        approve().catch((error) => {
          // So the server answers to a code that is approved already.
          if (isSecond && errorStatus(error) === 500) return true;
          throw error;
        }),
      );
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
      const devices = own.map((session) => toSignedInDevice(session, clientDeviceId()));
      // Just after a start, the server doesn't list it yet.
      return devices.some(({ current }) => current) ? devices : [THIS_DEVICE, ...devices];
    },

    async signOutDevice(deviceId) {
      if (["", THIS_DEVICE.id, clientDeviceId()].includes(deviceId)) {
        throw new Error("This device signs out with the Sign out button above.");
      }
      await sendAgain(() => context.client().deleteDevice(deviceId)).catch((error) => {
        if (!isGone(error)) throw error;
      });
    },
  };
};
