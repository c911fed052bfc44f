/*
 * Pins down which words people read for each kind of failure, from refused requests and lost
 * connections to faults in the code. Each row of the table pairs an error with its reason, and the
 * second test turns such reasons into sentences.
 */
import { expect, test } from "vitest";
import { DirectOperationError, JellyfinRequestError, JellyfinTimeoutError } from "../jellyfin/errors";
import { failureReason, failureSentence } from "./failureReason";

/**
 * Holds an id and a query, so a reason that let the path through would fail its row.
 */
const PATH = "/Users/5e0c3f0a9f5a4d7c8a3b/Items?Limit=120";
/**
 * 403, 404 and 503 have wordings of their own, while 418 takes the general one below 500 and 500
 * the one from there on.
 */
const refused = (status: number) => new JellyfinRequestError(status, PATH, "<h1>Bad things</h1>");

// A TypeError counts as unreachable only if its message speaks of fetch, network or a failed load;
// the one about undefined is dropped for its name. Plain errors keep their own message unless it
// looks technical, as with an address, a path, a query, an id or three leading digits.
test.each([
  [refused(403), "the server doesn't let your account do this at the moment"],
  [refused(404), "the server doesn't have it"],
  [refused(418), "the server didn't accept the request"],
  [refused(500), "the server had a problem"],
  [refused(503), "the server isn't ready"],
  [new JellyfinTimeoutError(8000, PATH), "the server took too long to answer"],
  // What Chromium, Firefox, Safari and phones say of a request without an answer.
  [new TypeError("Failed to fetch"), "the server can't be reached"],
  [new TypeError("NetworkError when attempting to fetch resource."), "the server can't be reached"],
  [new TypeError("Load failed"), "the server can't be reached"],
  [new TypeError("Network request failed"), "the server can't be reached"],
  [new TypeError("Cannot read properties of undefined (reading 'Id')"), "something went wrong"],
  [
    new SyntaxError("Unexpected token '<', \"<!doctype \"... is not valid JSON"),
    "the answer didn't come from the media server",
  ],
  [new DOMException("Quota exceeded.", "QuotaExceededError"), "there is no space left on this device"],
  [new Error("No playable version found."), "No playable version found."],
  [new DirectOperationError("That name is taken."), "That name is taken."],
  [new Error("Refused: http://192.168.1.4:8096/web"), "something went wrong"],
  [new Error("GET /Items/7 failed"), "something went wrong"],
  [new Error("get.php?username=ada&password=lantern has no channels"), "something went wrong"],
  [new Error("No item 5e0c3f0a-9f5a-4d7c-8a3b-000000000000"), "something went wrong"],
  [new Error("401 Not signed in"), "something went wrong"],
  [new Error(), "something went wrong"],
  ["stopped", "something went wrong"],
])("%s: %s", (error, reason) => expect(failureReason(error)).toBe(reason));

test("a reason stands alone as a sentence, and what is one already stays", () => {
  expect(failureSentence(refused(404))).toBe("The server doesn't have it.");
  // This message ends in a full stop already, so no second one is added.
  expect(failureSentence(new Error("No playable version found."))).toBe("No playable version found.");
});
