import type { SessionSummary } from "../contract/session";

type Account = Pick<SessionSummary, "server" | "userId"> | null | undefined;

export type PlayedItem = { titleId: string; episodeId?: string };

type Entry = { account: string; item: PlayedItem; positionSec: number };

/** Where this app has said that an item stands, until the server has answered: a film that is opened again goes on there. */
export const createReportedPositions = () => {
  const entries = new Map<string, Entry>();

  const accountKey = ({ server, userId }: NonNullable<Account>) => `${server}|${userId}`;
  const keyOf = (account: string, { titleId, episodeId = "" }: PlayedItem) => [account, titleId, episodeId].join("|");

  return {
    rememberReportedPosition(account: Account, item: PlayedItem | undefined, positionSec: number) {
      if (!account || !item) return;
      const owner = accountKey(account);
      entries.set(keyOf(owner, item), { account: owner, item, positionSec });
    },

    /** In seconds. */
    newerReportedPosition: (account: Account, item: PlayedItem | undefined): number | undefined =>
      account && item ? entries.get(keyOf(accountKey(account), item))?.positionSec : undefined,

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
