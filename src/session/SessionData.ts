import type { Profile } from "./profiles/Profile";

/** Which server the app talks to, and who is signed in: both `token` and `userId` are set then. */
export type SessionData = {
  /** With its scheme, without a slash at its end. Stays after a sign-out. */
  serverUrl: string;
  /** Held in memory only. */
  token: string | null;
  userId: string | null;
  userName: string | null;
  isAdmin: boolean;
  /** The device as which this session signed in. */
  deviceId: string | null;
};

type SessionActions = {
  setServerUrl(url: string): void;
  syncSessionIdentity(identity: { userId: string; userName: string; isAdmin: boolean }): void;
  open(profile: Profile, token: string | null): void;
  signOut(): void;
};

export type SessionState = SessionData & SessionActions;
