import type { DemoDownload } from "../frame/DemoDownload";

/** One after another, as on a real device: what comes while one is on its way waits. */
type List = readonly DemoDownload[];

const STEP = 0.02;

export const isDownloading = ({ state }: DemoDownload) => state === "downloading";

export const stopped = (
  { speedMBs: _speed, ...download }: DemoDownload,
  state: DemoDownload["state"],
): DemoDownload => ({
  ...download,
  state,
});

/** Goes on with the download, or queues it behind the one that is on its way. */
export const goOn = (list: List, download: DemoDownload): DemoDownload =>
  list.some(isDownloading) ? stopped(download, "queued") : { ...download, state: "downloading", speedMBs: 22.8 };

export const pauseAll = (list: List) =>
  list.map((download) => (["downloading", "queued"].includes(download.state) ? stopped(download, "paused") : download));

export const resumeAll = (list: List) => {
  const first = list.find(({ state }) => state === "paused");
  return list.map((download) => {
    if (download.state !== "paused") return download;
    return download === first ? goOn(list, download) : stopped(download, "queued");
  });
};

/** A second later. Null when nothing is on its way. */
export const advance = (list: List, random = Math.random): DemoDownload[] | null => {
  const current = list.find(isDownloading);
  if (!current) return null;
  const progress = Math.min(1, current.progress + STEP);
  const isDone = progress > 1 - STEP / 2;
  const next = isDone ? list.find(({ state }) => state === "queued") : undefined;
  return list.map((download) => {
    if (download === next) return { ...download, state: "downloading", subtitles: "fetching", speedMBs: 23.1 };
    if (download !== current) return download;
    if (isDone) return { ...stopped(download, "done"), progress: 1, subtitles: "ready" };
    return { ...download, progress, speedMBs: 22 + Math.round(random() * 60) / 10 };
  });
};
