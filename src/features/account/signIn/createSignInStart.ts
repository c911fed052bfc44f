import type { SessionServices } from "../../../session/createSessionServices";
import { initialServerField } from "../../../session/serverAddress";
import type { SignInStartOperations } from "../../../source/contract/signIn";

type Services = Pick<SessionServices, "sessionStore" | "getSessionNotice">;

/** What signing in begins with. It changes with the session, so that the session's own news announce it. */
export const createSignInStart = ({ sessionStore, getSessionNotice }: Services): SignInStartOperations => ({
  getSignInStart: () => ({
    lastServer: initialServerField(sessionStore.getState().serverUrl),
    defaultServer: initialServerField(),
    notice: getSessionNotice(),
  }),
});
