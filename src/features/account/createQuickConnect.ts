import type { AuthenticationResult } from "../../jellyfin/replies";
import type { SessionServices } from "../../session/createSessionServices";
import type { SessionOperations, SessionSummary } from "../../source/contract/session";
import type { SourceContext } from "../../source/SourceContext";
import type { ServerFinder } from "./createServerFinder";
import type { SignIn, SignInAttempt } from "./createSignIn";

type PendingCode = {
  attempt: SignInAttempt;
  secret: string;
  /** The server gives it once, so that a later poll goes on from here. */
  authentication?: AuthenticationResult;
  check?: Promise<SessionSummary | null>;
};

/** Six digits read better as two groups. */
const spaced = (code: string) => (code.length === 6 ? `${code.slice(0, 3)} ${code.slice(3)}` : code);

/** Signing in with a code that the user approves on another device. */
export const createQuickConnect = (
  context: SourceContext,
  { sessionStore }: SessionServices,
  { profileNamed, begin, identify, enter }: SignIn,
  { locateServer }: ServerFinder,
): Pick<SessionOperations, "startQuickConnect" | "checkQuickConnect"> => {
  let pending: PendingCode | null = null;

  const check = async (code: PendingCode) => {
    const { client } = code.attempt;
    if (!code.authentication) {
      const { Authenticated } = await client.quickConnectState(code.secret);
      if (Authenticated !== true) return null;
      code.authentication = await client.quickConnectAuthenticate(code.secret);
    }
    const user = await identify(code.attempt, code.authentication);
    if (pending === code) pending = null;
    return enter(code.attempt, user);
  };

  return {
    async startQuickConnect(profileId, address) {
      const profile = profileNamed(profileId);
      const known = sessionStore.getState().serverUrl;
      const serverUrl = await locateServer(address || profile?.serverUrl || known);
      // The features tell of the session's server alone; another one answers for itself.
      if (serverUrl === known && !context.features.quickConnect) {
        throw new Error("Quick Connect isn't enabled on this server.");
      }
      const attempt = await begin(serverUrl, profile);
      const { Secret, Code } = await attempt.client.quickConnectInitiate();
      pending = { attempt, secret: Secret };
      return { code: spaced(String(Code ?? "")) };
    },

    async checkQuickConnect() {
      const code = pending;
      if (!code) return null;
      // A second sign-in with the same code would end the first one's token.
      code.check ??= check(code).finally(() => {
        code.check = undefined;
      });
      return code.check;
    },
  };
};
