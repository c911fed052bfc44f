import type { KeyValueStorage } from "../../platform/storage/types";
import { PROFILES_KEY, type ProfilesChange, type ProfilesDocument, parseProfiles } from "./profilesDocument";

type Options = {
  storage: KeyValueStorage;
  warn(what: string, error: unknown): void;
  onChange(document: ProfilesDocument): void;
};

/**
 * The stored list of profiles. Each change reads it afresh, as another tab may have written it.
 * A document that can't be read is not written over: the change is shown, and made again on
 * what the storage holds as soon as that can be read.
 */
export const createProfilesDocument = ({ storage, warn, onChange }: Options) => {
  let held = parseProfiles(null);
  let unsaved: ProfilesChange[] = [];

  const readStored = async () => {
    try {
      return parseProfiles(await storage.getItem(PROFILES_KEY));
    } catch (error) {
      warn("read the list", error);
      return null;
    }
  };
  const withUnsaved = (stored: ProfilesDocument) =>
    unsaved.reduce((document, makeChange) => makeChange(document), stored);

  const read = async () => {
    const stored = await readStored();
    return stored ? withUnsaved(stored) : held;
  };
  const publish = (document: ProfilesDocument) => {
    held = document;
    onChange(document);
  };

  return {
    read,

    reload: async () => publish(await read()),

    /** Answers whether the storage has taken it. `beforeShown` is called before anybody hears of the change. */
    change: async (makeChange: ProfilesChange, beforeShown?: () => void) => {
      const stored = await readStored();
      const document = makeChange(stored ? withUnsaved(stored) : held);
      unsaved.push(makeChange);
      if (stored) {
        try {
          await storage.setItem(PROFILES_KEY, JSON.stringify(document));
          unsaved = [];
        } catch (error) {
          warn("save the list", error);
        }
      }
      beforeShown?.();
      publish(document);
      return unsaved.length === 0;
    },
  };
};
