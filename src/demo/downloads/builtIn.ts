/*
 * Supplies the downloads and devices that the demo begins with when no showcase brings its own.
 * Downloads and devices come from functions, so each demo gets fresh objects, and the devices'
 * times are counted back from the moment passed in. The remote downloads are bare tuples that the
 * download sync expands into items.
 */
import type { DownloadItem, SyncDevice } from "../../source/contract/downloads";
import type { DemoDownload, RemoteDownload } from "../frame/DemoDownload";

export const DEVICE_NAME = "Chrome on Windows";

const HOUR_MS = 3_600_000;

/**
 * A finished episode gets progress 1 and ready subtitles, any other state 0 and queued ones.
 * Episode 4 is under way, so the list overrides its progress, speed and subtitles.
 */
const episode = (number: number, sizeGb: number, state: DownloadItem["state"] = "done"): DemoDownload => ({
  id: `dl-quiet-${number}`,
  titleId: "quietfloor",
  episodeId: `quietfloor-s1e${number}`,
  versionId: "qf-2",
  quality: "1080p",
  sizeGb,
  progress: state === "done" ? 1 : 0,
  state,
  subtitles: state === "done" ? "ready" : "queued",
  subtitleLanguages: ["EN"],
});

/** Two thirds of a season are here, and the rest is on its way. */
export const builtInDownloads = (): DemoDownload[] => [
  {
    id: "dl-northlight",
    titleId: "northlight",
    versionId: "northlight-3",
    quality: "1080p",
    sizeGb: 8.48,
    progress: 1,
    state: "done",
    subtitles: "ready",
    subtitleLanguages: ["EN", "ES"],
  },
  episode(1, 1.4),
  episode(2, 1.3),
  episode(3, 1.4),
  { ...episode(4, 1.3, "downloading"), progress: 0.72, speedMBs: 24.6, subtitles: "fetching" },
  episode(5, 1.4, "queued"),
  episode(6, 1.3, "queued"),
];

/**
 * The ids must match the first entry of the REMOTE_DOWNLOADS tuples, by which a device's items are
 * found and removed.
 */
export const builtInDevices = (now: number): SyncDevice[] => [
  {
    id: "dev-tv",
    name: "Living room TV",
    platform: "tv",
    current: false,
    lastSeen: now - 3 * HOUR_MS,
    acceptsRequests: true,
  },
  {
    id: "dev-phone",
    name: "Ada's phone",
    platform: "android",
    current: false,
    lastSeen: now - 90_000,
    acceptsRequests: true,
  },
];

/**
 * The order is device, title, episode, state, progress from 0 to 1, and size in GB; a film has
 * undefined for its episode.
 */
export const REMOTE_DOWNLOADS: readonly RemoteDownload[] = [
  ["dev-tv", "northlight", undefined, "done", 1, 8.48],
  ["dev-tv", "glasscity", undefined, "done", 1, 9.1],
  ["dev-tv", "emberline", "emberline-s1e1", "done", 1, 1.2],
  ["dev-tv", "emberline", "emberline-s1e2", "done", 1, 1.2],
  ["dev-phone", "quietfloor", "quietfloor-s1e1", "done", 1, 1.4],
  ["dev-phone", "quietfloor", "quietfloor-s1e2", "downloading", 0.41, 1.3],
];
