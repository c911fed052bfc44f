import { type PluginReply, pluginJson } from "../../jellyfin/plugin/pluginJson";
import { withQuery } from "../../jellyfin/request/serverPath";
import { isRecord } from "../../lib/isRecord";
import { readEach, textOf } from "../../lib/valueReaders";
import type { SourceContext } from "../../source/SourceContext";

const READ_TIMEOUT_MS = 15_000;
const REQUEST_TIMEOUT_MS = 30_000;
const LONGEST_ERROR = 200;

const JSON_HEADERS = { Accept: "application/json" };

export const REQUESTS_OFF = "Requests are off on this server.";
export const DIDNT_WORK = "That didn't work. Try again in a moment.";

/** What a refusal says, in the plugin's own words if it has any for people. */
export const refusal = ({ status, body }: PluginReply) => {
  const told = isRecord(body) ? textOf(body.error) : undefined;
  if (told && told.length <= LONGEST_ERROR) return new Error(told);
  return new Error(status === 404 ? REQUESTS_OFF : DIDNT_WORK);
};

/** A list in a good reply, without what can't be read of it; nothing for any other reply. */
export const listIn = <Entry>(
  { ok, body }: PluginReply,
  name: string,
  read: (entry: unknown) => Entry | undefined,
): Entry[] | undefined => (ok && isRecord(body) && Array.isArray(body[name]) ? readEach(body[name], read) : undefined);

/** Asks the companion plugin about requests. Only a missing answer is a failure here. */
export const createAsk = (context: Pick<SourceContext, "client">) => {
  const ask = async (path: string, init: RequestInit, timeoutMs: number) => {
    try {
      return await pluginJson(context.client(), `/Requests${path}`, init, timeoutMs);
    } catch {
      throw new Error("Couldn't reach the server.");
    }
  };
  return {
    read: (path: string, query: Parameters<typeof withQuery>[1] = {}) =>
      ask(withQuery(path, query), { headers: JSON_HEADERS }, READ_TIMEOUT_MS),
    send: (body: object) => {
      const headers = { ...JSON_HEADERS, "Content-Type": "application/json" };
      return ask("", { method: "POST", headers, body: JSON.stringify(body) }, REQUEST_TIMEOUT_MS);
    },
  };
};
