import { errorStatus } from "../../jellyfin/errors";
import type { SharedReads } from "../../lib/createSharedReads";
import { isGone } from "../../lib/isGone";
import type { Title, TitleOperations } from "../../source/contract/titles";
import type { SourceContext } from "../../source/SourceContext";
import { titleTopic, titleTopics } from "../../source/titleTopics";
import { type LoadedTitles, savedTitleKey } from "./createLoadedTitles";

type TitleReaderParts = {
  loadPluginTitle(id: string): Promise<Title>;
  loadPlainTitle(id: string): Promise<Title>;
  /** The loads under way, by the id asked for. */
  loads: SharedReads<Title>;
  loaded: LoadedTitles;
};

/** For so long a failed load answers the quick reads that its own announcement brings about. */
const FAILURE_MS = 1000;

export const createTitleReader = (
  context: SourceContext,
  { loadPluginTitle, loadPlainTitle, loads, loaded }: TitleReaderParts,
): TitleOperations["getTitle"] => {
  const failedLoads = context.keep(new Map<string, unknown>(), "refresh");

  const loadFromServer = async (id: string) => {
    if (context.gates().pluginPages) {
      try {
        return await loadPluginTitle(id);
      } catch (error) {
        if (errorStatus(error) === 404) throw error;
      }
    }
    return loadPlainTitle(id);
  };

  const load = async (id: string) => {
    try {
      return await loadFromServer(id);
    } catch (error) {
      const titleId = context.titleIdOf(id);
      const copy = await loaded.offlineTitle(titleId);
      if (!copy) throw error;
      // Whoever got a quick answer is still waiting for the rest.
      context.emit(...titleTopics(titleId, id));
      return copy;
    }
  };

  const joinLoad = (id: string) => loads.join(id, () => load(id));

  /** A title that is on screen while the rest of it loads, or fails to. */
  const showLoading = (title: Title, id: string, task: Promise<Title>): Title => {
    const read = context.startRead();
    task.catch((error) => {
      if (!context.isCurrent(read) || failedLoads.has(id)) return;
      failedLoads.set(id, error);
      setTimeout(() => failedLoads.delete(id), FAILURE_MS);
      context.emit(titleTopic(id), titleTopic(title.id));
    });
    return { ...title, loading: true };
  };

  /** What an earlier run of the app kept, which is older than any answer. */
  const savedTitle = async (id: string) => {
    const read = { ...context.startRead(), at: 0 };
    const saved = (await context.queryStore.get(savedTitleKey(id)).catch(() => null)) as Title | null | undefined;
    if (!saved?.id || !context.isCurrent(read) || context.isFull(saved.id)) return null;
    context.noteTitleId(id, saved.id);
    return context.titles.get(saved.id) ?? context.replaceTitle(saved, read);
  };

  return async (id, { quick = false } = {}) => {
    const titleId = context.titleIdOf(id);
    const held = context.titles.get(titleId);
    if (held && context.isFull(titleId)) return held;
    if (!quick) return joinLoad(id);
    // A list, or an earlier run of the app, may still know what has been deleted since.
    const failure = failedLoads.get(id);
    if (isGone(failure)) throw failure;
    if (held && failedLoads.has(id)) return { ...held, loading: false };

    const task = joinLoad(id);
    if (held) return showLoading(held, id, task);
    task.catch(() => {}); // It may fail before anyone awaits it.
    const saved = context.isOnline() ? await savedTitle(id) : null;
    return saved ? showLoading(saved, id, task) : task;
  };
};
