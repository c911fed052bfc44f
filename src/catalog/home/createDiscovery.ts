import type { JellyfinItem } from "../../jellyfin/items";
import { createSlot } from "../../lib/createSlot";
import { isRecent } from "../../lib/isRecent";
import type { HomeRowSetting } from "../../source/contract/settings";
import type { AppPrefs } from "../../source/preferenceDocuments";
import type { SourceContext } from "../../source/SourceContext";
import type { OptionalReads } from "./createOptionalReads";
import { type DiscoveredRows, discoveryRequest } from "./discoveryRows";

const FRESH_MS = 1_800_000;
const RETRY_MS = 300_000;

type DiscoveryParts = { optionalReads: OptionalReads; loadAppPrefs(): Promise<AppPrefs> };

/** What the companion plugin finds for the home page outside the library's own lists. */
export const createDiscovery = (context: SourceContext, { optionalReads, loadAppPrefs }: DiscoveryParts) => {
  const held = context.keep(createSlot<{ at: number; rows: Map<string, JellyfinItem[]> }>(), "capabilities");

  const ask = async (rows: readonly HomeRowSetting[]) => {
    const client = context.client();
    const reply = await client.getPluginDiscoveryRows(discoveryRequest(await loadAppPrefs(), rows));
    return new Map(Object.entries(reply?.rows ?? {}).map(([name, items = []]) => [name, items]));
  };

  const find = async (rows: readonly HomeRowSetting[]) => {
    const read = context.startRead();
    const found = await ask(rows).catch(() => null);
    context.assertCurrent(read);
    held.set(
      found
        ? { rows: found, at: Date.now() }
        : { rows: held.get()?.rows ?? new Map(), at: Date.now() - FRESH_MS + RETRY_MS },
    );
    return found !== null;
  };

  return {
    start(rows: readonly HomeRowSetting[]) {
      const known = held.get();
      const isFresh = known !== undefined && isRecent(known.at, FRESH_MS);
      if (isFresh || context.gates().discoveryRows === null) return;
      optionalReads.start("discovery", () => find(rows), { awaited: !known });
    },

    rows: (): DiscoveredRows => held.get()?.rows ?? new Map(),
  };
};
