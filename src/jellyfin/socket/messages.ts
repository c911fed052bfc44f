export type SocketMessage = { MessageType: string; Data?: unknown };

export const readMessage = (text: unknown): SocketMessage | undefined => {
  try {
    const message = JSON.parse(String(text));
    return typeof message?.MessageType === "string" ? message : undefined;
  } catch {
    return undefined;
  }
};

const DEFAULT_PERIOD_SEC = 30;
const SHORTEST_PERIOD_SEC = 10;

/** The server says after how many seconds of silence it gives a client up; half of that keeps it alive. */
export const keepAliveMs = (period: unknown): number =>
  (Math.max(SHORTEST_PERIOD_SEC, Number(period) || DEFAULT_PERIOD_SEC) * 1000) / 2;

const FIRST_RETRY_MS = 2000;
const LONGEST_RETRY_MS = 30_000;

export const retryDelayMs = (failures: number): number => Math.min(LONGEST_RETRY_MS, FIRST_RETRY_MS * 2 ** failures);
