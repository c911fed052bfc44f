import { isSecurePage } from "../../platform/securePage";
import type { SessionServices } from "../../session/createSessionServices";
import { isThisDevice, plainHomeUrl } from "../../session/homeAddress";
import { SERVER_NOT_ALLOWED, serverAllowed } from "../../session/runtimeConfig";
import { NO_SERVER_ADDRESS, serverAddressToUrl } from "../../session/serverAddress";
import type { ServerCheck } from "../../source/contract/session";
import { readServer } from "./readServer";

/** What is known of the companion plugin may be this old when somebody signs in. */
const CAPABILITIES = { maxAgeMs: 60_000 };

export const INSECURE_SERVER =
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
  const ask = async (serverUrl: string) => {
    const [server] = await Promise.all([
      readServer(serverUrl),
      capabilities.refreshCapabilities(serverUrl, CAPABILITIES),
    ]);
    // A proxy may have led on to somewhere else.
    return { ...server, url: toAllowedUrl(server.url) };
  };

  const findServer = async (address: string): Promise<ServerCheck> => {
    const serverUrl = toAllowedUrl(address);
    const isPlain = /^http:/i.test(serverUrl);
    const plainUrl = isPlain ? serverUrl : plainHomeUrl(address);
    if (!plainUrl) return ask(serverUrl);

    const askInTheClear = async () => {
      if (isSecurePage() && !isThisDevice(plainUrl)) throw new Error(INSECURE_SERVER);
      return ask(plainUrl);
    };
    const askSecurely = () => ask(plainUrl.replace(/^http/i, "https"));
    if (!isPlain) return askSecurely().catch(askInTheClear);
    return askInTheClear().catch((error) =>
      askSecurely().catch(() => {
        throw error;
      }),
    );
  };

  return {
    findServer,
    /** The URL to sign in at. Where no server is found, that will tell, unless it can't even be asked. */
    locateServer: (address: string) =>
      findServer(address).then(
        ({ url }) => url,
        (error: Error) => {
          if (error.message === INSECURE_SERVER) throw error;
          return toAllowedUrl(address);
        },
      ),
  };
};

export type ServerFinder = ReturnType<typeof createServerFinder>;
