import { sortMediaSources } from "../../catalog/mediaSources/sortMediaSources";
import type { JellyfinMediaSource } from "../../jellyfin/items";
import { createSharedReads } from "../../lib/createSharedReads";
import { isRecent } from "../../lib/isRecent";
import { heldEpisode } from "../../source/heldEpisode";
import type { AppPrefs } from "../../source/preferenceDocuments";
import type { ReadStart, SourceContext } from "../../source/SourceContext";
import type { ReadItem, ReadKind } from "../createItemReads";
import { resolvePlaybackInfoWithRetries } from "../siblings/resolvePlaybackInfoWithRetries";
import { isPlaceholderItem, playedThrough, versionsFromItem } from "./versionsFromItem";

const REMEMBERED_MS = 90_000;

/** Items that had no file when they were last read. For a while they aren't asked for again. */
const createPlaceholders = ({ keep }: Pick<SourceContext, "keep">) => {
  const markedAt = keep(new Map<string, number>(), "catalogStreams");
  const keyOf = (userId: string, itemId: string) => `${userId}|${itemId}`;
  return {
    mark: (userId: string, itemId: string) => void markedAt.set(keyOf(userId, itemId), Date.now()),
    forget: (userId: string, itemId: string) => void markedAt.delete(keyOf(userId, itemId)),
    isFresh: (userId: string, itemId: string) => isRecent(markedAt.get(keyOf(userId, itemId)) ?? 0, REMEMBERED_MS),
  };
};

/** The versions of an item that are known so far; `complete` once the server has looked everywhere. */
type SourceList = {
  itemId: string;
  sources: JellyfinMediaSource[];
  playSessionId?: string;
  complete: boolean;
};

type LoadOptions = {
  /** Waits until the versions that other items hold have been looked for, too. */
  needFull?: boolean;
  /** Ahead of need: one light read, and no more. */
  guess?: boolean;
};

type VersionParts = { readItem: ReadItem; loadAppPrefs: () => Promise<AppPrefs> };

/** What is loaded, for whom, and since when. */
type Load = { itemId: string; ids: readonly string[]; userId: string; read: ReadStart };

