import { withKnown } from "../../../lib/withKnown";
import { withoutToken } from "../../../lib/withoutToken";
import type { DownloadItem, SyncedDownload } from "../../../source/contract/downloads";
import { type Downloadable, sameDownload } from "../../../source/deviceDownloads/sameDownload";
import type { DownloadRequest, IndexEntry } from "./syncDocuments";

/** A device's downloads as the user's other devices see them. */
export const publishItems = (deviceId: string, items: readonly DownloadItem[], at: number): SyncedDownload[] =>
  items.map(({ titleId, episodeId, name, episodeLabel, image, quality, state, progress, sizeGb }) =>
    withKnown<SyncedDownload>(
      {
        deviceId,
        titleId,
        name: name ?? "",
        quality,
        state,
        progress: Math.round(progress * 1000) / 1000,
        sizeGb,
        updatedAt: at,
      },
      { episodeId, episodeLabel, image: withoutToken(image) },
    ),
  );

/** Those requests that nothing answers yet, each of them once. What failed may be asked for again. */
export const pendingRequests = <Request extends Downloadable>(
  requests: readonly Request[],
  localItems: readonly (Downloadable & Pick<SyncedDownload, "state">)[],
): Request[] =>
  requests.filter(
    (request, place) =>
      !localItems.some((held) => held.state !== "failed" && sameDownload(request, held)) &&
      !requests.slice(0, place).some((earlier) => sameDownload(request, earlier)),
  );

/** A device looks every minute, and a server that restarts or prepares a file needs some of them. */
const MOST_TRIES = 30;

/** Whether the device may still begin it. */
export const isOpen = ({ tries = 0 }: Pick<DownloadRequest, "tries">) => tries < MOST_TRIES;

/** The very same list when the device is in it already. */
export const mergeIndex = (index: readonly IndexEntry[], id: string, at: number): readonly IndexEntry[] =>
  index.some((entry) => entry.id === id) ? index : [...index, { id, addedAt: at }];

const placeholder = (deviceId: string, request: DownloadRequest) => {
  const { titleId, episodeId, name, episodeLabel, image, at } = request;
  const state = isOpen(request) ? "requested" : "failed";
  return withKnown<SyncedDownload>(
    { deviceId, titleId, name, quality: "1080p", state, progress: 0, sizeGb: 0, updatedAt: at },
    { episodeId, episodeLabel, image },
  );
};

/** Adds what devices were asked for and haven't begun. */
export const withRequests = (
  rows: readonly SyncedDownload[],
  requests: ReadonlyMap<string, readonly DownloadRequest[]>,
): SyncedDownload[] => {
  const asked = [...requests].flatMap(([deviceId, inbox]) => {
    const held = rows.filter((row) => row.deviceId === deviceId);
    return pendingRequests(inbox, held).map((request) => placeholder(deviceId, request));
  });
  const isAskedAnew = (row: SyncedDownload) =>
    row.state === "failed" && asked.some((one) => one.deviceId === row.deviceId && sameDownload(one, row));
  return [...rows.filter((row) => !isAskedAnew(row)), ...asked];
};
