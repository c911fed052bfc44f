import { isRecent } from "../lib/isRecent";
import type { PlaybackSession } from "../source/contract/playback";

/** Several changes come together. */
const SETTLE_MS = 1000;
/** What is made of many titles is read no more often than this. */
const BETWEEN_MS = 30_000;
/** By then the server has told this device of its own change. */
const OWN_MS = 5000;

/** The ids in the server's word that places or marks have changed. */
export const changedItems = (data: unknown): string[] => {
  const { UserDataList = [] } = (data ?? {}) as { UserDataList?: { ItemId?: string }[] };
  return UserDataList.flatMap(({ ItemId }) => ItemId || []);
};

type OtherDevicesOptions = {
  /** Hears at once of films and episodes that were played or marked, and answers whether any of them is known here. */
  onItems(itemIds: string[]): boolean;
  /** Hears after a while that something was, for what is made of many titles. */
  onChange(): void;
};

/** Tells what the user's other devices have watched or marked from what this one has, which is read anew at once. */
export const createOtherDevices = ({ onItems, onChange }: OtherDevicesOptions) => {
  let playing: PlaybackSession | undefined;
  /** What was changed here, and when. */
  const own = new Map<string, number>();
  const isOwn = (id: string) =>
    id === playing?.itemId || id === playing?.mediaSourceId || isRecent(own.get(id) ?? 0, OWN_MS);

  /** What hasn't been told yet. */
  const news = new Set<string>();
  let toldAt = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tell = () => {
    timer = undefined;
    news.clear();
    toldAt = Date.now();
    onChange();
  };

  return {
    /** The server's word of it may have come already. */
    noteOwn(itemIds: readonly string[]) {
      for (const [id, at] of own) if (!isRecent(at, OWN_MS)) own.delete(id);
      for (const id of itemIds) {
        own.set(id, Date.now());
        news.delete(id);
      }
      if (news.size > 0) return;
      clearTimeout(timer);
      timer = undefined;
    },
    /** The server tells of what plays here, too. */
    notePlaying(session: PlaybackSession | undefined) {
      playing = session;
    },
    note(itemIds: readonly string[]) {
      const others = itemIds.filter((id) => !isOwn(id));
      const isKnown = others.length > 0 && onItems(others);
      // Beside what was changed here, the server names the folder or season that holds it.
      const isEcho = others.length < itemIds.length && !isKnown;
      if (others.length === 0 || isEcho) return;
      for (const id of others) news.add(id);
      const leftMs = isRecent(toldAt, BETWEEN_MS) ? toldAt + BETWEEN_MS - Date.now() : 0;
      timer ??= setTimeout(tell, Math.max(leftMs, SETTLE_MS));
    },
  };
};
