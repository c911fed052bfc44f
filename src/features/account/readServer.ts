import { isFromElsewhere } from "../../lib/answerOf";
import { asText } from "../../lib/valueReaders";
import { withTimeout } from "../../lib/withTimeout";
import type { ServerCheck } from "../../source/contract/session";

const TIMEOUT_MS = 8000;

const PUBLIC_INFO = "/System/Info/Public";

type ServerInfo = Partial<Record<string, unknown>>;

/** Browsers don't tell which of these it is. */
const UNREACHABLE =
  "Couldn't reach a Jellyfin server at that address. Does http://, a port such as :8096 or a path such as /jellyfin belong to it? Does this device trust its certificate?";

/** A server says so for some seconds after its start. */
const STARTING = "The server isn't ready yet. Try again in a moment.";
/** An administrator has switched off its remote access: it says nothing at all to people away from home. */
const SHUT = "This server lets nobody in from where you are.";

const readPublicInfo = async (serverUrl: string): Promise<{ url: string; info: ServerInfo }> => {
  const answer = await withTimeout(TIMEOUT_MS, async (signal) => {
    const response = await fetch(serverUrl + PUBLIC_INFO, { signal });
    if (response.status === 503) return response.headers.has("Content-Type") ? STARTING : SHUT;
    if (!response.ok) return undefined;
    // A proxy may have led on to another address, as from http to https: that one is the server's.
    const url = isFromElsewhere(serverUrl, response) ? response.url.replace(PUBLIC_INFO, "") : serverUrl;
    return { url, info: Object(await response.json()) };
  }).catch(() => undefined);
  if (typeof answer !== "object") throw new Error(answer ?? UNREACHABLE);
  return answer;
};

/** A server that is just starting writes its names in camel case. */
const textIn = (info: ServerInfo, name: string) => {
  const value = info[name] ?? info[name.charAt(0).toLowerCase() + name.slice(1)];
  return asText(value).trim();
};

/** Asks whoever answers at an address whether it is a media server. */
export const readServer = async (serverUrl: string): Promise<ServerCheck> => {
  const { url, info } = await readPublicInfo(serverUrl);
  const product = textIn(info, "ProductName");
  if (!textIn(info, "Id") || (product && !/jellyfin/i.test(product))) {
    throw new Error("That address isn't a Jellyfin server.");
  }
  // A server that is just starting says so, too, but in camel case.
  if (info.StartupWizardCompleted === false) {
    throw new Error("This server isn't set up yet. Finish that in a browser, at its address.");
  }
  return {
    url,
    name: textIn(info, "ServerName") || new URL(url).host,
    version: textIn(info, "Version"),
    velmoria: false,
  };
};
