import type { SessionStores } from "./openSession";
import { ownerOf } from "./ownerKey";

/** What became of the open session after its server refused the token. */
type RejectionOutcome = "ignored" | "newer" | "removed" | "signed-out";

export const tokenRejected = async (
  { sessionStore, profilesStore }: SessionStores,
  refusedToken: string,
  onSignedOut?: () => void,
): Promise<RejectionOutcome> => {
  const { serverUrl, userId, token } = sessionStore.getState();
  if (!userId || token !== refusedToken) return "ignored";

  const outcome = await profilesStore.getState().markSignedOut(ownerOf(serverUrl, userId), refusedToken);
  const session = sessionStore.getState();
  if (session.token !== refusedToken) return "ignored"; // signed in anew meanwhile
  if (outcome.kind === "newer") {
    session.open(outcome.profile, outcome.token);
    return "newer";
  }
  if (outcome.kind === "removed") {
    session.signOut();
    return "removed";
  }
  onSignedOut?.();
  session.signOut();
  return "signed-out";
};
