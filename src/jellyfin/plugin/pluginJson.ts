import { withTimeout } from "../../lib/withTimeout";
import type { PluginRoutes } from "./createPluginRoutes";

/** `body` is null, and `json` false, for an answer that isn't JSON. */
export type PluginReply = { status: number; ok: boolean; body: unknown; json: boolean; headers: Headers };

/**
 * Asks the companion plugin, whose refusals are answers, too. Fails only when none comes: with an AbortError once the
 * time is up.
 */
export const pluginJson = (
  client: Pick<PluginRoutes, "pluginFetch">,
  path: string,
  init: RequestInit,
  timeoutMs: number,
): Promise<PluginReply> =>
  withTimeout(timeoutMs, async (signal) => {
    const response = await client.pluginFetch(path, { ...init, signal });
    const { status, ok, headers } = response;
    try {
      return { status, ok, body: await response.json(), json: true, headers };
    } catch {
      if (signal.aborted) throw Object.assign(new Error("Timed out."), { name: "AbortError" });
      return { status, ok, body: null, json: false, headers };
    }
  });
