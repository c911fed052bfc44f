import { createContext, type ReactNode, useContext, useLayoutEffect, useState } from "react";
import { createStore, type StoreApi, useStore } from "zustand";
import { useShallow } from "zustand/react/shallow";
import type { DownloadItem } from "../contract/downloads";
import { useFeatures } from "../hooks/useFeatures";
import { query } from "../query/query";
import { useQuery } from "../query/useQuery";
import { type Downloadable, sameDownload } from "./sameDownload";

/** The signed-in user's downloads on this device, newest first. */
const downloadsQuery = query({ key: "downloads", load: (source) => source.getDownloads() });

type Downloads = { items: readonly DownloadItem[]; loaded: boolean };

const NONE: Downloads = { items: [], loaded: false };
const offQuery = query<DownloadItem[]>({ key: "downloads-off", load: async () => [] });

const DownloadsContext = createContext<StoreApi<Downloads>>(createStore(() => NONE));

/**
 * Asks once for the whole app which downloads this device has. While one of them arrives, that changes twice a second:
 * what is drawn below selects its part, and is drawn again only when that changes.
 */
export const DownloadsProvider = ({ children }: { children: ReactNode }) => {
  const isOffered = useFeatures().downloads;
  const { data } = useQuery(isOffered ? downloadsQuery : offQuery);
  const [store] = useState(() => createStore(() => NONE));
  useLayoutEffect(() => store.setState(data ? { items: data, loaded: true } : NONE), [store, data]);
  return <DownloadsContext value={store}>{children}</DownloadsContext>;
};

/** What `select` makes of the device's downloads. Lists count as changed only when an entry did. */
export const useDownloads = <Selected,>(select: (items: readonly DownloadItem[]) => Selected): Selected =>
  useStore(
    useContext(DownloadsContext),
    useShallow(({ items }: Downloads) => select(items)),
  );

/** False until the device has answered. */
export const useDownloadsLoaded = () => useStore(useContext(DownloadsContext), ({ loaded }) => loaded);

/** The copies of a film or an episode, finished or not. */
export const useDownloadsFor = (titleId: string, episodeId?: string) => {
  const wanted: Downloadable = { titleId, episodeId };
  return useDownloads((items) => items.filter((item) => sameDownload(item, wanted)));
};

/** The copy that tells how far a film or an episode is: a finished one, if there is any. */
export const useDownloadFor = (titleId: string, episodeId?: string): DownloadItem | undefined => {
  const copies = useDownloadsFor(titleId, episodeId);
  return copies.find(({ state }) => state === "done") ?? copies[0];
};
