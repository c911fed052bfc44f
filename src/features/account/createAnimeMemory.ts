/*
 * Stores the last answer about anime together with its owner and time. It is one document for all
 * users, so a check by one replaces that of another.
 */
import { isRecent } from "../../lib/isRecent";
import { ANIME_CHECK_KEY } from "../../source/ownedDocuments";
import type { SourceContext } from "../../source/SourceContext";
import type { AnimeMemory } from "./hasAnime";

/** New titles may bring the first anime. */
const TRUE_FOR_MS = 24 * 3_600_000;

type Check = { owner: string; found: boolean; at: number };

/** Remembers across starts whether a user's libraries hold anime. */
export const createAnimeMemory = (
  { readJson, writeJson }: Pick<SourceContext, "readJson" | "writeJson">,
  owner: string,
): AnimeMemory => ({
  get() {
    // Stored data may lack fields. A missing time counts as 0 and so as too old, and undefined
    // means that the question has to be asked again.
    const check = readJson(ANIME_CHECK_KEY) as Partial<Check> | null;
    const isKnown = check?.owner === owner && isRecent(check.at ?? 0, TRUE_FOR_MS);
    return isKnown ? check.found === true : undefined;
  },
  set: (found) => writeJson(ANIME_CHECK_KEY, { owner, found, at: Date.now() } satisfies Check),
});
