import type { UserItemDataDto } from "@jellyfin/sdk/lib/generated-client/models";
import { dateText, idOf, toTicks } from "../formats";
import { FILM_SECONDS } from "../media/filmLength";
import { findUser } from "../sessions/users";
import { demoTitles } from "./demoTitles";
import { type Library, type LibraryItem, playable } from "./Library";

export type Watched = {
  Played: boolean;
  PlayCount: number;
  PlaybackPositionTicks: number;
  IsFavorite: boolean;
  LastPlayedDate?: string;
};

const UNTOUCHED: Watched = { Played: false, PlayCount: 0, PlaybackPositionTicks: 0, IsFavorite: false };
const MINUTE = 60_000;

export type WatchState = {
  get(userId: string, item: LibraryItem): Watched;
  change(userId: string, item: LibraryItem, change: Partial<Watched>): void;
  /** What a reply shows; a series and a season answer for their episodes. */
  describe(userId: string, item: LibraryItem): UserItemDataDto;
  /** What an item answered before it was changed together with its series, or at the last scan. */
  describeFormer(userId: string, item: LibraryItem): UserItemDataDto | undefined;
  /** The same for all that somebody has begun or seen by now. */
  noteScan(): void;
  /** Notes how far somebody got in what plays: asked for it alone, the server goes on answering what it did. */
  reach(userId: string, item: LibraryItem, change: Partial<Watched>): void;
  /** Changes an item that is part of another, which was marked. */
  changePart(userId: string, item: LibraryItem, change: Partial<Watched>): void;
  begun(userId: string): LibraryItem[];
};

const FOLDERS_WITH_PROGRESS = new Set<string | undefined>(["Series", "Season"]);

export const createWatchState = (library: Library): WatchState => {
  type Record = { userId: string; item: LibraryItem; watched: Watched; former?: UserItemDataDto };
  const records = new Map<string, Record>();
  const key = (userId: string, { Id }: LibraryItem) => `${userId} ${Id}`;
  const get = (userId: string, item: LibraryItem) => records.get(key(userId, item))?.watched ?? UNTOUCHED;
  const set = (userId: string, item: LibraryItem, change: Partial<Watched>, former?: UserItemDataDto) =>
    void records.set(key(userId, item), { userId, item, watched: { ...get(userId, item), ...change }, former });

  const progress = (userId: string, item: LibraryItem): Partial<UserItemDataDto> => {
    if (FOLDERS_WITH_PROGRESS.has(item.Type)) {
      const episodes = playable(library, item);
      const unplayed = episodes.filter((episode) => !get(userId, episode).Played).length;
      return {
        Played: episodes.length > 0 && unplayed === 0,
        UnplayedItemCount: unplayed,
        ...(episodes.length > 0 && { PlayedPercentage: 100 * (1 - unplayed / episodes.length) }),
      };
    }
    const { PlaybackPositionTicks } = get(userId, item);
    return PlaybackPositionTicks && item.RunTimeTicks
      ? { PlayedPercentage: (100 * PlaybackPositionTicks) / item.RunTimeTicks }
      : {};
  };

  const describe: WatchState["describe"] = (userId, item) => ({
    ...get(userId, item),
    ...progress(userId, item),
    Key: item.Id,
    ItemId: item.Id,
  });

  const former = (userId: string, item: LibraryItem) => records.get(key(userId, item))?.former;

  return {
    get,
    describe,
    describeFormer: former,
    noteScan() {
      for (const record of records.values()) record.former = describe(record.userId, record.item);
    },
    reach: (userId, item, change) => set(userId, item, change, former(userId, item)),
    change: set,
    changePart: (userId, item, change) => set(userId, item, change, former(userId, item) ?? describe(userId, item)),
    begun: (userId) =>
      [...records.values()]
        .filter((record) => record.userId === userId && record.watched.PlaybackPositionTicks > 0)
        .map(({ item }) => item),
  };
};

/** Series whose last episode was seen to its end, so that the next one hasn't begun. */
const BETWEEN_EPISODES = new Set(["farreach", "lanternharbor"]);

const FAVORITE_STATIONS = ["lighthouse", "field-notes"];

/** Ada and Ben have begun what the built-in titles say is begun; Cleo starts afresh. */
export const beginTitles = (library: Library, watchState: WatchState) => {
  const viewers = ["Ada", "Ben"].map((name) => findUser(name)!.id);
  const change = (word: string, what: Partial<Watched>) => {
    const item = library.items.get(idOf(word));
    for (const viewer of item ? viewers : []) watchState.change(viewer, item!, what);
  };
  for (const station of FAVORITE_STATIONS) change(station, { IsFavorite: true });
  let lastPlayed = Date.now();
  const playedBefore = () => {
    lastPlayed -= 50 * MINUTE;
    return { PlayCount: 1, LastPlayedDate: dateText(lastPlayed) };
  };

  for (const { id, favorite, inMyList, watched, progress, seasons } of demoTitles()) {
    if (favorite || inMyList) change(id, { IsFavorite: true });
    if (watched) change(id, { Played: true, ...playedBefore() });
    const regular = seasons.filter(({ number }) => number > 0).flatMap(({ episodes }) => episodes);
    const begun = regular.findIndex((episode) => episode.id === progress?.episodeId);
    if (progress && !BETWEEN_EPISODES.has(id)) {
      // The sample films are shorter than the titles say: the same part of them has been seen.
      const position = (progress.positionSec / progress.durationSec) * FILM_SECONDS;
      change(progress.episodeId ?? id, { PlaybackPositionTicks: toTicks(position), ...playedBefore() });
    }
    const seen = regular.filter((episode, index) => episode.watched || index < begun);
    for (const episode of seen.reverse()) change(episode.id, { Played: true, ...playedBefore() });
  }
};
