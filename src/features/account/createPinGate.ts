import type { SessionServices } from "../../session/createSessionServices";
import { ownerOf } from "../../session/ownerKey";

/** Lets people into the profiles of this device, as far as their PINs are concerned. */
export const createPinGate = ({ sessionStore, profilesStore, profileLock }: SessionServices) => {
  /** Profiles whose PIN was entered; each is good for one change to it. */
  const unlocked = new Set<string>();

  const activeId = () => {
    const { serverUrl, token, userId } = sessionStore.getState();
    return token && userId ? ownerOf(serverUrl, userId) : null;
  };
  const isLocked = (id: string) => {
    const profile = profilesStore.getState().profiles.find((one) => one.id === id);
    return profileLock.isLocked(id, profile?.locked === true);
  };

  return {
    activeId,
    isLocked,
    unlock(id: string) {
      if (id !== activeId()) unlocked.add(id);
    },
    forget: (id: string) => void unlocked.delete(id),
    async mayEnter(id: string) {
      const wasUnlocked = unlocked.delete(id);
      return id === activeId() || wasUnlocked || !(await isLocked(id));
    },
  };
};

export type PinGate = ReturnType<typeof createPinGate>;
