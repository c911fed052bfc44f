import { createStore, type StoreApi } from "zustand/vanilla";
import { createQueue } from "../../lib/createQueue";
import { errorName } from "../../lib/errorName";
import type { KeyValueStorage, StorageListener } from "../../platform/storage/types";
import type { TokenStore } from "../createTokenStore";
import { deviceIdForNewProfile } from "../deviceIds";
import { keepOwner, ownerOf } from "../ownerKey";
import { createProfilesDocument } from "./createProfilesDocument";
import type { Profile } from "./Profile";
import {
  dropProfile,
  dropRevoke,
  noteDeviceId,
  PROFILES_KEY,
  patchProfile,
  putProfile,
  queueRevoke,
  type RevokeEntry,
} from "./profilesDocument";

/** A sign-in that a server has accepted. */
export type SignInRecord = {
  serverUrl: string;
  userId: string;
  userName: string;
  isAdmin: boolean;
  deviceId: string;
  token: string;
  avatar?: string | null;
};

/** What became of a profile whose token its server refused. */
type SignedOutOutcome =
  | { kind: "removed" | "signed-out" }
  /** The profile was signed in again meanwhile. */
  | { kind: "newer"; token: string; profile: Profile };

type ProfilesState = {
  profiles: Profile[];
  toRevoke: RevokeEntry[];
  /** False until the first load has ended. */
  loaded: boolean;

  /** Once everything asked before has ended. */
  whenLoaded(): Promise<void>;
  newDeviceId(): Promise<string>;
  /** `beforeShown` is called with the new profile before the list shows it. */
  add(signIn: SignInRecord, beforeShown?: (profile: Profile) => void): Promise<Profile>;
  setLocked(profileId: string, locked: boolean): Promise<void>;
  /** Has every tab close the profile's session. Its token stays. */
  leave(profileId: string): Promise<void>;
  setIdentity(profileId: string, identity: Pick<Profile, "userName" | "isAdmin" | "avatar">): Promise<void>;
  /** The refused token stays: with it, the profile can still be opened where the server can't be reached. */
  markSignedOut(profileId: string, refusedToken: string): Promise<SignedOutOutcome>;
  /** Removes a profile and keeps its token until the server has been told to end it. */
  retire(profileId: string): Promise<void>;
  revoked(tokenKey: string): Promise<void>;
  /** Looks neither at the profile's state nor at its lock. */
  switchTo(profileId: string): Promise<{ profile: Profile; token: string | null } | null>;
  tokenOf(key: string): Promise<string | null>;
  /** Moves the session of a release without profiles into a profile; null when that failed. */
  upgrade(session: Omit<SignInRecord, "deviceId" | "avatar">): Promise<Profile | null>;
};

export type ProfilesStore = StoreApi<ProfilesState>;

type ProfilesStoreOptions = {
  storage: KeyValueStorage;
  tokens: TokenStore;
  installDeviceId(): Promise<string>;
  lock?: { forget(profileId: string): Promise<void> };
  now?: () => number;
  log?: (text: string) => void;
  /** Tells of changes that others make to the storage. */
  watch?: (listener: StorageListener) => void;
  suffix?: () => string;
};

