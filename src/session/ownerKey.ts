/** Names one user on one server, everywhere on the device: "https://media.example|7b2c…". */
export type OwnerKey = string;

const keyOf = (serverUrl: string, userId: string): OwnerKey =>
  `${serverUrl.replace(/\/+$/, "").toLowerCase()}|${userId}`;

/** Keys that outlast a server's move or its new set-up, by what would be the user's key now. */
const kept = new Map<OwnerKey, OwnerKey>();
const userIds = new Map<OwnerKey, string>();

export const ownerOf = (serverUrl: string, userId: string): OwnerKey => {
  const key = keyOf(serverUrl, userId);
  return kept.get(key) ?? key;
};

/** By what id the server knows the owner now. */
export const userIdOf = (owner: OwnerKey): string => userIds.get(owner) ?? owner.slice(owner.lastIndexOf("|") + 1);

/** Gives all that the device keeps under a key to the user who is at this address now. */
export const keepOwner = (owner: OwnerKey, serverUrl: string, userId: string) => {
  kept.set(keyOf(serverUrl, userId), owner);
  userIds.set(owner, userId);
};
