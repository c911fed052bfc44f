import type { Title } from "../../../source/contract/titles";
import { withoutPlace } from "../../../source/titleRecords";

export type OfflineTitleEntry = { key: string; owner: string; id: string; title: Title; savedAt: number };

/** Of the first release, which kept one copy for everybody. */
export type SharedTitleEntry = Pick<OfflineTitleEntry, "id" | "title" | "savedAt">;

/** By title, whose downloads there are of it. */
export type TitleOwners = ReadonlyMap<string, ReadonlySet<string>>;

export const entryKey = (owner: string, titleId: string) => `${owner}|${titleId}`;

const withoutPersonal = (title: Title): Title => ({
  ...withoutPlace(title),
  favorite: false,
  watched: false,
  inMyList: false,
  seasons: title.seasons.map((season) => ({
    ...season,
    episodes: season.episodes.map(({ progressSec: _seconds, ...episode }) => ({
      ...episode,
      watched: false,
      favorite: false,
    })),
  })),
});

/** Gives each owner of downloads a copy. One that several shared tells nothing of what any of them watched. */
export const divideSharedTitles = (shared: readonly SharedTitleEntry[], ownersOf: TitleOwners): OfflineTitleEntry[] =>
  shared.flatMap(({ id, title, savedAt }) => {
    const owners = [...(ownersOf.get(id) ?? [])];
    const copy = owners.length > 1 ? withoutPersonal(title) : title;
    return owners.map((owner) => ({ key: entryKey(owner, id), owner, id, title: copy, savedAt }));
  });
