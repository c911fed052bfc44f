import type { Episode, Title } from "../../source/contract/titles";
import type { ReadStart, SourceContext } from "../../source/SourceContext";
import { titleTopics } from "../../source/titleTopics";
import type { OfflineCopies } from "./createOfflineCopies";

/** One load of a title: the id asked for may be that of an episode. */
export type TitleLoad = { requestedId: string; titleId: string; read: ReadStart };

export type LoadedTitles = ReturnType<typeof createLoadedTitles>;

/** For how long a title counts as read: other devices change it, too, and series get new episodes. */
const FRESH_MS = 5 * 60_000;
/** The same for what stands in for a title, and for a series that has no seasons yet. */
const RETRY_MS = 30_000;
/** After so long a title whose parts couldn't all be read asks for itself again, and then ever less often. */
const FIRST_REPAIR_MS = 4000;
const LONGEST_REPAIR_MS = 60_000;

/** Where the query store keeps a title's page. */
export const savedTitleKey = (requestedId: string) => `title:${requestedId}`;

/** Holds titles while they are loaded. Of a load that a later one or another user has overtaken, nothing is kept. */
export const createLoadedTitles = (context: SourceContext, copies: OfflineCopies) => {
  const announce = ({ titleId, requestedId }: TitleLoad) => context.emit(...titleTopics(titleId, requestedId));

  /** When the load began that holds a title now. */
  const heldSince = context.keep(new Map<string, number>());
  const repairs = context.keep(new Map<string, number>());
  const wholeTitles = context.keep(new Map<string, Promise<Title>>(), "refresh");

  const isOvertaken = ({ titleId, read }: TitleLoad) =>
    !context.isCurrent(read) || (heldSince.get(titleId) ?? 0) > read.at;

  /** Not where something was played or marked meanwhile: then the title is read once more. */
  const countAsRead = (titleId: string, forMs: number) => {
    if (!context.hasPlaceChanged(titleId)) context.countAsFull(titleId, forMs);
  };

  /** Has whoever shows the title ask again after a while. */
  const repairLater = (load: TitleLoad) => {
    const wait = Math.min(LONGEST_REPAIR_MS, (repairs.get(load.titleId) ?? FIRST_REPAIR_MS / 2) * 2);
    repairs.set(load.titleId, wait);
    countAsRead(load.titleId, wait);
    setTimeout(() => !isOvertaken(load) && announce(load), wait);
  };

  return {
    announce,
    isOvertaken,

    /** Episodes that came along with a title's page, by season, to be handed out once. */
    pageEpisodes: context.keep(new Map<string, Episode[]>(), "refresh", "watchState"),

    /** Puts a title in its place; from now on it counts as loaded. */
    hold(load: TitleLoad, title: Title): Title {
      if (!context.isCurrent(load.read)) return title;
      context.noteTitleId(load.requestedId, load.titleId);
      if (isOvertaken(load)) return context.titles.get(load.titleId) ?? title;
      const held = context.replaceTitle(title, load.read);
      heldSince.set(load.titleId, load.read.at);
      countAsRead(load.titleId, FRESH_MS);
      return held;
    },

    /** Adds a part that arrived, if the title is still there to take it. */
    change(load: TitleLoad, update: (title: Title) => Title) {
      const held = context.titles.get(load.titleId);
      if (!held || isOvertaken(load)) return;
      context.replaceTitle(update(held), load.read);
      announce(load);
    },

    /** For those who need the title with all its parts. */
    expect(load: TitleLoad, whole: Promise<Title>) {
      if (!isOvertaken(load)) wholeTitles.set(load.titleId, whole);
    },

    /** The title with all its parts, once they have come. */
    wholeTitle: (titleId: string) => wholeTitles.get(titleId),

    /** Saves a loaded title for the next start and for the time without a server. */
    save(load: TitleLoad, title: Title, isWhole: boolean) {
      if (isOvertaken(load)) return;
      context.queryStore.put(savedTitleKey(load.requestedId), title);
      copies.keepOffline(title).catch(() => {});
      if (!isWhole) return repairLater(load);
      repairs.delete(load.titleId);
      if (title.kind === "series" && title.seasons.length === 0) countAsRead(load.titleId, RETRY_MS);
    },

    /** What is kept of a title for the time without a server. It stands in for the title until that can be read. */
    async offlineTitle(titleId: string): Promise<Title | null> {
      const read = context.startRead();
      const copy = await copies.offlineCopy(titleId).catch(() => null);
      if (!copy || !context.isCurrent(read)) return copy;
      context.countAsFull(titleId, RETRY_MS);
      return context.replaceTitle(copy, read);
    },
  };
};
