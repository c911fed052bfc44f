export const FAILED = "That didn't work. Try again in a moment.";
export const UNREACHABLE = "Couldn't reach the server.";

type Refusal = {
  /** 0 when no reply arrived. */
  status: number;
  /** The plugin's own words, where they may be shown. */
  said?: string | null;
  /** How long to wait after too many tests. */
  retryAfterSec?: number | null;
};

/** A request about a member's television that failed. Its message is a sentence for people. */
export class MemberTvError extends Error {
  override name = "MemberTvError";
  readonly status: number;
  readonly said: string | null;
  readonly retryAfterSec: number | null;

  constructor(message: string, { status, said = null, retryAfterSec = null }: Refusal) {
    super(message);
    this.status = status;
    this.said = said;
    this.retryAfterSec = retryAfterSec;
  }
}
