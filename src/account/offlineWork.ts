/** What was done without a connection, and is still to be sent. None of these fails. */
export type OfflineWork = {
  /** Ends of playbacks: the open user's, or everybody's. */
  pendingProgress?: { flush(): Promise<unknown>; flushAll(): Promise<unknown> };
  flushPendingSaves?(): Promise<unknown>;
  flushBookPlaces?(): Promise<unknown>;
};

export const sendOfflineWork = ({ pendingProgress, flushPendingSaves, flushBookPlaces }: OfflineWork) =>
  Promise.all([pendingProgress?.flushAll(), flushPendingSaves?.(), flushBookPlaces?.()]);
