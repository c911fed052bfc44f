import { ExpiredQuickConnectError, errorStatus } from "../../../jellyfin/errors";
import { failureSentence } from "../../../lib/failureReason";
import { SERVER_NOT_ALLOWED } from "../../../session/runtimeConfig";
import { NO_SERVER_ADDRESS } from "../../../session/serverAddress";
import { INSECURE_SERVER } from "../createServerFinder";
import { ANOTHER_ACCOUNT, HAS_PROFILE, LOCKED_HERE, PIN_FIRST } from "../createSignIn";

/** What a profile that is signed in again says to an account. */
const TURNED_AWAY = [ANOTHER_ACCOUNT, HAS_PROFILE, PIN_FIRST];

const PLAIN = [NO_SERVER_ADDRESS, SERVER_NOT_ALLOWED, INSECURE_SERVER, LOCKED_HERE, ...TURNED_AWAY];

const REFUSALS = [
  // 400 is what a server says to a name that it can't even look up, such as an empty one.
  { statuses: [400, 401], words: /401|invalid|unauthori[sz]ed/i, text: "That username or password didn't work." },
  {
    statuses: [429],
    words: /429|too many/i,
    text: "Too many sign-in attempts from here. Wait a few minutes, then try again.",
  },
  {
    // One answer for accounts that are disabled, locked, outside their hours or on too many devices.
    statuses: [403],
    words: /403/,
    text: "This account can't sign in at the moment. Whoever runs the server can tell why.",
  },
];

const messageOf = (error: unknown) => (error instanceof Error ? error.message : "");

/** What a failed sign-in tells the user. */
export const signInFailure = (error: unknown) => {
  const message = messageOf(error);
  if (PLAIN.includes(message)) return message;
  const status = errorStatus(error);
  const refusal = REFUSALS.find(({ statuses, words }) =>
    status === undefined ? words.test(message) : statuses.includes(status),
  );
  // A proxy that wants a password of its own takes none from here.
  if (error instanceof SyntaxError) return failureSentence(error);
  return refusal?.text ?? "Couldn't reach the server. Try again.";
};

/** Why there is no code to show. */
export const codeFailure = (error: unknown) => {
  const message = messageOf(error);
  if (PLAIN.includes(message)) return message;
  const refused = [401, 403].includes(errorStatus(error) ?? 0);
  return refused || /401|403|isn't enabled/i.test(message)
    ? "Quick Connect is off on this server."
    : "Couldn't start Quick Connect. Try again.";
};

/** What ends the wait for a code's approval. Anything else passes, and the next question may be answered. */
export const approvalFailure = (error: unknown): "expired" | "turned-away" | undefined => {
  if (error instanceof ExpiredQuickConnectError) return "expired";
  return TURNED_AWAY.includes(messageOf(error)) ? "turned-away" : undefined;
};
