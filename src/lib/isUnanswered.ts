/** What proxies answer in the place of a server that they can't reach, and a server until it is ready. */
export const AWAY_STATUSES: readonly unknown[] = [502, 503, 504];

/** Whether a request failed without an answer of the media server's own. What it was to tell has still to be sent. */
export const isUnanswered = (error: unknown): boolean =>
  !(error instanceof Error && "status" in error) || AWAY_STATUSES.includes(error.status);
