/** What proxies answer in the place of a server that they can't reach, and a server until it is ready. */
export const isAway = (status: unknown): boolean =>
  status === 502 || status === 503 || status === 504 || (typeof status === "number" && status >= 520);

/** Whether a request failed without an answer of the media server's own. What it was to tell has still to be sent. */
export const isUnanswered = (error: unknown): boolean =>
  !(error instanceof Error && "status" in error) || isAway(error.status);
