import { withTimeout } from "../../lib/withTimeout";
import type { ServerCheck } from "../../source/contract/session";

const TIMEOUT_MS = 8000;

type ServerInfo = Partial<Record<string, unknown>>;

const UNREACHABLE = "Couldn't reach a Jellyfin server at that address.";

/** Behind a proxy, a server often stands below a path that people leave out. */
const unreachable = (serverUrl: string) => {
  const hasPath = /^https?:\/\/[^/]+\//i.test(serverUrl);
  return new Error(hasPath ? UNREACHABLE : `${UNREACHABLE} Does a path belong to it, such as /jellyfin?`);
};

/** A server says so for some seconds after its start. */
const NOT_READY = 503;

const readPublicInfo = async (serverUrl: string): Promise<ServerInfo> => {
  const answer = await withTimeout(TIMEOUT_MS, async (signal) => {
    const response = await fetch(`${serverUrl}/System/Info/Public`, { signal });
    return response.ok ? Object(await response.json()) : response.status;
  }).catch(() => undefined);
  if (answer === NOT_READY) throw new Error("The server isn't ready yet. Try again in a moment.");
  if (typeof answer !== "object") throw unreachable(serverUrl);
  return answer;
};

/** A server that is just starting writes its names in camel case. */
const textIn = (info: ServerInfo, name: string) => {
  const value = info[name] ?? info[name.charAt(0).toLowerCase() + name.slice(1)];
  return typeof value === "string" ? value.trim() : "";
};

/** Asks whoever answers at an address whether it is a media server. */
export const readServer = async (serverUrl: string): Promise<ServerCheck> => {
  const info = await readPublicInfo(serverUrl);
  const product = textIn(info, "ProductName");
  if (!textIn(info, "Id") || (product && !/jellyfin/i.test(product))) {
    throw new Error("That address isn't a Jellyfin server.");
  }
  // A server that is just starting says so, too, but in camel case.
  if (info.StartupWizardCompleted === false) {
    throw new Error("This server isn't set up yet. Finish that in a browser, at its address.");
  }
  return {
    url: serverUrl,
    name: textIn(info, "ServerName") || new URL(serverUrl).host,
    version: textIn(info, "Version"),
    velmoria: false,
  };
};
