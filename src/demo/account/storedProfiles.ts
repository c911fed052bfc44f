/*
 * Stores the demo's profiles as one list and turns them into sessions and back. A profile is a
 * session with its last use and marks added, and server and user id together tell it from the
 * others.
 */
import type { DemoSession } from "../frame/DemoSession";
import { readStored, writeStored } from "../frame/storedValues";

const PROFILES_KEY = "velmoria-demo-profiles";

/** Somebody who has signed in to the demo in this browser. */
export type DemoProfile = DemoSession & { lastUsedAt: number; signedOut?: boolean; locked?: true };

/**
 * Takes off what belongs to the list alone, so that a session never carries an old lock or time.
 */
export const sessionOf = ({
  lastUsedAt: _lastUsedAt,
  signedOut: _signedOut,
  locked: _locked,
  ...session
}: DemoProfile): DemoSession => session;

export const profileId = ({ server, userId }: Pick<DemoSession, "server" | "userId">) => `${server}|${userId}`;

export const writeProfiles = (profiles: readonly DemoProfile[]) => writeStored(PROFILES_KEY, profiles);

/** Whoever is signed in is always among them. */
export const readProfiles = (open: DemoSession | null): DemoProfile[] => {
  const stored = readStored<DemoProfile[]>(PROFILES_KEY);
  const profiles = Array.isArray(stored) ? stored : [];
  // An open session that is missing is added and written at once, so reading can change the
  // storage.
  if (!open || profiles.some((profile) => profileId(profile) === profileId(open))) return profiles;
  const all = [...profiles, { ...open, lastUsedAt: Date.now() }];
  writeProfiles(all);
  return all;
};
