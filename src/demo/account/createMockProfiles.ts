/*
 * Lets several people share the demo in one browser, keeping the stored list, the PIN locks and
 * the open session in step. Signing in and switching both end in saved, which stores the profile
 * as just used, marks the tab and opens the session. A locked profile takes two calls:
 * checkProfilePin leaves a pass, and switchProfile uses it up. Whether to ask who is watching is
 * decided once, on creation.
 */
import { pageStorage } from "../../platform/storage/pageStorage";
import { tabStorage } from "../../platform/storage/tabStorage";
import { createTabText } from "../../session/createTabText";
import { createProfileLock } from "../../session/profiles/createProfileLock";
import { isPin } from "../../session/profiles/pinRules";
import type { ProfileOperations } from "../../source/contract/profiles";
import { avatarColor } from "../../source/profiles/avatarColor";
import { pickerAtStart } from "../../source/profiles/pickerRules";
import type { DemoFrame } from "../frame/DemoFrame";
import type { DemoSession } from "../frame/DemoSession";
import { type DemoProfile, profileId, readProfiles, sessionOf, writeProfiles } from "./storedProfiles";

const LOCK_PREFIX = "velmoria-demo-lock:";

/** The app's own PIN lock, kept by the page as it is for the demo's own people alone. */
const createDemoLock = () =>
  createProfileLock({
    storage: {
      get: async (id) => pageStorage()?.getItem(LOCK_PREFIX + id) ?? null,
      set: async (id, record) => pageStorage()?.setItem(LOCK_PREFIX + id, record),
      remove: async (id) => pageStorage()?.removeItem(LOCK_PREFIX + id),
    },
  });

/** Opens a profile that is said to be locked but has no PIN of its own. */
const DEMO_PIN = "7905";

/** The people who share the demo in this browser. */
export const createMockProfiles = (
  { session, open, emit }: Pick<DemoFrame, "session" | "open" | "emit">,
  demoPin = DEMO_PIN,
) => {
  const lock = createDemoLock();
  const insideTab = createTabText(tabStorage(), "velmoria-demo-tab-profile");
  /** Profiles whose PIN was entered; each is good for one change to it. */
  const unlocked = new Set<string>();

  // Reading can also write: readProfiles adds the open session to the stored list if it isn't
  // there yet.
  const list = () => readProfiles(session());
  const find = (id: string) => list().find((profile) => profileId(profile) === id);
  const isOpen = (id: string) => {
    const current = session();
    return current !== null && profileId(current) === id;
  };

  // Has to run before the lock is asked about a PIN. A profile can be marked as locked with no PIN
  // record behind it, and then gets the demo's PIN; one that has its own keeps it.
  const prepareLock = async (id: string) => {
    if (find(id)?.locked && !(await lock.isLocked(id, true))) await lock.set(id, demoPin);
  };

  const saved = (entered: DemoSession) => {
    const id = profileId(entered);
    // Read before the list is rewritten, since the session that comes in knows nothing of the
    // lock; without this, signing in again would drop the mark. An old signedOut mark is left
    // behind on purpose of the same rewrite.
    const locked = find(id)?.locked && { locked: true as const };
    const others = list().filter((profile) => profileId(profile) !== id);
    writeProfiles([...others, { ...entered, lastUsedAt: Date.now(), ...locked }]);
    insideTab.write("1");
    open(entered);
  };

  // Between the write and open(null) the list mustn't be read, because readProfiles would put the
  // profile back while its session is open.
  const remove = async (id: string) => {
    writeProfiles(list().filter((profile) => profileId(profile) !== id));
    unlocked.delete(id);
    if (isOpen(id)) open(null);
    await lock.forget(id);
  };

  // The tab's mark has to be read before it is written below, or a first visit with an open
  // session would look like a resumed one.
  const asksAtStart = pickerAtStart({
    profiles: list().length,
    locked: list().some(({ locked }) => locked),
    resumedTab: insideTab.read() === "1",
  });
  // Closes only a profile with a PIN; one without stays open behind the picker.
  const leave = () => {
    const current = session();
    if (current && find(profileId(current))?.locked) open(null);
  };
  if (asksAtStart) leave();
  else if (session()) insideTab.write("1");

  const toTile = (profile: DemoProfile) => ({
    id: profileId(profile),
    userName: profile.userName,
    serverUrl: profile.server,
    avatarColor: profile.avatarColor || avatarColor(profile.userId),
    ...(profile.avatarUrl && { avatarUrl: profile.avatarUrl }),
    signedOut: profile.signedOut === true,
    locked: profile.locked === true,
    active: isOpen(profileId(profile)),
  });

  const api: ProfileOperations = {
    getProfiles: () =>
      list()
        .sort((a, b) => b.lastUsedAt - a.lastUsedAt)
        .map(toTile),
    pickerAtStart: () => asksAtStart,

    async switchProfile(id) {
      const profile = find(id);
      if (!profile || profile.signedOut) return false;
      // Deleting tells whether there was a pass and spends it in the same step, so one PIN entry
      // is good for one switch. Whoever is already inside needs none.
      const wasUnlocked = unlocked.delete(id);
      if (profile.locked && !wasUnlocked && !isOpen(id)) return false;
      saved(sessionOf(profile));
      return true;
    },

    leaveProfile: async () => leave(),

    async checkProfilePin(id, pin) {
      await prepareLock(id);
      const check = await lock.check(id, pin);
      // No pass is left for the open profile, as it would later let somebody return without the
      // PIN.
      if (check.ok && !isOpen(id)) unlocked.add(id);
      return check;
    },

    async profilePinWait(id) {
      await prepareLock(id);
      return lock.waitUntil(id);
    },

    async setProfilePin(pin, currentPin) {
      const current = session();
      if (!current) throw new Error("No profile is open.");
      if (pin !== null && !isPin(pin)) throw new Error("A PIN is 4 digits.");
      const id = profileId(current);
      await prepareLock(id);
      // A PIN that exists can be changed or removed only after the current one was checked; a
      // failed check is returned as it is, and nothing is written.
      if (await lock.isLocked(id, false)) {
        if (!currentPin) throw new Error("The current PIN is needed.");
        const check = await lock.check(id, currentPin);
        if (!check.ok) return check;
      }
      await (pin === null ? lock.forget(id) : lock.set(id, pin));
      const locked = pin === null ? undefined : true;
      writeProfiles(list().map((profile) => (profileId(profile) === id ? { ...profile, locked } : profile)));
      emit();
      return { ok: true };
    },

    async removeProfile(id) {
      await remove(id);
      emit();
    },

    async removeAllProfiles() {
      // The loop runs over the list as it was at the start, while each removal reads and writes
      // the stored one; listeners are told once, at the end.
      for (const profile of list()) await remove(profileId(profile));
      emit();
    },
  };

  return { api, saved };
};

export type MockProfiles = ReturnType<typeof createMockProfiles>;
