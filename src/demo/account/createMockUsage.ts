/*
 * Adds reported usage events to running totals, kept in storage and also in memory for when
 * storage has nothing to give.
 */
import { isUsageEvent } from "../../navigation/usage/usageEvents";
import type { UsageOperations } from "../../source/contract/usage";
import { readStored, writeStored } from "../frame/storedValues";

const USAGE_KEY = "velmoria-demo-usage";

type Totals = Record<string, number>;

/** Adds up what would be sent. */
export const createMockUsage = () => {
  let held: Totals = {};
  const totals = () => ({ ...(readStored<Totals>(USAGE_KEY) ?? held) });

  const operations: UsageOperations = {
    async sendUsage({ events }) {
      const next = totals();
      for (const [name, count] of Object.entries(events)) {
        // Unknown names and counts of zero or less are skipped; 3 held and 2 sent make 5.
        if (isUsageEvent(name) && count > 0) next[name] = (next[name] ?? 0) + count;
      }
      held = next;
      writeStored(USAGE_KEY, next);
    },
  };

  return { operations, totals };
};
