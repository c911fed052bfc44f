import { isSecurePage } from "../../platform/securePage";
import type { SessionServices } from "../../session/createSessionServices";
import { plainHomeUrl } from "../../session/homeAddress";
import { SERVER_NOT_ALLOWED, serverAllowed } from "../../session/runtimeConfig";
import { NO_SERVER_ADDRESS, serverAddressToUrl } from "../../session/serverAddress";
import type { ServerCheck } from "../../source/contract/session";
import { readServer } from "./readServer";

/** What is known of the companion plugin may be this old when somebody signs in. */
const CAPABILITIES = { maxAgeMs: 60_000 };

const INSECURE_SERVER =
  "This page is secure (https), so it can only reach https servers. Use the server's https address.";

/** The URL of what somebody typed, if this app may speak to it. */
export const toAllowedUrl = (address: string) => {
  const serverUrl = serverAddressToUrl(address);
  if (!serverUrl) throw new Error(NO_SERVER_ADDRESS);
  if (!serverAllowed(serverUrl)) throw new Error(SERVER_NOT_ALLOWED);
  return serverUrl;
};

/** Finds the server that people mean by an address. */
export const createServerFinder = ({ capabilities }: Pick<SessionServices, "capabilities">) => {
  const learnCapabilities = (serverUrl: string) => capabilities.refreshCapabilities(serverUrl, CAPABILITIES);

  const ask = async (serverUrl: string) => {
    const [server] = await Promise.all([readServer(serverUrl), learnCapabilities(serverUrl)]);
    return server;
  };

  const findServer = async (address: string): Promise<ServerCheck> => {
    const serverUrl = toAllowedUrl(address);
    if (isSecurePage() && /^http:/i.test(serverUrl)) throw new Error(INSECURE_SERVER);
    const plainUrl = isSecurePage() ? null : plainHomeUrl(address);
    return ask(serverUrl).catch((error) => {
      if (!plainUrl) throw error;
      return ask(plainUrl);
    });
  };

  return {
    learnCapabilities,
    findServer,
    /** Asks only where the address leaves open how to reach the server. */
    async locateServer(address: string) {
      const serverUrl = toAllowedUrl(address);
      return plainHomeUrl(address) ? (await findServer(address)).url : serverUrl;
    },
  };
};

export type ServerFinder = ReturnType<typeof createServerFinder>;
