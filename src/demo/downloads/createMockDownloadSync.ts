/*
 * Keeps a list of other devices and their downloads beside those of this device. A reading joins
 * both: this device's part is made anew from its current downloads, the others' part is held here
 * in memory. Requests for this device go to the ordinary download operations, while those for
 * another are merely recorded.
 */
import { publishItems } from "../../features/downloads/sync/syncRules";
import type {
  DownloadOperations,
  DownloadSyncOperations,
  SyncDevice,
  SyncedDownload,
} from "../../source/contract/downloads";
import { sameDownload } from "../../source/deviceDownloads/sameDownload";
import type { RemoteDownload } from "../frame/DemoDownload";
import type { DemoFrame } from "../frame/DemoFrame";
import { appearanceOf } from "./appearanceOf";
import { builtInDevices, DEVICE_NAME, REMOTE_DOWNLOADS } from "./builtIn";

const THIS_DEVICE = "this-device";

/** The user's other devices, and what they have downloaded. */
export const createMockDownloadSync = (
  { showcase, respond, emit, titles }: DemoFrame,
  { getDownloads, startDownload }: Pick<DownloadOperations, "getDownloads" | "startDownload">,
): DownloadSyncOperations => {
  // Expands a tuple into an item. Name and picture are looked up now and stored with it, unlike
  // this device's downloads, which look theirs up at each reading.
  const remote = (...[deviceId, titleId, episodeId, state, progress, sizeGb]: RemoteDownload): SyncedDownload => ({
    deviceId,
    titleId,
    ...(episodeId && { episodeId }),
    ...appearanceOf(titles, titleId, episodeId),
    quality: "1080p",
    state,
    progress,
    sizeGb,
    updatedAt: Date.now(),
  });

  let name = showcase?.deviceName ?? DEVICE_NAME;
  // An empty list from a showcase counts as an answer, since ?? falls back on null and undefined
  // alone.
  let devices = showcase?.devices?.() ?? builtInDevices(Date.now());
  let items = (showcase?.remote ?? REMOTE_DOWNLOADS).map((download) => remote(...download));

  // A function and not a constant, so that a new name and the present time show in the next
  // reading.
  const thisDevice = (): SyncDevice => ({
    id: THIS_DEVICE,
    name,
    platform: "web",
    current: true,
    lastSeen: Date.now(),
    acceptsRequests: true,
  });

  return {
    async getDownloadSync() {
      const own = publishItems(THIS_DEVICE, await getDownloads(), Date.now());
      return respond({ devices: [thisDevice(), ...devices], items: [...own, ...items] });
    },

    async requestDownload(deviceId, titleId, episodeId) {
      if (deviceId === THIS_DEVICE) return startDownload(titleId, episodeId);
      // One record per device and title or episode is enough, whatever its state: a repeated
      // request ends here without an event.
      const isThere = items.some((item) => item.deviceId === deviceId && sameDownload({ titleId, episodeId }, item));
      if (isThere) return;
      // Makes a new array, so a list that was read earlier keeps its contents. The record stays at
      // "requested" with progress 0, as nothing here moves it on.
      items = [...items, remote(deviceId, titleId, episodeId, "requested", 0, 0)];
      emit("downloads");
    },

    async renameDevice(next) {
      // A name of nothing but blanks brings back the default name.
      name = next.trim() || DEVICE_NAME;
      emit("downloads");
    },

    async forgetDevice(deviceId) {
      // Device and items go together, or items would remain whose device is no longer listed.
      devices = devices.filter(({ id }) => id !== deviceId);
      items = items.filter((item) => item.deviceId !== deviceId);
      emit("downloads");
    },
  };
};
