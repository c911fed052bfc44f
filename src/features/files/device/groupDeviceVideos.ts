/*
 * Sorts the flat rows of the platform's index into drives, folders and videos, and gives each
 * video its subtitles. Every row is first turned into a place, by volume or by bucket depending on
 * the system version. Videos create the folders and drives they need; subtitles come second,
 * because they only join folders that already hold a video. Sorting comes last, once everything is
 * in place.
 */
import type { SideSubtitle } from "../../../source/contract/playback";
import { byLabel } from "../names/byName";
import { mediaStoreKey } from "../names/fileKeys";
import { videosInOrder } from "../names/videosInOrder";
import { subtitlesAmong } from "../subtitles/sideSubtitlesFor";

/** Where a file of the platform's index lies: by volume on newer systems, by bucket on older ones. */
type IndexPlace = { volume?: string; relativePath?: string; bucketId?: string; bucketName?: string; path?: string };

type IndexSubtitle = IndexPlace & { id: string; name: string; uri: string };
type IndexVideo = IndexSubtitle & { sizeBytes: number; durationMs: number };
type IndexVolume = { uuid: string | null; primary: boolean; label: string };

export type DeviceVideo = {
  key: string;
  name: string;
  uri: string;
  sizeBytes: number;
  durationSec?: number;
  subtitles?: SideSubtitle[];
};
type DeviceFolder = { key: string; label: string; videos: DeviceVideo[] };
type DeviceDrive = { key: string; label: string; own: boolean; folders: DeviceFolder[] };

/** From Android 10 on. */
const HAS_VOLUMES = 29;
const OWN_VOLUME = "external_primary";
const OWN_DRIVE = "own";

type Place = { drive: string; key: string; label: string; volume: string };

/**
 * Volume "1A2B-3C4D" with path "Films/Old/" gives drive "1a2b-3c4d", key "1A2B-3C4D:Films/Old/"
 * and label "Films/Old". Only the drive is put in lower case, to be compared with the volumes'
 * ids. A row without a volume counts as the device's own.
 */
const placeByVolume = ({ volume = "", relativePath = "" }: IndexPlace): Place => ({
  drive: (volume || OWN_VOLUME) === OWN_VOLUME ? OWN_DRIVE : volume.toLowerCase(),
  key: `${volume || OWN_VOLUME}:${relativePath}`,
  label: relativePath.replace(/\/+$/, "") || "Top folder",
  volume: volume || OWN_VOLUME,
});

/**
 * The drive is the part of the path after /storage/: "/storage/1A2B-3C4D/Films/2.mkv" gives
 * "1a2b-3c4d". Paths under emulated or self, and those of another form, belong to the device
 * itself.
 */
const placeByBucket = ({ bucketId = "", bucketName, path = "" }: IndexPlace): Place => ({
  drive: /^\/storage\/(?!emulated\/|self\/)([^/]+)\/./.exec(path)?.[1]?.toLowerCase() ?? OWN_DRIVE,
  key: `bucket:${bucketId}`,
  label: bucketName || "Top folder",
  volume: "external",
});

/**
 * The key is in lower case already, so only the volume's id needs converting. A volume that is
 * unknown or has no label is named by its id, as in "Drive FFFF-0000".
 */
const driveLabel = (key: string, volumes: readonly IndexVolume[]) => {
  if (key === OWN_DRIVE) return "Internal storage";
  const volume = volumes.find(({ primary, uuid }) => !primary && uuid?.toLowerCase() === key);
  return volume?.label || `Drive ${key.toUpperCase()}`;
};

/**
 * The device's own drive comes first; the difference is 0 between two others, which leaves the
 * order to their labels.
 */
const byDrive = (one: DeviceDrive, other: DeviceDrive) => Number(other.own) - Number(one.own) || byLabel(one, other);

/** The videos that the platform knows of, by drive and folder. */
export const groupDeviceVideos = (
  rows: readonly IndexVideo[],
  volumes: readonly IndexVolume[],
  systemVersion: number,
  subtitleRows: readonly IndexSubtitle[] = [],
): DeviceDrive[] => {
  const placeOf = systemVersion >= HAS_VOLUMES ? placeByVolume : placeByBucket;
  const drives = new Map<string, DeviceDrive>();
  const folders = new Map<string, DeviceFolder>();

  // Finds a folder or creates it, along with its drive if that is new too. No drive or folder
  // therefore exists without a video to go in it.
  const folderAt = ({ drive: driveKey, key, label }: Place) => {
    const known = folders.get(key);
    if (known) return known;
    const drive = drives.get(driveKey) ?? {
      key: driveKey,
      label: driveLabel(driveKey, volumes),
      own: driveKey === OWN_DRIVE,
      folders: [],
    };
    const folder: DeviceFolder = { key, label, videos: [] };
    drives.set(driveKey, drive);
    // The drive's list and the map hold the same folder object, so later changes through the map
    // show up in the result.
    drive.folders.push(folder);
    folders.set(key, folder);
    return folder;
  };

  for (const row of rows) {
    const { id, name, uri, sizeBytes, durationMs } = row;
    // Skipped before folderAt is called, or an unusable row would leave an empty folder behind.
    if (!id || !name || !uri) continue;
    const place = placeOf(row);
    const key = mediaStoreKey(place.volume, id);
    // With no known length this is false, and spreading false adds no member.
    const length = durationMs > 0 && { durationSec: durationMs / 1000 };
    folderAt(place).videos.push({ key, name, uri, sizeBytes, ...length });
  }

  const sideFiles = new Map<string, IndexSubtitle[]>();
  for (const row of subtitleRows) {
    const { key } = placeOf(row);
    // A subtitle whose folder holds no video has nothing to belong to.
    if (!row.name || !row.uri || !folders.has(key)) continue;
    const files = sideFiles.get(key);
    if (files) files.push(row);
    else sideFiles.set(key, [row]);
  }
  for (const [key, files] of sideFiles) {
    // Prepared once for a folder, then asked for each of its videos.
    const subtitlesOf = subtitlesAmong(files);
    for (const video of folders.get(key)?.videos ?? []) {
      const subtitles = subtitlesOf(video.name);
      // Videos without a match keep the member unset; toItem later fills in an empty list.
      if (subtitles.length > 0) video.subtitles = subtitles;
    }
  }

  for (const folder of folders.values()) folder.videos = videosInOrder(folder.videos);
  for (const drive of drives.values()) drive.folders.sort(byLabel);
  return [...drives.values()].sort(byDrive);
};
