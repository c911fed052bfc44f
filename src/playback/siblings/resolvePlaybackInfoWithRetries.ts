import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { JellyfinItem } from "../../jellyfin/items";
import { unique } from "../../lib/lists";
import { wait } from "../../lib/wait";
import { createSiblingSearch } from "./createSiblingSearch";
import { plainName } from "./itemFacts";
import { type ResolvedPlaybackInfo, readSources } from "./readSources";

const ATTEMPTS = 2;
const PAUSE_MS = 220;

type Wanted = { itemId: string; userId: string; catalogStreamTag: string | null };

/**
 * Gathers the versions of a film or an episode, also those that the server holds as items of their own. Looking for
 * these is costly, and left out where the item lists its versions itself. What fails counts as nothing found.
 */
export const resolvePlaybackInfoWithRetries = async (
  client: JellyfinClient,
  { itemId, userId, catalogStreamTag }: Wanted,
): Promise<ResolvedPlaybackInfo> => {
  const searchSiblings = createSiblingSearch(client, userId, catalogStreamTag);
  const item = await client.getItem(itemId, userId).catch(() => undefined);
  const listsVersions = Boolean(item?.MediaSources?.length);
  const countOf = ({ info }: ResolvedPlaybackInfo) => info.MediaSources.length;

  /** The item's own answer or its primary version's, whichever names more sources. */
  const ask = async (best: ResolvedPlaybackInfo) => {
    const ids = unique([itemId, item?.Id, item?.PrimaryVersionId].flatMap((id) => id?.trim() || []));
    const answers = await Promise.all(ids.map((id) => readSources(client, userId, id).catch(() => best)));
    return answers.reduce((most, answer) => (countOf(answer) > countOf(most) ? answer : most), best);
  };

  let best: ResolvedPlaybackInfo = { itemId, info: { MediaSources: [] } };
  for (let attempt = 1; attempt <= ATTEMPTS; attempt += 1) {
    if (attempt > 1) await wait(PAUSE_MS);
    const answered = await ask(best);
    if (listsVersions && countOf(answered) > 0) return answered;
    const found = countOf(answered) > 1 || !hasSiblings(item) ? answered : await searchSiblings(item, answered);
    if (countOf(found) > countOf(best)) best = found;
    if (countOf(best) > 1) break;
  }
  return best;
};

/** Without a name a film can't be told from others. */
const hasSiblings = (item: JellyfinItem | undefined): item is JellyfinItem =>
  item?.Type === "Episode" || (item?.Type === "Movie" && plainName(item.Name) !== "");
