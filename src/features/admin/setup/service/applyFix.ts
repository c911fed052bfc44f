/*
 * Sends changed settings for one feature to the plugin and sorts the outcome into three: the
 * feature as it is now, a refusal to show to people, or an error that is thrown on. A refusal
 * counts as an answer, so callers have to look into the result as well as catch.
 */
import type { JellyfinClient } from "../../../../jellyfin/createJellyfinClient";
import { JellyfinRequestError } from "../../../../jellyfin/errors";
import { serverPath } from "../../../../jellyfin/request/serverPath";
import { isRecord } from "../../../../lib/isRecord";
import type { FixAnswer } from "../../../../source/contract/serverSetup";
import { companionFeature } from "../verdicts/parseFeatures";

const REFUSALS = [400, 503];

/** What the plugin found wrong with the changes; nothing for any other failure. */
const refusalIn = (error: unknown): FixAnswer | undefined => {
  if (!(error instanceof JellyfinRequestError) || !REFUSALS.includes(error.status)) return undefined;
  try {
    const reply: unknown = JSON.parse(error.body);
    if (!isRecord(reply)) return undefined;
    // Messages by field win over a single message when a reply has both.
    if (isRecord(reply.errors)) return { errors: reply.errors as Record<string, string> };
    return typeof reply.error === "string" ? { error: reply.error } : undefined;
  } catch {
    // A body that isn't JSON lands here, and applyFix then throws the server's original error.
    return undefined;
  }
};

/** Changes how the companion plugin serves one of its features. */
export const applyFix = async (
  client: JellyfinClient,
  feature: string,
  changes: Record<string, unknown>,
): Promise<FixAnswer> => {
  try {
    const reply = await client.pluginCall<{ feature?: unknown } | undefined>(serverPath`/Setup/${feature}`, {
      changes,
    });
    const changed = companionFeature(reply?.feature);
    return changed ? { feature: changed } : { error: "Companion's answer was empty. Check again." };
  } catch (error) {
    const refusal = refusalIn(error);
    if (refusal) return refusal;
    throw error;
  }
};
