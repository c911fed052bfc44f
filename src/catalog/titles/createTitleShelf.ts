import type { Episode, Title } from "../../source/contract/titles";
import type { ReadStart, SourceContext } from "../../source/SourceContext";
import { titleTopics } from "../../source/titleTopics";
import type { OfflineCopies } from "./createOfflineCopies";

/** One load of a title: the id asked for may be that of an episode. */
export type TitleLoad = { requestedId: string; titleId: string; read: ReadStart };

export type TitleShelf = ReturnType<typeof createTitleShelf>;

/** For how long a title counts as read: other devices change it, too, and series get new episodes. */
const FRESH_MS = 5 * 60_000;
/** The same for a title that came without all its parts. */
const RETRY_MS = 30_000;

/** Where the query store keeps a title's page. */
export const savedTitleKey = (requestedId: string) => `title:${requestedId}`;

/** Holds titles while they are loaded. Of a load that another user's session has overtaken, nothing is kept. */
export const createTitleShelf = (context: SourceContext, copies: OfflineCopies) => {
  const announce = ({ titleId, requestedId }: TitleLoad) => context.emit(...titleTopics(titleId, requestedId));

  const wholeTitles = context.keep(new Map<string, Promise<Title>>(), "refresh");

  return {
    announce,

    /** Episodes that came along with a title's page, by season, to be handed out once. */
    pageEpisodes: context.keep(new Map<string, Episode[]>(), "refresh"),

    /** Puts a title in its place; from now on it counts as loaded. */
    hold(load: TitleLoad, title: Title): Title {
      const held = context.replaceTitle(title, load.read);
      if (context.isCurrent(load.read)) {
        context.countAsFull(load.titleId, FRESH_MS);
        context.noteTitleId(load.requestedId, load.titleId);
      }
      return held;
    },

    /** Adds a part that arrived, if the title is still there to take it. */
    change(load: TitleLoad, update: (title: Title) => Title) {
      const held = context.titles.get(load.titleId);
      if (!held || !context.isCurrent(load.read)) return;
      context.replaceTitle(update(held), load.read);
      announce(load);
    },

    /** For those who need the title with all its parts. */
    expect(load: TitleLoad, whole: Promise<Title>) {
      if (context.isCurrent(load.read)) wholeTitles.set(load.titleId, whole);
    },

    /** The title with all its parts, once they have come. */
    wholeTitle: (titleId: string) => wholeTitles.get(titleId),

    /** Keeps a title with all its parts for the next start and for the time without a server. */
    keep(load: TitleLoad, title: Title) {
      if (!context.isCurrent(load.read)) return;
      context.queryStore.put(savedTitleKey(load.requestedId), title);
      copies.keepOffline(title).catch(() => {});
      if (title.kind === "series" && title.seasons.length === 0) context.countAsFull(load.titleId, RETRY_MS);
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
