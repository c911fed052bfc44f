/*
 * Keeps who owns a television service, who shares it and who is invited, and holds the rules for
 * changing that. The routes fetch the held record and pass it to these functions, which refuse a
 * change before they touch anything. A user either owns a service or shares one, never both:
 * `join` sees to one side of this, and saving a service to the other.
 */
import { createMemory } from "../createMemory";
import { dateText, randomId } from "../formats";
import { refuse } from "../plugin/refuse";
import { findUser } from "../sessions/users";
import type { Subscription } from "./askProvider";

const WEEK_MS = 7 * 86_400_000;

type Share = { ownerId: string; userId: string };

export type Service = Subscription & { serviceName: string | null; savedAt: string };

/** Everything known of members' television: services by their owners, and who shares or may share them. */
export const households = createMemory(() => ({
  services: new Map<string, Service>(),
  members: [] as (Share & { addedByAdmin: boolean })[],
  invites: [] as { id: string; ownerId: string; userName: string; expiresAt: string }[],
  blocked: [] as (Share & { id: string })[],
}));

type Households = ReturnType<typeof households>;

export const nameOf = (userId: string) => findUser(userId)?.name ?? null;

/**
 * Answers a new list, so that the caller has to put it back into the record.
 */
const without = <Entry>(entries: readonly Entry[], isIt: (entry: Entry) => boolean) =>
  entries.filter((entry) => !isIt(entry));

const isShare =
  ({ ownerId, userId }: Share) =>
  (share: Share) =>
    share.ownerId === ownerId && share.userId === userId;

/**
 * The first match is enough, because `join` lets nobody into a second household.
 */
export const ownerFor = ({ members }: Households, userId: string) =>
  members.find((member) => member.userId === userId)?.ownerId;

export const hasTelevision = (held: Households, userId: string) =>
  held.services.has(userId) || ownerFor(held, userId) !== undefined;

/**
 * A member is looked up under the owner, an owner under their own id.
 */
export const receivesSubscription = (held: Households, userId: string) =>
  held.services.get(ownerFor(held, userId) ?? userId)?.state === "working";

/** Whoever shares it has none from then on. */
export const removeService = (held: Households, owner: string) => {
  // `delete` tells whether there was a service, so that an unknown owner is refused before the
  // lists change. Blocks outlast the service.
  if (!held.services.delete(owner)) throw refuse(404, "There is no TV service to remove.");
  held.members = without(held.members, ({ ownerId }) => ownerId === owner);
  held.invites = without(held.invites, ({ ownerId }) => ownerId === owner);
};

export const join = (held: Households, share: Share, addedByAdmin: boolean, refusal?: string) => {
  if (!held.services.has(share.ownerId) || !findUser(share.userId)) throw refuse(404);
  // Owners have television too, so nobody can join their own service.
  if (hasTelevision(held, share.userId)) throw refuse(409, refusal);
  held.members.push({ ...share, addedByAdmin });
};

export const part = (held: Households, share: Share) => {
  // Taking out a share that isn't there would pass silently, hence the check.
  if (!held.members.some(isShare(share))) throw refuse(404);
  held.members = without(held.members, isShare(share));
};

export const withdrawInvite = (held: Households, owner: string, name: string) => {
  held.invites = without(
    held.invites,
    ({ ownerId, userName }) => ownerId === owner && userName.toLowerCase() === name.toLowerCase(),
  );
};

export const invite = (held: Households, ownerId: string, userName: string) => {
  if (!held.services.has(ownerId)) throw refuse(404);
  // A second invite to the same name, whatever its capitals, replaces the first and starts a new
  // week.
  withdrawInvite(held, ownerId, userName);
  held.invites.push({ id: randomId(), ownerId, userName, expiresAt: dateText(Date.now() + WEEK_MS) });
};

/** The invites that a user sees: none from owners whom they have blocked. */
export const invitesTo = ({ invites, blocked }: Households, userId: string) =>
  invites.filter(
    ({ ownerId, userName }) => findUser(userName)?.id === userId && !blocked.some(isShare({ ownerId, userId })),
  );
