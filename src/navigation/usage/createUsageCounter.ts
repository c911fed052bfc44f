import type { UsageEvent } from "./usageEvents";

type Counts = Partial<Record<UsageEvent, number>>;

type UsageCounterOptions = {
  /** Whether this user lets the app count. */
  loadConsent(): Promise<boolean>;
  /** Whether their server takes counts at the moment. */
  isOffered(): boolean;
  send(events: Counts): Promise<void>;
};

/**
 * Counts for one user, and in memory alone. What was counted before the user's choice is known waits for it, and so does
 * what was counted before the server has told whether it takes counts.
 */
export const createUsageCounter = ({ loadConsent, isOffered, send }: UsageCounterOptions) => {
  let counts: Counts = {};
  let consent: boolean | undefined;
  let stopped = false;
  let wasOffered = isOffered();

  const drop = () => {
    counts = {};
  };
  const decide = (answer: boolean) => {
    consent = answer;
    if (!answer) drop();
  };
  const decided = loadConsent().then(decide, () => decide(false));

  return {
    count(event: UsageEvent) {
      if (stopped || consent === false) return;
      counts[event] = (counts[event] ?? 0) + 1;
    },

    /** Sends what was counted since the last time. A report that fails is lost. */
    async flush() {
      await decided;
      if (stopped || !consent || !isOffered()) return drop();
      if (Object.keys(counts).length === 0) return;
      const events = counts;
      drop();
      await send(events).catch(() => {});
    },

    /** Forgets what a server doesn't take any more. */
    check() {
      const offered = isOffered();
      if (wasOffered && !offered) drop();
      wasOffered = offered;
    },

    stop() {
      stopped = true;
      drop();
    },
  };
};

export type UsageCounter = ReturnType<typeof createUsageCounter>;
