/*
 * Simulates a device's download list in memory. Records are added, paused, resumed and deleted on
 * request, and when the frame simulates, a timer moves the current one forward. The rules for
 * which record runs and which waits lie in the list functions, which return new records for the
 * closure to store. Names and pictures aren't stored but added when the list is read.
 */
import type { DownloadOperations, StartDownloadOptions } from "../../source/contract/downloads";
import type { PlaybackOperations } from "../../source/contract/playback";
import { sameDownload } from "../../source/deviceDownloads/sameDownload";
import type { DemoDownload } from "../frame/DemoDownload";
import type { DemoFrame } from "../frame/DemoFrame";
import { isFlagSet } from "../frame/storedValues";
import { appearanceOf } from "./appearanceOf";
import { builtInDownloads } from "./builtIn";
import { advance, goOn, isDownloading, pauseAll, resumeAll, stopped } from "./downloadList";

const TICK_MS = 1000;
const FILM_GB = 8.9;
const EPISODE_GB = 1.4;

/** Records that fill up as if something came in; nothing is kept on the device. */
export const createMockDownloads = ({
  showcase,
  simulates,
  respond,
  emit,
  onDispose,
  settings,
  titles,
  title,
}: DemoFrame): DownloadOperations & Pick<PlaybackOperations, "getOfflineSubtitleCues"> => {
  // A showcase gives a function too, and its result is this demo's starting list.
  let downloads = (showcase?.downloads ?? builtInDownloads)();

  // Replaces the list and then tells subscribers, in this order, so that whoever reads on hearing
  // of it finds the new state.
  const set = (next: DemoDownload[]) => {
    downloads = next;
    emit("downloads");
  };
  const change = (id: string, changed: (download: DemoDownload) => DemoDownload) =>
    set(downloads.map((download) => (download.id === id ? changed(download) : download)));

  if (simulates) {
    // A step adds 0.02, so a download takes 50 ticks from start to end.
    const timer = setInterval(() => {
      const next = advance(downloads);
      // A null means that nothing is on its way; skipping it spares subscribers an event per
      // second for an unchanged list.
      if (next) set(next);
    }, TICK_MS);
    // Without this the interval would go on changing the list after the demo has ended.
    onDispose(() => clearInterval(timer));
  }

  // The flag is read at each call, so setting it takes effect without opening the demo anew.
  const isProtected = () => !isFlagSet("velmoria:demo-unprotected");
  const assertSignedIn = () => {
    if (isFlagSet("velmoria:demo-download-error")) throw new Error("Sign in to download");
  };

  // Adds one record unless it is there already. A caller who names no version is content with
  // whichever is present, while a named version is compared with those present.
  const start = (titleId: string, episodeId?: string, { quality, versionId }: StartDownloadOptions = {}) => {
    const same = downloads.filter((download) => sameDownload({ titleId, episodeId }, download));
    if (versionId ? same.some((download) => download.versionId === versionId) : same.length > 0) return;

    // The version joins the id just when another copy exists, which keeps the two apart:
    // dl-northlight-movie for a first copy, dl-northlight-movie-northlight-1 beside another. It is
    // defined in that case, as a call without one has returned above.
    const id = ["dl", titleId, episodeId ?? "movie", ...(same.length > 0 ? [versionId] : [])].join("-");
    // While one is running, the newcomer is queued and has no speed, so that two never run at
    // once.
    const waits = downloads.some(isDownloading);
    const download: DemoDownload = {
      id,
      titleId,
      ...(episodeId && { episodeId }),
      quality: quality ?? settings().downloadQuality,
      versionId: versionId ?? title(titleId).versions[0]?.id ?? "",
      sizeGb: episodeId ? EPISODE_GB : FILM_GB,
      progress: 0,
      subtitles: waits ? "queued" : "fetching",
      subtitleLanguages: ["EN"],
      ...(waits ? { state: "queued" } : { state: "downloading", speedMBs: 21.4 }),
    };
    set([...downloads, download]);
  };

  return {
    getDownloads: async () =>
      respond(
        downloads.map((download) => ({ ...download, ...appearanceOf(titles, download.titleId, download.episodeId) })),
      ),
    canDownload: async () => true,
    async getStorage() {
      // Counts what has arrived so far: 1.3 GB at 0.72 adds 0.936, and the built-in list comes to
      // 13.516, shown as 13.5.
      const usedGb = downloads.reduce((sum, { sizeGb, progress }) => sum + sizeGb * progress, 0);
      return respond({
        quotaGb: 240,
        persisted: isProtected(),
        browser: "chrome",
        location: showcase ? "Saved in this browser." : "Demo: nothing is saved to disk.",
        usedByAppGb: Math.round(usedGb * 10) / 10,
        usedByOtherGb: 61,
        freeGb: 176,
      });
    },
    requestPersistentStorage: async () => isProtected(),

    async startDownload(titleId, episodeId, options) {
      // Comes before any change, so a refusal rejects the promise and leaves the list as it was.
      assertSignedIn();
      start(titleId, episodeId, options);
    },
    async startDownloads(titleId, episodeIds, options) {
      assertSignedIn();
      // Each start sees the record that the one before it added, so an episode named twice is
      // added once, and at most the first newcomer runs.
      for (const episodeId of episodeIds) start(titleId, episodeId, options);
    },

    pauseAllDownloads: async () => set(pauseAll(downloads)),
    resumeAllDownloads: async () => set(resumeAll(downloads)),
    pauseDownload: async (id) =>
      change(id, (download) => (download.state === "done" ? download : stopped(download, "paused"))),
    resumeDownload: async (id) =>
      change(id, (download) => (["paused", "failed"].includes(download.state) ? goOn(downloads, download) : download)),
    async deleteDownload(id) {
      downloads = downloads.filter((download) => download.id !== id);
      emit();
    },
    getOfflineSubtitleCues: async () => respond(null),
  };
};
