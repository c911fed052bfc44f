/*
 * Pins down how failures become words or outcomes: signInFailure for passwords, codeFailure for
 * getting a code, approvalFailure for waiting on one. The errors are built by hand, so no server
 * is needed.
 */
import { expect, test } from "vitest";
import { ExpiredQuickConnectError, JellyfinRequestError } from "../../../jellyfin/errors";
import { ANOTHER_ACCOUNT } from "../createSignIn";
import { approvalFailure, codeFailure, signInFailure } from "./signInFailures";

/**
 * These repeat the wording instead of importing it, so a changed sentence has to be changed here
 * too.
 */
const WRONG = "That username or password didn't work.";
const REFUSED = "This account can't sign in at the moment. Whoever runs the server can tell why.";
const UNREACHABLE = "Couldn't reach the server. Try again.";
const BUSY = "Too many sign-in attempts from here. Wait a few minutes, then try again.";

/**
 * The body lets a row put misleading words beside the status.
 */
const reply = (status: number, body = "") => new JellyfinRequestError(status, "/Users/AuthenticateByName", body);

// Errors without a status are judged by their words. A thrown string counts as an empty message,
// matches no refusal and ends as unreachable.
test.each([
  [reply(401), WRONG],
  [reply(400), WRONG],
  [reply(403, "invalid"), REFUSED], // the status tells, not what stands beside it
  [reply(500, "error 401"), UNREACHABLE],
  [reply(429), BUSY],
  [new Error("Too Many Requests"), BUSY],
  [new Error("Unauthorised"), WRONG],
  [new Error("Jellyfin request timed out after 8000ms"), UNREACHABLE],
  [new Error(ANOTHER_ACCOUNT), ANOTHER_ACCOUNT],
  ["no error at all", UNREACHABLE],
])("%s: %s", (error, text) => expect(signInFailure(error)).toBe(text));

// A 401 here means the feature is off, while for a password it means wrong details.
test("a code can't be had where Quick Connect is off", () => {
  const off = "Quick Connect is off on this server.";
  expect(codeFailure(reply(401))).toBe(off);
  expect(codeFailure(new Error("Quick Connect isn't enabled on this server."))).toBe(off);
  expect(codeFailure(reply(500))).toBe("Couldn't start Quick Connect. Try again.");
});

test("only an expired code and another account end the wait for an approval", () => {
  expect(approvalFailure(new ExpiredQuickConnectError())).toBe("expired");
  expect(approvalFailure(new Error(ANOTHER_ACCOUNT))).toBe("turned-away");
  expect(approvalFailure(reply(502))).toBeUndefined();
});
