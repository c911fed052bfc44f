import { steadyNow } from "../lib/steadyNow";
import type { Title } from "./contract/titles";
import type { Caches } from "./createCaches";
import { createEpisodeMarks, holdsEpisode } from "./createEpisodeMarks";
import type { ReadStart } from "./SourceContext";
import { mergeTitle, patchTitle, placeOf, type TitlePatch, withoutPlace, withPlaceOf } from "./titleRecords";

/** For how long an older answer of the server may still contradict a change. */
const EDIT_MS = 120_000;

type Edit = { at: number; patch: TitlePatch };

/** What is held of a film tells also that it has no place any more. */
const truePlaceOf = (held: Title): TitlePatch =>
  held.kind === "movie" ? { progress: held.progress, watched: held.watched } : placeOf(held);

/** Keeps the titles that operations read, and the user's own changes above what the server answered before them. */
export const createTitleMemory = (
  { keep, expire }: Pick<Caches, "keep" | "expire">,
  isCurrent: (read: ReadStart) => boolean,
) => {
  const titles = keep(new Map<string, Title>(), "refresh");
  /** Titles whose details were read, and until when these are taken to be true. */
  const fullUntil = keep(new Map<string, number>(), "refresh");
  /** Titles whose place has changed since they were read, and when. */
  const placeChangedAt = keep(new Map<string, number>());
  /** When the reading began that told of a changed place. */
  const placeReadAt = keep(new Map<string, number>());
  /** From an episode's id that was asked for to the title it belongs to. */
  const aliases = keep(new Map<string, string>(), "refresh");
  const edits = keep(new Map<string, Edit>());
  const marks = createEpisodeMarks({ keep });
  const arriving = keep(new Set<Promise<unknown>>());

  const withEdits = (title: Title, read: ReadStart) => {
    const edit = edits.get(title.id);
    return marks.titleMarkedSince(edit && edit.at >= read.at ? patchTitle(title, edit.patch) : title, read);
  };

  const store = (title: Title, read: ReadStart, merge: (held: Title | undefined, fresh: Title) => Title) => {
    if (!isCurrent(read)) return title;
    const held = titles.get(title.id);
    // What is held of the place is over, also where the new reading names no other.
    const isOver = read.at >= (placeChangedAt.get(title.id) ?? Number.POSITIVE_INFINITY);
    if (isOver) {
      placeChangedAt.delete(title.id);
      placeReadAt.set(title.id, read.at);
    }
    const merged = merge(held && isOver ? withoutPlace(held) : held, withEdits(title, read));
    // A slow answer may have been on its way before the place changed.
    const isLate = held && read.at < (placeReadAt.get(title.id) ?? 0);
    const stored = isLate ? patchTitle(merged, truePlaceOf(held)) : merged;
    titles.set(title.id, stored);
    return stored;
  };

  /** A title that is partly known, or was read too long ago, is read again when somebody opens it. */
  const isFull = (titleId: string) => (fullUntil.get(titleId) ?? 0) > Date.now();

  const notePlaceChanged = (titleId: string) => {
    fullUntil.delete(titleId);
    placeChangedAt.set(titleId, steadyNow());
    expire("watchState");
  };

  return {
    titles,
    isFull,
    countAsFull: (titleId: string, forMs: number) => void fullUntil.set(titleId, Date.now() + forMs),

    titleIdOf: (requestedId: string) => aliases.get(requestedId) ?? requestedId,
    noteTitleId(requestedId: string, titleId: string) {
      if (requestedId === titleId) aliases.delete(requestedId);
      else aliases.set(requestedId, titleId);
    },

    remember: (title: Title, read: ReadStart) =>
      store(title, read, (held, fresh) =>
        held && isFull(title.id) ? withPlaceOf(held, fresh) : mergeTitle(held, fresh),
      ),

    rememberSeriesOf: (stub: Title, read: ReadStart) =>
      store(stub, read, (held, fresh) => (held ? withPlaceOf(held, fresh) : fresh)),

    replaceTitle: (title: Title, read: ReadStart) => store(title, read, (_held, fresh) => fresh),

    noteEdit(titleId: string, patch: TitlePatch, read: ReadStart) {
      if (!isCurrent(read)) return;
      const now = steadyNow();
      for (const [id, { at }] of edits) if (now - at > EDIT_MS) edits.delete(id);
      edits.set(titleId, { at: now, patch: { ...edits.get(titleId)?.patch, ...patch } });

      const held = titles.get(titleId);
      if (held) titles.set(titleId, patchTitle(held, patch));
      expire("watchState");
    },

    notePlaceChanged,
    noteChanged(itemIds: readonly string[]) {
      const changed = new Set(itemIds);
      const isChanged = ({ id }: { id: string }) => changed.has(id);
      const concerned = [...titles.values()].filter(
        (title) =>
          isChanged(title) ||
          title.versions.some(isChanged) ||
          title.seasons.some(({ episodes }) => episodes.some(isChanged)),
      );
      for (const { id } of concerned) notePlaceChanged(id);
      return concerned.map(({ id }) => id);
    },
    hasPlaceChanged: (titleId: string) => placeChangedAt.has(titleId),

    noteEpisodes(id: string, watched: boolean) {
      // Taken before the mark, which would count as older otherwise.
      const now = { at: steadyNow() };
      marks.note(id, watched);
      const changed = [...titles.values()].filter((title) => title.id === id || holdsEpisode(title, id));
      for (const title of changed) {
        titles.set(title.id, marks.titleMarkedSince(title, now));
        placeChangedAt.set(title.id, now.at);
      }
      expire("watchState");
      return changed.map((title) => title.id).filter(isFull);
    },
    withMarks: marks.markedSince,

    expectTitles(read: Promise<unknown>) {
      arriving.add(read);
      const forget = () => arriving.delete(read);
      read.then(forget, forget);
    },
    titlesArrived: () => Promise.allSettled(arriving),
  };
};
