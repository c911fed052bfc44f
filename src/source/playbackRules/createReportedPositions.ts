import type { PageStorage } from "../../platform/storage/types";
import type { SessionSummary } from "../contract/session";
import { isJustSaid } from "./places";

type Account = Pick<SessionSummary, "server" | "userId"> | null | undefined;

export type PlayedItem = { titleId: string; episodeId?: string };

type Entry = { account: string; item: PlayedItem; positionSec: number; at: number };

const KEY = "velmoria:reported-positions";

const readEntries = (storage: PageStorage | undefined): [string, Entry][] => {
  try {
    return JSON.parse(storage?.getItem(KEY) ?? "[]");
  } catch {
    return [];
  }
};

/** Where this app said a moment ago that an item stands, also before a reload: the server takes reports in late. */
export const createReportedPositions = (storage?: PageStorage) => {
  const entries = new Map(readEntries(storage));
  const keep = () => {
    try {
      storage?.setItem(KEY, JSON.stringify([...entries].filter(([, { at }]) => isJustSaid(at))));
    } catch {}
  };

  const accountKey = ({ server, userId }: NonNullable<Account>) => `${server}|${userId}`;
  const keyOf = (account: string, { titleId, episodeId = "" }: PlayedItem) => [account, titleId, episodeId].join("|");

  return {
    rememberReportedPosition(account: Account, item: PlayedItem | undefined, positionSec: number) {
      if (!account || !item) return;
      const owner = accountKey(account);
      entries.set(keyOf(owner, item), { account: owner, item, positionSec, at: Date.now() });
      keep();
    },

    /** In seconds. */
    newerReportedPosition(account: Account, item: PlayedItem | undefined): number | undefined {
      const entry = account && item && entries.get(keyOf(accountKey(account), item));
      return entry && isJustSaid(entry.at) ? entry.positionSec : undefined;
    },

    /** Lets go of what matches every id that is named. */
    forgetReportedPositions(account: Account, { titleId, episodeId }: Partial<PlayedItem>) {
      if (!account || !(titleId || episodeId)) return;
      for (const [key, { account: owner, item }] of entries) {
        const matches = (!titleId || item.titleId === titleId) && (!episodeId || item.episodeId === episodeId);
        if (matches && owner === accountKey(account)) entries.delete(key);
      }
      keep();
    },
  };
};
