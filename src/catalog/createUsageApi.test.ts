/*
 * Checks that usage counts are posted to the plugin in a request that may outlive the page, and
 * that an answer other than success rejects.
 */
import { expect, test, vi } from "vitest";
import type { JellyfinClient } from "../jellyfin/createJellyfinClient";
import { createTestContext } from "../source/testing/createTestContext";
import { createUsageApi } from "./createUsageApi";

const report = { appVersion: "1", platform: "web", events: { "home.open": 2 } } as const;

test("a report survives the page that sends it, and a refusal is told", async () => {
  const pluginFetch = vi.fn<JellyfinClient["pluginFetch"]>();
  const { sendUsage } = createUsageApi(createTestContext({ client: { pluginFetch } }).context);
  pluginFetch.mockResolvedValueOnce(new Response(null, { status: 204 }));
  await sendUsage(report);
  expect(pluginFetch).toHaveBeenCalledWith(
    "/Usage",
    expect.objectContaining({ method: "POST", keepalive: true, body: JSON.stringify(report) }),
  );
  // A fetch resolves for a 404, too, so the error can come only from the check of `response.ok`.
  pluginFetch.mockResolvedValueOnce(new Response(null, { status: 404 }));
  await expect(sendUsage(report)).rejects.toThrow("Usage counts weren't taken: 404");
});