/** The versions of films and episodes, best first. */
export const createVersionSources = (context: SourceContext, { readItem, loadAppPrefs }: VersionParts) => {
  const placeholders = createPlaceholders(context);
  /** Items whose versions were only guessed: those are confirmed later. */
  const guessed = context.keep(new Set<string>());
  const lists = context.keep(new Map<string, SourceList>(), "catalogStreams", "refresh");
  const searches = context.keep(createSharedReads<void>(), "catalogStreams");
  const confirming = new Set<string>();

  /** With the same episode in other libraries. A page may learn of those only after it has read the versions. */
  const idsOf = (itemId: string) => [itemId, ...(heldEpisode(context.titles, itemId)?.otherIds ?? [])];
  const keyOf = (ids: readonly string[]) => ids.join("|");

  /** The versions that these items list themselves. */
  const readItemVersions = async ({ itemId, ids, userId }: Load, kind: ReadKind) => {
    if (kind === "guess") guessed.add(itemId);
    else guessed.delete(itemId);
    const items = await Promise.all(ids.map((id) => readItem(userId, id, kind)));
    const sources = items.flatMap((item, place) => versionsFromItem(item, ids[place]!));
    return { sources, isPlaceholder: isPlaceholderItem(items[0]) };
  };

  const begin = (itemId: string): Load => ({
    itemId,
    ids: idsOf(itemId),
    userId: context.session().userId,
    read: context.startRead(),
  });

  const sorted = async (sources: readonly JellyfinMediaSource[]) =>
    sortMediaSources(sources, (await loadAppPrefs()).versionSortOrder);

  const heldFor = ({ ids, read }: Load) => (context.isCurrent(read) ? lists.get(keyOf(ids)) : undefined);

  const keep = ({ ids, read }: Load, list: SourceList): SourceList => {
    if (context.isCurrent(read)) lists.set(keyOf(ids), list);
    return list;
  };

  const keepAndTell = (load: Load, list: SourceList) => {
    if (!context.isCurrent(load.read)) return;
    keep(load, list);
    context.emit("versions");
  };

  const searchOtherItems = async (load: Load) => {
    const { itemId, info } = await resolvePlaybackInfoWithRetries(context.client(), {
      itemId: load.itemId,
      userId: load.userId,
      catalogStreamTag: context.gates().catalogStreamTag,
    });
    const sources = await sorted(info.MediaSources);
    const held = heldFor(load);
    if (sources.length > 0) keepAndTell(load, { itemId, sources, playSessionId: info.PlaySessionId, complete: true });
    else if (held) keepAndTell(load, { ...held, complete: true });
  };

  /** Joins a search that is under way; none begins for a user who has left. Never fails. */
  const search = async (load: Load): Promise<void> => {
    if (!context.isCurrent(load.read)) return;
    return searches.join(load.itemId, () => searchOtherItems(load).catch(() => {}));
  };

  /** Reads an item again in the background, and tells when it lists versions. */
  const confirm = async (load: Load) => {
    const { itemId, userId, read } = load;
    const key = `${userId}|${itemId}`;
    if (confirming.has(key)) return;
    confirming.add(key);
    try {
      const found = await readItemVersions(load, "plain");
      const sources = await sorted(found.sources);
      if (!context.isCurrent(read)) return;
      if (found.isPlaceholder) placeholders.mark(userId, itemId);
      if (sources.length === 0) return;
      placeholders.forget(userId, itemId);
      keepAndTell(load, { itemId, sources, complete: true });
    } finally {
      confirming.delete(key);
    }
  };

  /** What the server would play now. Other items are looked through meanwhile, unless they have been. */
  const loadFromPlaybackInfo = async (load: Load, searched: boolean): Promise<SourceList> => {
    const { itemId, userId } = load;
    let failure = new Error("No playable version found.");
    const info = await context
      .client()
      .getPlaybackInfo(itemId, userId)
      .catch((error) => {
        failure = error;
        return undefined;
      });
    const sources = await sorted(playedThrough(info?.MediaSources, itemId));
    if (sources.length === 0 && !searched) await search(load);
    const held = heldFor(load);
    if (held && (held.complete || sources.length === 0)) return held;
    if (sources.length === 0) throw failure;
    const list = keep(load, { itemId, sources, playSessionId: info?.PlaySessionId, complete: searched });
    if (!searched) search(load);
    return list;
  };

  return {
    /** Fails when the server has none; an item whose file it has yet to find answers an empty list. */
    async loadSources(titleId: string, episodeId?: string, options: LoadOptions = {}): Promise<SourceList> {
      const { needFull = false, guess = false } = options;
      const load = begin(episodeId ?? titleId);
      const { itemId, userId, read } = load;
      const nothing: SourceList = { itemId, sources: [], complete: false };

      const held = heldFor(load);
      if (held && (held.complete || !needFull)) return held;
      if (placeholders.isFresh(userId, itemId)) return nothing;
      if (held) {
        await search(load);
        return heldFor(load) ?? held;
      }

      const found = await readItemVersions(load, guess ? "guess" : "plain");
      if (found.sources.length > 0) {
        return keep(load, { itemId, sources: await sorted(found.sources), complete: true });
      }
      if (found.isPlaceholder && context.isCurrent(read)) {
        placeholders.mark(userId, itemId);
        if (!guess) confirm(load).catch(() => {});
      }
      if (found.isPlaceholder || guess) return nothing;

      if (needFull) {
        await search(load);
        const searched = heldFor(load);
        if (searched) return searched;
      }
      return loadFromPlaybackInfo(load, needFull);
    },

    /** What is known already. */
    heldSources: (itemId: string) => lists.get(keyOf(idsOf(itemId))),
    isSearching: (itemId: string) => searches.get(itemId) !== undefined,
    forgetVersions: (itemId: string) => void lists.delete(keyOf(idsOf(itemId))),

    isFreshPlaceholder: placeholders.isFresh,

    /** Has versions that were only guessed read properly. Answers whether there was anything to do. */
    readOnOpen(itemId: string): boolean {
      const load = begin(itemId);
      if (!guessed.has(itemId) || placeholders.isFresh(load.userId, itemId)) return false;
      confirm(load).catch(() => {});
      return true;
    },
  };
};

export type VersionSources = ReturnType<typeof createVersionSources>;
