import { ownerOf } from "../../session/ownerKey";
import type { DownloadsStore } from "./records/createDownloadsStore";
import type { DownloadRecord } from "./records/DownloadRecord";
import { titleIdOf } from "./records/recordKeys";

/** What the records say at once of one user's downloads, of those of whoever is signed in when none is named. */
export const createOwnDownloads = (store: DownloadsStore, signedIn: () => string) => {
  const records = (owner = signedIn()): DownloadRecord[] =>
    store.getState().downloads.filter(({ serverUrl, userId }) => ownerOf(serverUrl, userId) === owner);

  return {
    records,
    titleIds: (owner?: string): ReadonlySet<string> => new Set(records(owner).map(titleIdOf)),
    savedEpisodes: (wantedId: string) =>
      records()
        .filter(({ type, seriesId }) => type === "Episode" && seriesId === wantedId)
        .map(({ itemId, seasonId }) => ({ itemId, seasonId })),
    /** The first finished copy of an item, or the one named. */
    finished: (wantedId: string, recordId?: string) =>
      records().find(
        ({ id, itemId, status }) => itemId === wantedId && status === "completed" && (!recordId || id === recordId),
      ),
  };
};

export type OwnDownloads = ReturnType<typeof createOwnDownloads>;
