import { wait } from "../../lib/wait";
import { isSecurePage } from "../../platform/securePage";
import type { SessionServices } from "../../session/createSessionServices";
import { isThisDevice } from "../../session/homeAddress";
import { SERVER_NOT_ALLOWED, serverAllowed } from "../../session/runtimeConfig";
import { NO_SERVER_ADDRESS, serverAddressToUrl, urlsMeant } from "../../session/serverAddress";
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

/** A secure page reaches no server without encryption, but for one on the same device. */
const mayBeAsked = (url: string) => !isSecurePage() || /^https:/i.test(url) || isThisDevice(url);

/** An address where nobody is may take long to say so: the next one is asked meanwhile. */
const HEAD_START_MS = 1000;

const firstToAnswer = ([url = "", ...others]: readonly string[]): Promise<ServerCheck> => {
  const answer = readServer(url);
  if (others.length === 0) return answer;
  return new Promise((resolve, reject) => {
    const inTime = Promise.race([answer, wait(HEAD_START_MS).then(() => Promise.reject())]);
    const next = inTime.catch(() => firstToAnswer(others));
    answer.then(resolve, (failure) => next.then(resolve, () => reject(failure)));
    next.then(resolve, () => {});
  });
};

/** Finds the server that people mean by an address. */
export const createServerFinder = ({ capabilities }: Pick<SessionServices, "capabilities">) => {
  const findServer = async (address: string): Promise<ServerCheck> => {
    toAllowedUrl(address);
    const urls = urlsMeant(address);
    const open = urls.filter(mayBeAsked);
    const server = await firstToAnswer(open).catch((error) => {
      throw open.length < urls.length ? new Error(INSECURE_SERVER) : error;
    });
    // A proxy may have led on to somewhere else.
    const url = toAllowedUrl(server.url);
    await capabilities.refreshCapabilities(url, CAPABILITIES);
    return { ...server, url };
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
