import { clamp } from "../../lib/clamp";
import type { ItemPage, JellyfinItem } from "../items";
import type { PluginRoutes, SendRequest } from "../JellyfinClient";
import { pageOfEachOnce } from "../library/eachOnce";
import { itemsOf } from "../library/itemsOf";
import type { Connection } from "../request/createConnection";
import { jsonInit } from "../request/jsonInit";
import { serverPath, withQuery } from "../request/serverPath";

const PREFIX = "/Velmoria";
const CATALOGUE_TIMEOUT_MS = 90_000;
const CALL_TIMEOUT_MS = 60_000;
const INSIGHTS_TIMEOUT_MS = 30_000;

export const createPluginRoutes = (connection: Connection, request: SendRequest): PluginRoutes => {
  const read = <Reply>(path: string, timeoutMs = CATALOGUE_TIMEOUT_MS) =>
    request<Reply>(PREFIX + path, undefined, timeoutMs);

  return {
    getPluginDiscoveryRows: (wanted) =>
      request(
        `${PREFIX}/DiscoveryRows`,
        jsonInit({ serverUrl: connection.options.serverUrl, ...wanted }),
        CALL_TIMEOUT_MS,
      ),
    getPluginHome: () => read("/Home"),
    getPluginCalendar: (from) => read(withQuery("/Calendar", { from })),
    getPluginLibrary: async ({ type, sort, start, limit, genres = [], anime }) => {
      const wanted = { type, sort, start, limit, genres: genres.join("|") || undefined, anime: anime || undefined };
      return pageOfEachOnce(await read<ItemPage>(withQuery("/Library", wanted)));
    },
    getPluginTitle: async (titleId) => read(serverPath`/Title/${titleId}`),
    getPluginSimilar: async (titleId, limit = 24) => {
      const path = withQuery(serverPath`/Similar/${titleId}`, { limit: clamp(limit, 1, 60) });
      return itemsOf(await read<ItemPage | JellyfinItem[]>(path)).filter((item) => item.Id !== titleId);
    },
    getPluginInsights: async (itemId) => read(serverPath`/Insights/${itemId}`, INSIGHTS_TIMEOUT_MS),
    pluginCall: (path, body, timeoutMs = CALL_TIMEOUT_MS) =>
      request(PREFIX + path, body === undefined ? undefined : jsonInit(body), timeoutMs),
    pluginFetch: async (path, init) => {
      const { token } = connection;
      const response = await connection.send(PREFIX + path, token, init);
      connection.noteStatus(PREFIX + path, response.status, token);
      return response;
    },
  };
};
