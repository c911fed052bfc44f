import type { DownloadSync } from "../../../source/contract/downloads";
import type { Source } from "../../../source/contract/Source";
import { useCurrent } from "../../../source/hooks/useCurrent";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";

/** `others` leaves out this device, so that it stays the same while something downloads here. */
export type SyncAnswer = DownloadSync & {
  others: DownloadSync;
  /** There will be devices, this one at least. */
  awaited?: boolean;
};

const NOTHING: SyncAnswer = { devices: [], items: [], others: { devices: [], items: [] } };
const AWAITED: SyncAnswer = { ...NOTHING, awaited: true };

const load = async (source: Source): Promise<SyncAnswer> => {
  const { devices, items } = await source.getDownloadSync();
  const ownId = devices.find(({ current }) => current)?.id;
  return {
    devices,
    items,
    others: {
      devices: devices.filter(({ current }) => !current),
      items: items.filter(({ deviceId }) => deviceId !== ownId),
    },
  };
};

/** The user's devices, and what each of them holds. */
export const useDownloadSync = (): SyncAnswer => {
  const isOffered = useFeatures().downloads;
  const { data, loading, reload } = useQuery(
    query({
      key: "download-sync",
      deps: [isOffered],
      ownAnswerOnly: true, // The place of the devices is kept from when the first of them is known to come.
      topics: ["features", "downloads"],
      load: async (source) => (isOffered ? load(source) : NOTHING),
    }),
  );
  useCurrent(reload);
  return data ?? (isOffered && loading ? AWAITED : NOTHING);
};
