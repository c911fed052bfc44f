/** What was done without a connection, and is still to be sent. Never fails. */
export type OfflineWork = {
  /** When what earlier runs left is sent: apart from other work, and from the first screen's own requests. */
  startAfterMs: number;
  /** Everybody's. */
  flushAll(): Promise<unknown>;
};

export const sendOfflineWork = (works: readonly OfflineWork[]) => Promise.all(works.map((work) => work.flushAll()));
