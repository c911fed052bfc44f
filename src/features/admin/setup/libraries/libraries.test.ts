/*
 * Pins down the helpers behind creating a library: the name it gets, the way up from a folder, and
 * the sentence people read when the server refuses. They are called directly with plain values, so
 * no client or server is needed.
 */
import { expect, test } from "vitest";
import { JellyfinRequestError, JellyfinTimeoutError } from "../../../../jellyfin/errors";
import { libraryName } from "./kinds";
import { libraryProblem } from "./libraryProblem";
import { parentFolder } from "./parentFolder";

test("a new library gets a name that no other has", () => {
  expect(libraryName("movies", ["Films"])).toBe("Movies");
  // Names are compared without regard to case, so "movies" takes the plain name, "MOVIES 2" takes
  // the next, and 3 is the first number left.
  expect(libraryName("movies", ["movies", "MOVIES 2"])).toBe("Movies 3");
});

// Null means that there is no way further up. A drive keeps its backslash, since "C:" alone is two
// characters long and isn't the drive's root.
test.each([
  ["/media/films/", "/media"],
  ["/media", "/"],
  ["/", null],
  ["//", null],
  ["C:\\Media\\Films", "C:\\Media"],
  ["C:\\Media", "C:\\"],
  ["C:\\", null],
  ["films", null],
])("%s lies in %s", (path, parent) => expect(parentFolder(path)).toBe(parent));

// The folder's own name stands in the request, and says nothing about the failure.
const refusal = (status: number, body: string) =>
  new JellyfinRequestError(status, "/Library/VirtualFolders?paths=/media/already-denied", body);

// The first body fits two causes, "denied" and "already", and the earlier one in the list wins.
test.each([
  [refusal(500, "Access denied: already there"), "Jellyfin can't read that folder. Check its permissions."],
  [refusal(500, "A library with that name already exists"), "There's already a library with that name."],
  [refusal(400, "Error processing request."), "Jellyfin can't find that folder."],
  [refusal(500, "Error processing request."), "Jellyfin didn't create the library (error 500)."],
  [new JellyfinTimeoutError(30_000, "/media/already"), "Jellyfin didn't answer. Check again in a moment."],
])("%s", (error, problem) => expect(libraryProblem(error)).toBe(problem));
