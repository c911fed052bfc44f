import { getGenericPassword, resetGenericPassword, STORAGE_TYPE, setGenericPassword } from "react-native-keychain";
import type { CredentialStore } from "./types";

// Encrypted, and readable without the user proving presence: downloads and start-up need tokens on their own.
const storage = STORAGE_TYPE.AES_GCM_NO_AUTH;

export const credentialStore: CredentialStore = {
  read: async (service) => {
    const entry = await getGenericPassword({ service });
    return entry ? entry.password : null;
  },
  save: async (service, account, secret) => Boolean(await setGenericPassword(account, secret, { service, storage })),
  remove: async (service) => {
    await resetGenericPassword({ service });
  },
};
