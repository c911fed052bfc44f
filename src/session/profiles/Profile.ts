import type { OwnerKey } from "../ownerKey";

/** One remembered sign-in on this device: one user on one server. */
export type Profile = {
  id: OwnerKey;
  serverUrl: string;
  userId: string;
  userName: string;
  isAdmin: boolean;
  /** The device that this sign-in is to the server; every profile has its own. */
  deviceId: string;
  /** The tag of the user's picture on the server. */
  avatar: string | null;
  /** In milliseconds since the epoch. */
  lastUsedAt: number;
  /** "signed-out" when the server refused the token or the device lost it. */
  state: "ready" | "signed-out";
  locked?: boolean;
  /** When somebody last left it, locked as it is, in milliseconds since the epoch. All tabs close it then. */
  leftAt?: number;
};

/** Most recent first. */
export const byLastUse = (profiles: readonly Profile[]): Profile[] =>
  [...profiles].sort((a, b) => b.lastUsedAt - a.lastUsedAt);
