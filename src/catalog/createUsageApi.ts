import { jsonInit } from "../jellyfin/request/jsonInit";
import type { UsageOperations } from "../source/contract/usage";
import type { SourceContext } from "../source/SourceContext";

export const createUsageApi = (context: Pick<SourceContext, "client">): UsageOperations => ({
  async sendUsage(report) {
    // The last report of a page is sent while it closes.
    const response = await context.client().pluginFetch("/Usage", { ...jsonInit(report), keepalive: true });
    if (!response.ok) throw new Error(`Usage counts weren't taken: ${response.status}`);
  },
});
