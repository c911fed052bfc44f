import type { DeviceFiles } from "../device/createDeviceFiles";
import type { createLocalFolders, LocalFolder } from "../stores/createLocalFolders";

/** What is done with the folders that the user picked. Each `pick` answers whether one was chosen. */
export const createPlaces = (
  device: Pick<DeviceFiles, "pickFolder" | "releaseFolder">,
  folders: ReturnType<typeof createLocalFolders>,
) => {
  /** The platform counts the folders that an app may read, and has room for only so many. */
  const release = (uri: string) => device.releaseFolder(uri).catch(() => {});

  return {
    async addPickedFolder() {
      const picked = await device.pickFolder();
      if (!picked) return false;
      await folders.add(picked);
      return true;
    },

    async pickPlaceAgain({ id, uri }: LocalFolder) {
      const picked = await device.pickFolder();
      if (!picked) return false;
      await folders.pickAgain(id, picked);
      if (picked.uri !== uri) await release(uri);
      return true;
    },

    async removePlace({ id, uri }: LocalFolder) {
      await release(uri);
      await folders.remove(id);
    },
  };
};
