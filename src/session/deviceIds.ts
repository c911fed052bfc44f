import { randomBytes } from "../platform/crypto/randomBytes";

export const DEVICE_ID_STORAGE_KEY = "velmoria-device-id";

const LONGEST = 128;

export const isDeviceId = (text: string) => /^[\w.:-]{8,128}$/.test(text);

const randomSuffix = () => Array.from(randomBytes(6), (byte) => (byte % 36).toString(36)).join("");

/**
 * To a server, each profile on this device is a device of its own: a second sign-in under
 * the same id would end the first one's token.
 */
export const deviceIdForNewProfile = (installId: string, taken: readonly string[], newSuffix = randomSuffix) => {
  let id: string;
  do {
    const suffix = `-${newSuffix()}`;
    id = installId.slice(0, LONGEST - suffix.length) + suffix;
  } while (!isDeviceId(id) || taken.includes(id));
  return id;
};
