const SOMETHING = "something went wrong";
const UNREACHABLE = "the server can't be reached";

const REFUSALS: Readonly<Record<number, string>> = {
  401: "the server asks you to sign in again",
  // Also the answer to everything outside the hours in which an account may be used.
  403: "the server doesn't let your account do this at the moment",
  404: "the server doesn't have it",
  429: "the server got too many requests, so wait a moment",
  502: UNREACHABLE,
  503: "the server isn't ready",
  504: UNREACHABLE,
};

const refusal = (status: number) =>
  REFUSALS[status] ?? (status < 500 ? "the server didn't accept the request" : "the server had a problem");

/** The one failure of a browser or phone that isn't a fault in the code: a request that got no reply. */
const isLost = (error: Error) => error instanceof TypeError && /fetch|network|load failed/i.test(error.message);

/** An address, a path, a query, markup or an id: nothing that was written for people. */
const TECHNICAL = /:\/\/|(^|\s)\/\w|\?\S*=|[<>{}]|\b[\da-f]{8}-?[\da-f]{4}|^\d{3}\b/i;

const FAULTS = ["TypeError", "RangeError", "ReferenceError"];

const ownWords = ({ name, message }: Error) => (FAULTS.includes(name) || TECHNICAL.test(message) ? "" : message);

/**
 * Why something failed, in words for people, to stand behind "Couldn't load more: ". What the app says itself passes;
 * of a request only its outcome is told, never its address, an id or what the server replied.
 */
export const failureReason = (error: unknown): string => {
  if (!(error instanceof Error)) return SOMETHING;
  if ("timeoutMs" in error) return "the server took too long to answer";
  if ("path" in error && "status" in error) return refusal(Number(error.status));
  if (isLost(error)) return UNREACHABLE;
  if (error.name === "QuotaExceededError") return "there is no space left on this device";
  // A proxy's page, or that of a hotel's network, in the place of a reply.
  if (error instanceof SyntaxError) return "the answer didn't come from the media server";
  return ownWords(error) || SOMETHING;
};

/** The same as a sentence of its own. */
export const failureSentence = (error: unknown): string => {
  const reason = failureReason(error);
  return reason.charAt(0).toUpperCase() + reason.slice(1) + (/[.!?]$/.test(reason) ? "" : ".");
};
