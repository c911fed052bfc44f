/** Lets one tab of the browser do what all of them would. */
export type TabLocks = {
  /** Settles when what `run` answers has: for so long, nobody else has the lock. */
  request(name: string, options: { signal: AbortSignal }, run: () => Promise<void> | undefined): Promise<unknown>;
};

/** Absent on devices, and in pages that came over plain http. */
export const tabLocks = () => (globalThis as { navigator?: { locks?: TabLocks } }).navigator?.locks;
