import { failureSentence } from "../../../lib/failureReason";
import { isRecord } from "../../../lib/isRecord";

export const OLD_COMPANION_MESSAGE = "Update the Velmoria Companion plugin to 1.5 or later to change settings here.";

/** What the server found wrong with each setting; nothing for any other failure. */
export const saveErrorsFrom = (error: unknown): Record<string, string> | undefined => {
  if (!(error instanceof Error && "status" in error && "body" in error) || error.status !== 400) return undefined;
  try {
    const reply: unknown = JSON.parse(String(error.body));
    return isRecord(reply) && isRecord(reply.errors) ? (reply.errors as Record<string, string>) : undefined;
  } catch {
    return undefined;
  }
};

/** An older plugin doesn't know the route. */
const isMissingSettings = (error: unknown) => error instanceof Error && "status" in error && error.status === 404;

export const loadProblemFrom = (error: unknown) => {
  if (isMissingSettings(error)) return OLD_COMPANION_MESSAGE;
  return error instanceof Error ? failureSentence(error) : "Couldn't load the settings.";
};