export const createProfilesStore = ({
  storage,
  tokens,
  installDeviceId,
  lock,
  now = Date.now,
  log = console.warn,
  watch,
  suffix,
}: ProfilesStoreOptions): ProfilesStore => {
  const inTurn = createQueue();

  const warn = (what: string, error: unknown) => log(`Profiles: couldn't ${what} (${errorName(error)}).`);
  const attempt = async (what: string, task: () => Promise<unknown> | undefined) => {
    try {
      await task();
      return true;
    } catch (error) {
      warn(what, error);
      return false;
    }
  };

  const document = createProfilesDocument({
    storage,
    warn,
    onChange: ({ profiles, toRevoke }) => {
      for (const { id, serverUrl, userId } of profiles) keepOwner(id, serverUrl, userId);
      store.setState({ profiles, toRevoke, loaded: true });
    },
  });
  const find = async (profileId: string) => (await document.read()).profiles.find(({ id }) => id === profileId);
  const tokenOrNull = (key: string) => tokens.get(key).catch(() => null);

  /** Sets a token aside for its logout on the server. */
  const keepForRevoke = async (what: string, { serverUrl, deviceId }: Profile, token: string) => {
    const entry = { serverUrl, deviceId, tokenKey: `revoke:${deviceId}` };
    return (await attempt(what, () => tokens.set(entry.tokenKey, token))) ? entry : null;
  };

  const reload = () => inTurn(document.reload);

  const store = createStore<ProfilesState>()(() => ({
    profiles: [],
    toRevoke: [],
    loaded: false,

    whenLoaded: () => inTurn(() => {}),

    // Noted before any sign-in uses it: one that is given up never leaves its id to another profile.
    newDeviceId: () =>
      inTurn(async () => {
        const installId = await installDeviceId();
        const { deviceIds, profiles } = await document.read();
        const taken = [...deviceIds, ...profiles.map(({ deviceId }) => deviceId)];
        const deviceId = deviceIdForNewProfile(installId, taken, suffix);
        await document.change(noteDeviceId(deviceId));
        return deviceId;
      }),

    add: ({ token, avatar, ...signIn }, beforeShown) =>
      inTurn(async () => {
        const id = ownerOf(signIn.serverUrl, signIn.userId);
        const existing = await find(id);
        const replaced = existing && existing.deviceId !== signIn.deviceId ? await tokenOrNull(id) : null;
        const revoke =
          existing && replaced && replaced !== token
            ? await keepForRevoke("keep the replaced token", existing, replaced)
            : null;
        await attempt("save the token", () => tokens.set(id, token));
        const profile: Profile = {
          id,
          ...signIn,
          avatar: avatar ?? existing?.avatar ?? null,
          lastUsedAt: now(),
          state: "ready",
          ...(existing?.locked && { locked: true }),
        };
        await document.change(
          (stored) => {
            const next = noteDeviceId(signIn.deviceId)(putProfile(profile)(stored));
            return revoke ? queueRevoke(revoke)(next) : next;
          },
          () => beforeShown?.(profile),
        );
        return profile;
      }),

    setLocked: (profileId, locked) =>
      inTurn(async () => {
        await document.change(patchProfile(profileId, { locked }));
      }),

    leave: (profileId) =>
      inTurn(async () => {
        await document.change(patchProfile(profileId, { leftAt: now() }));
      }),

    setIdentity: (profileId, identity) =>
      inTurn(async () => {
        await document.change(patchProfile(profileId, identity));
      }),

    markSignedOut: (profileId, refusedToken) =>
      inTurn(async () => {
        const profile = await find(profileId);
        if (!profile) return { kind: "removed" };
        const token = await tokenOrNull(profileId);
        if (token && token !== refusedToken) return { kind: "newer", token, profile };
        if (profile.state !== "signed-out") await document.change(patchProfile(profileId, { state: "signed-out" }));
        return { kind: "signed-out" };
      }),

    retire: (profileId) =>
      inTurn(async () => {
        const profile = await find(profileId);
        const token = await tokenOrNull(profileId);
        const revoke = profile && token ? await keepForRevoke("keep the token to revoke", profile, token) : null;
        await attempt("remove the token", () => tokens.remove(profileId));
        await attempt("remove the lock", () => lock?.forget(profileId));
        await document.change((stored) => {
          const next = dropProfile(profileId)(stored);
          return revoke ? queueRevoke(revoke)(next) : next;
        });
      }),

    revoked: (tokenKey) =>
      inTurn(async () => {
        await attempt("remove the revoked token", () => tokens.remove(tokenKey));
        await document.change(dropRevoke(tokenKey));
      }),

    switchTo: (profileId) =>
      inTurn(async () => {
        const profile = await find(profileId);
        if (!profile) return null;
        const token = await tokenOrNull(profileId);
        const lastUsedAt = now();
        await document.change(patchProfile(profileId, { lastUsedAt }));
        return { profile: { ...profile, lastUsedAt }, token };
      }),

    tokenOf: (key) => inTurn(() => tokens.get(key)),

    upgrade: ({ token, ...session }) =>
      inTurn(async () => {
        const id = ownerOf(session.serverUrl, session.userId);
        try {
          // The token was issued to the installation itself, before profiles had ids of their own.
          const deviceId = await installDeviceId();
          await tokens.set(id, token);
          const saved = await document.change((stored) =>
            stored.profiles.some((profile) => profile.id === id)
              ? stored
              : noteDeviceId(deviceId)(
                  putProfile({ id, ...session, deviceId, avatar: null, lastUsedAt: now(), state: "ready" })(stored),
                ),
          );
          const profile = await find(id);
          if (!saved || !profile || (await tokens.get(id)) !== token) throw new Error("The profile didn't read back.");
          return profile;
        } catch (error) {
          warn("move the saved sign-in to a profile", error);
          return null;
        }
      }),
  }));

  reload();
  watch?.((key) => {
    if (key === null || key === PROFILES_KEY) reload();
  });
  return store;
};
