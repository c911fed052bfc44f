import { isRecent } from "../lib/isRecent";
import type { PlaybackSession } from "../source/contract/playback";

/** Several changes come together. */
const SETTLE_MS = 1000;
/** A song that plays here brings a word of the server's, too. */
const BETWEEN_MS = 30_000;
/** By then the server has told this device of its own change. */
const OWN_MS = 5000;

/** The ids in the server's word that places or marks have changed. */
export const changedItems = (data: unknown): string[] => {
  const { UserDataList = [] } = (data ?? {}) as { UserDataList?: { ItemId?: string }[] };
  return UserDataList.flatMap(({ ItemId }) => ItemId || []);
};

type OtherDevicesOptions = {
  /** Hears at once of films and episodes that were played or marked. */
  onItems(itemIds: string[]): void;
  /** Hears after a while that something was, for what is made of many titles. */
  onChange(): void;
};

/** Tells what the user's other devices have watched or marked from what this one has, which is read anew at once. */
export const createOtherDevices = ({ onItems, onChange }: OtherDevicesOptions) => {
  let playing: PlaybackSession | undefined;
  let ownAt = 0;
  let toldAt = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tell = () => {
    toldAt = Date.now();
    onChange();
  };
  return {
    noteOwn() {
      ownAt = Date.now();
      clearTimeout(timer);
    },
    /** The server tells of what plays here, too. */
    notePlaying(session: PlaybackSession | undefined) {
      playing = session;
    },
    note(itemIds: readonly string[]) {
      if (isRecent(ownAt, OWN_MS)) return;
      const others = itemIds.filter((id) => id !== playing?.itemId && id !== playing?.mediaSourceId);
      if (others.length === 0) return;
      onItems(others);
      clearTimeout(timer);
      timer = setTimeout(tell, isRecent(toldAt, BETWEEN_MS) ? BETWEEN_MS : SETTLE_MS);
    },
  };
};
