import type { NamedDevice } from "../../../platform/device/types";
import type { KeyValueStorage } from "../../../platform/storage/types";

const NAME_KEY = "velmoria-device-name";
const LONGEST_NAME = 40;

type OwnDeviceParts = {
  installId: () => string;
  storage: KeyValueStorage;
  /** What the device is called until its user names it. */
  nameDevice: () => NamedDevice;
};

/** This device among the user's devices. */
export const createOwnDevice = ({ installId, storage, nameDevice }: OwnDeviceParts) => ({
  async read() {
    const { name, platform } = nameDevice();
    const given = await Promise.resolve()
      .then(() => storage.getItem(NAME_KEY))
      .catch(() => null);
    return { id: installId(), name: given?.trim() || name, platform };
  },

  /** Without a storage it keeps the name that it has. */
  async rename(name: string) {
    const given = name.trim().slice(0, LONGEST_NAME);
    try {
      await (given ? storage.setItem(NAME_KEY, given) : storage.removeItem(NAME_KEY));
    } catch {}
  },
});

export type OwnDevice = ReturnType<typeof createOwnDevice>;
