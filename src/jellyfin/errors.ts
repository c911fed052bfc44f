/** A reply outside 200 to 299. */
export class JellyfinRequestError extends Error {
  override name = "JellyfinRequestError";

  constructor(
    readonly status: number,
    readonly path: string,
    readonly body: string,
  ) {
    super(`Jellyfin request failed: ${status} ${path} ${body}`);
  }
}

export class JellyfinTimeoutError extends Error {
  override name = "JellyfinTimeoutError";

  constructor(
    readonly timeoutMs: number,
    readonly path: string,
  ) {
    super(`Jellyfin request timed out after ${timeoutMs}ms: ${path}`);
  }
}

/** Something was asked for that can't be sent as it stands. Raised before any request. */
export class DirectOperationError extends Error {
  override name = "DirectOperationError";

  constructor(
    message: string,
    readonly status = 400,
  ) {
    super(message);
  }
}

export class ExpiredQuickConnectError extends Error {
  override name = "ExpiredQuickConnectError";

  constructor() {
    super("That Quick Connect code expired.");
  }
}

/** The status that a failure stands for; none where the server gave no answer. */
export const errorStatus = (error: unknown): number | undefined =>
  error instanceof Error && "status" in error && typeof error.status === "number" ? error.status : undefined;
