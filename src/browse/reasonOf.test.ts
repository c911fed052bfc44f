/*
 * Checks the wording of errors for users, above all that a failed request keeps its status but
 * loses its path.
 */
import { expect, test } from "vitest";
import { JellyfinRequestError } from "../jellyfin/errors";
import { reasonOf } from "./reasonOf";

// An error without a message needs the general phrase, and a thrown string passes through as it
// is.
test.each([
  [new JellyfinRequestError(503, "/Users/1/Items?Limit=120", ""), "Jellyfin request failed: 503"],
  [new TypeError("Failed to fetch"), "the server can't be reached"],
  [new Error("Not found"), "Not found"],
  [new Error(), "something went wrong"],
  ["stopped", "stopped"],
])("%s: %s", (error, reason) => expect(reasonOf(error)).toBe(reason));
