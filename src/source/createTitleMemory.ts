import type { Title } from "./contract/titles";
import type { ReadStart } from "./SourceContext";
import type { ServerData } from "./serverData";
import { mergeTitle, patchTitle, type TitlePatch, withoutPlace, withPlaceOf } from "./titleRecords";

/** For how long an older answer of the server may still contradict a change. */
const EDIT_MS = 120_000;

type Edit = { at: number; patch: TitlePatch };

/** Keeps the titles that operations read, and the user's own changes above what the server answered before them. */
export const createTitleMemory = (data: ServerData, isCurrent: (read: ReadStart) => boolean) => {
  const edits = new Map<string, Edit>();

  const withEdits = (title: Title, read: ReadStart) => {
    const edit = edits.get(title.id);
    return edit && edit.at >= read.at ? patchTitle(title, edit.patch) : title;
  };

  const store = (title: Title, read: ReadStart, merge: (held: Title | undefined, fresh: Title) => Title) => {
    if (!isCurrent(read)) return title;
    const held = data.titles.get(title.id);
    // Played since: what is held of the place is over, also where the new reading names no other.
    const isOver = read.at >= (data.playedTitles.get(title.id) ?? Number.POSITIVE_INFINITY);
    if (isOver) data.playedTitles.delete(title.id);
    const merged = merge(held && isOver ? withoutPlace(held) : held, withEdits(title, read));
    data.titles.set(title.id, merged);
    return merged;
  };

  /** A title that is partly known, or was read too long ago, is read again when somebody opens it. */
  const isFull = (titleId: string) => (data.fullTitles.get(titleId) ?? 0) > Date.now();

  return {
    withEdits,
    isFull,

    remember: (title: Title, read: ReadStart) =>
      store(title, read, (held, fresh) =>
        held && isFull(title.id) ? withPlaceOf(held, fresh) : mergeTitle(held, fresh),
      ),

    rememberSeriesOf: (stub: Title, read: ReadStart) =>
      store(stub, read, (held, fresh) => (held ? withPlaceOf(held, fresh) : fresh)),

    replaceTitle: (title: Title, read: ReadStart) => store(title, read, (_held, fresh) => fresh),

    noteEdit(titleId: string, patch: TitlePatch, read: ReadStart) {
      if (!isCurrent(read)) return;
      const now = Date.now();
      for (const [id, { at }] of edits) if (now - at > EDIT_MS) edits.delete(id);
      edits.set(titleId, { at: now, patch: { ...edits.get(titleId)?.patch, ...patch } });

      const held = data.titles.get(titleId);
      if (held) data.titles.set(titleId, patchTitle(held, patch));
      data.homeRaw = null;
    },

    notePlayed(titleId: string) {
      data.fullTitles.delete(titleId);
      data.playedTitles.set(titleId, Date.now());
      data.homeRaw = null;
    },

    forgetEdits: () => edits.clear(),
  };
};
