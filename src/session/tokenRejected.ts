import type { SessionStores } from "./openSession";
import { ownerOf } from "./ownerKey";

/** Ends the open session after its server refused the token, unless another tab has brought a newer one. */
export const tokenRejected = async (
  { sessionStore, profilesStore }: SessionStores,
  refusedToken: string,
  onSignedOut: () => void,
) => {
  const { serverUrl, userId, token } = sessionStore.getState();
  if (!userId || token !== refusedToken) return;

  const outcome = await profilesStore.getState().markSignedOut(ownerOf(serverUrl, userId), refusedToken);
  const session = sessionStore.getState();
  if (session.token !== refusedToken) return; // signed in anew meanwhile
  if (outcome.kind === "newer") return session.open(outcome.profile, outcome.token);
  // Whoever removes a profile knows why its session ends.
  if (outcome.kind !== "removed") onSignedOut();
  session.signOut();
};
