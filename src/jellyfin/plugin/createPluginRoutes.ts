/*
 * Builds the calls to the companion plugin on top of one connection, all under the same prefix.
 * The typed routes and `pluginCall` go through the connection's `request`, which parses JSON,
 * takes out nulls, throws on a refused status and ends at a time-out. `pluginFetch` calls `send`
 * itself, so it has to report a refused token on its own.
 */
import { clamp } from "../../lib/clamp";
import type { ItemPage, JellyfinItem } from "../items";
import { pageOfEachOnce } from "../library/eachOnce";
import { itemsOf } from "../library/itemsOf";
import type { Connection } from "../request/createConnection";
import { jsonInit } from "../request/jsonInit";
import { serverPath, withQuery } from "../request/serverPath";
import type { PluginCalendar, PluginDiscoveryRows, PluginHome, PluginInsights, PluginTitle } from "./replies";

type PluginLibraryQuery = {
  type: string;
  sort: string;
  start: number;
  limit: number;
  genres?: string[];
  anime?: string;
};

const PREFIX = "/Velmoria";
const CATALOGUE_TIMEOUT_MS = 90_000;
const CALL_TIMEOUT_MS = 60_000;
const INSIGHTS_TIMEOUT_MS = 30_000;

export const createPluginRoutes = (connection: Connection) => {
  const { request } = connection;
  // Passing no init leaves the method out, and on that sign `send` adds the device's id to the
  // address.
  const read = <Reply>(path: string, timeoutMs = CATALOGUE_TIMEOUT_MS) =>
    request<Reply>(PREFIX + path, undefined, timeoutMs);

  return {
    getPluginDiscoveryRows: (wanted: Record<string, unknown>) =>
      request<PluginDiscoveryRows>(
        `${PREFIX}/DiscoveryRows`,
        jsonInit({ serverUrl: connection.options.serverUrl, ...wanted }),
        CALL_TIMEOUT_MS,
      ),
    getPluginHome: () => read<PluginHome>("/Home"),
    getPluginCalendar: (from: string) => read<PluginCalendar>(withQuery("/Calendar", { from })),
    getPluginLibrary: async ({ type, sort, start, limit, genres = [], anime }: PluginLibraryQuery) => {
      // Genres travel as one value: ["A", "B"] becomes "A|B". An empty list joins to an empty
      // text, which turns into undefined so that `withQuery` leaves the name out; an empty `anime`
      // goes the same way.
      const wanted = { type, sort, start, limit, genres: genres.join("|") || undefined, anime: anime || undefined };
      return pageOfEachOnce(await read<ItemPage>(withQuery("/Library", wanted)));
    },
    // `serverPath` throws for an id of "." or ".."; being async, this gives the caller a rejected
    // promise instead.
    getPluginTitle: async (titleId: string) => read<PluginTitle>(serverPath`/Title/${titleId}`),
    getPluginSimilar: async (titleId: string, limit = 24) => {
      const path = withQuery(serverPath`/Similar/${titleId}`, { limit: clamp(limit, 1, 60) });
      // The title is taken out after the limit was applied, so the list can be shorter than asked
      // for.
      return itemsOf(await read<ItemPage | JellyfinItem[]>(path)).filter((item) => item.Id !== titleId);
    },
    getPluginInsights: async (itemId: string) =>
      read<PluginInsights>(serverPath`/Insights/${itemId}`, INSIGHTS_TIMEOUT_MS),
    /** Any other route of the plugin: a GET, or with a body a POST. Build the path with `serverPath`. */
    pluginCall: <Reply = unknown>(path: string, body?: unknown, timeoutMs = CALL_TIMEOUT_MS) =>
      request<Reply>(PREFIX + path, body === undefined ? undefined : jsonInit(body), timeoutMs),
    /** The bare reply, whatever its status, with the caller's own signal and no time-out. */
    pluginFetch: async (path: string, init?: RequestInit) => {
      // Taken once, before the wait, so that `noteReply` names the token that was sent even if
      // another is set meanwhile.
      const { token } = connection;
      const response = await connection.send(PREFIX + path, token, init);
      connection.noteReply(PREFIX + path, response, token);
      return response;
    },
  };
};

export type PluginRoutes = ReturnType<typeof createPluginRoutes>;
