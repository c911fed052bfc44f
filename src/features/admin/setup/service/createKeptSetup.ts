import { serverKey } from "../../../../jellyfin/capabilities/serverKey";
import { isRecord } from "../../../../lib/isRecord";
import type { DeviceStorage } from "../../../../platform/storage/types";
import type { SetupSnapshot } from "../../../../source/contract/serverSetup";

const KEPT_SETUP_PREFIX = "velmoria:setup:";

/** An older release may have kept something else. */
const isSnapshot = (value: unknown): value is SetupSnapshot =>
  isRecord(value) &&
  typeof value.checkedAt === "number" &&
  isRecord(value.companion) &&
  isRecord(value.jellyfin) &&
  ["counts", "companion"].every((name) => isRecord((value.jellyfin as Record<string, unknown>)[name]));

/** What the last check of each server found, so that the page has something to show at once. */
export const createKeptSetup = (storage: () => DeviceStorage) => ({
  async read(serverUrl: string): Promise<SetupSnapshot | null> {
    try {
      const kept: unknown = JSON.parse((await storage().getItem(KEPT_SETUP_PREFIX + serverKey(serverUrl))) ?? "null");
      return isSnapshot(kept) ? kept : null;
    } catch {
      return null;
    }
  },
  async write(serverUrl: string, snapshot: SetupSnapshot) {
    try {
      await storage().setItem(KEPT_SETUP_PREFIX + serverKey(serverUrl), JSON.stringify(snapshot));
    } catch {} // the next check tells the same
  },
});
