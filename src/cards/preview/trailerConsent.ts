import { useSyncExternalStore } from "react";
import { createSignal } from "../../lib/createSignal";
import { pageStorage } from "../../platform/storage/pageStorage";
import type { PageStorage } from "../../platform/storage/types";

const TRAILER_CONSENT_KEY = "velmoria:trailer-consent";

const readConsent = (storage?: PageStorage) => {
  try {
    return storage?.getItem(TRAILER_CONSENT_KEY) === "yes";
  } catch {
    return false;
  }
};

/** Whether the user lets the outside video service show trailers, and keep data on this device for that. */
export const trailerConsentStore = (storage?: PageStorage) => {
  const changed = createSignal();
  let given = readConsent(storage);

  const set = (value: boolean) => {
    if (value === given) return;
    given = value;
    try {
      if (value) storage?.setItem(TRAILER_CONSENT_KEY, "yes");
      else storage?.removeItem(TRAILER_CONSENT_KEY);
    } catch {
      // A full or forbidden storage: the choice holds until the app ends.
    }
    changed.tell();
  };

  return {
    allowed: () => given,
    allow: () => set(true),
    set,
    subscribe: changed.listen,
  };
};

export const {
  allowed: trailersAllowed,
  allow: allowTrailers,
  set: setTrailersAllowed,
  subscribe: onTrailerConsent,
} = trailerConsentStore(pageStorage());

export const useTrailersAllowed = () => useSyncExternalStore(onTrailerConsent, trailersAllowed);
