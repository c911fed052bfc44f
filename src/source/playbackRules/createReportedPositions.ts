import type { SessionSummary } from "../contract/session";
import { isJustSaid } from "./places";

type Account = Pick<SessionSummary, "server" | "userId"> | null | undefined;

export type PlayedItem = { titleId: string; episodeId?: string };

type Entry = { account: string; item: PlayedItem; positionSec: number; at: number };

/** Where this app said a moment ago that an item stands: the server takes reports in late. */
export const createReportedPositions = () => {
  const entries = new Map<string, Entry>();

  const accountKey = ({ server, userId }: NonNullable<Account>) => `${server}|${userId}`;
  const keyOf = (account: string, { titleId, episodeId = "" }: PlayedItem) => [account, titleId, episodeId].join("|");

  return {
    rememberReportedPosition(account: Account, item: PlayedItem | undefined, positionSec: number) {
      if (!account || !item) return;
      const owner = accountKey(account);
      entries.set(keyOf(owner, item), { account: owner, item, positionSec, at: Date.now() });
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
    },
  };
};
