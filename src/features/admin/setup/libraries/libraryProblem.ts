import { JellyfinRequestError } from "../../../../jellyfin/errors";

const NO_FOLDER = "Jellyfin can't find that folder.";

const CAUSES: readonly [pattern: RegExp, sentence: string][] = [
  [/denied|permission|UnauthorizedAccess/i, "Jellyfin can't read that folder. Check its permissions."],
  [/already/i, "There's already a library with that name."],
  [/not exist|not found|DirectoryNotFound|FileNotFound/i, NO_FOLDER],
];

/** The server seldom names a cause, but answers these to a folder that isn't there. */
const MISSING = [400, 404];

/** Why a library couldn't be made. Only what the server says counts: the request's address holds the folder's own name. */
export const libraryProblem = (error: unknown) => {
  if (!(error instanceof JellyfinRequestError)) return "Jellyfin didn't answer. Check again in a moment.";
  const { status, body } = error;
  const known = CAUSES.find(([pattern]) => pattern.test(body))?.[1];
  return known ?? (MISSING.includes(status) ? NO_FOLDER : `Jellyfin didn't create the library (error ${status}).`);
};
