/*
 * Serves the routes between the owner of a television service and those invited to it. An invite
 * is held by user name and becomes a membership by user id when it is accepted. The user is taken
 * from the session throughout, so that nobody can act for somebody else by changing an address.
 * The lists live in the record of households, which the administrators' routes change too.
 */
import { randomId } from "../formats";
import { refuse } from "../plugin/refuse";
import { bodyOf } from "../request/authorization";
import type { Server } from "../Server";
import type { State } from "../state";
import { households, invite, invitesTo, join, nameOf, ownerFor, part, withdrawInvite } from "./households";
import { joinedReply } from "./services";

type Entry = { Params: { id: string } };

/**
 * Looks only among the invites that this user sees, so that the id of somebody else's, or of one
 * from a blocked owner, is answered like one that doesn't exist.
 */
const findInvite = (state: State, userId: string, wanted: string) => {
  const found = invitesTo(households(state), userId).find(({ id }) => id === wanted);
  if (!found) throw refuse(404);
  return found;
};

/** An owner invites others to a service, who accept, decline and leave. */
export const addSharing = ({ app, state }: Server) => {
  const feature = { config: { feature: "memberTv" } } as const;
  const sharing = "/Velmoria/MemberTv/Sharing";
  const invites = "/Velmoria/MemberTv/Invites";

  app.get(sharing, feature, async ({ session }) => {
    const held = households(state);
    const isOwn = ({ ownerId }: { ownerId: string }) => ownerId === session!.user.id;
    return {
      members: held.members
        .filter(isOwn)
        .map(({ userId, addedByAdmin }) => ({ userId, name: nameOf(userId), addedByAdmin })),
      invites: held.invites.filter(isOwn).map(({ userName, expiresAt }) => ({ userName, expiresAt })),
    };
  });
  app.post(`${sharing}/Invites`, feature, async (request) => {
    // A name of nothing but blanks counts as missing.
    const userName = bodyOf(request).text("userName")?.trim();
    if (!userName) throw refuse(400, "Enter their user name, as they sign in.");
    invite(households(state), request.session!.user.id, userName);
    // The same for every name: nobody learns here who has an account.
    return { sent: true };
  });
  app.delete(`${sharing}/Invites`, feature, async ({ session, fields }, reply) => {
    withdrawInvite(households(state), session!.user.id, fields.text("userName") ?? "");
    return reply.code(204).send();
  });
  app.delete<Entry>(`${sharing}/Members/:id`, feature, async ({ session, params }, reply) => {
    // The owner is the one who asks, so only members of their own service can be removed.
    part(households(state), { ownerId: session!.user.id, userId: params.id });
    return reply.code(204).send();
  });
  app.post(`${sharing}/Seen`, feature, async ({ session }, reply) => {
    for (const member of households(state).members) {
      // Changes the held entries in place: from then on a member added by an administrator looks
      // like any other.
      if (member.ownerId === session!.user.id) member.addedByAdmin = false;
    }
    return reply.code(204).send();
  });

  app.get(invites, feature, async ({ session }) => ({
    invites: invitesTo(households(state), session!.user.id).map(({ id, ownerId }) => ({
      id,
      owner: nameOf(ownerId),
      serviceName: households(state).services.get(ownerId)?.serviceName ?? null,
    })),
  }));
  app.post<Entry>(`${invites}/:id/Accept`, feature, async ({ session, params }) => {
    const userId = session!.user.id;
    const { ownerId, userName } = findInvite(state, userId, params.id);
    // Joining comes before the invite is withdrawn. If it is refused because the user has
    // television already, the invite stays and can be accepted later.
    join(households(state), { ownerId, userId }, false, "Remove or leave the TV service you have now first.");
    withdrawInvite(households(state), ownerId, userName);
    // The app gets the same answer as when it asks for its service, and needs no second request.
    return joinedReply(state, userId);
  });
  app.post<Entry>(`${invites}/:id/Decline`, feature, async (request, reply) => {
    const userId = request.session!.user.id;
    // The invite has to be found before the block is added, which would hide it.
    const { ownerId, userName } = findInvite(state, userId, request.params.id);
    withdrawInvite(households(state), ownerId, userName);
    // A block only hides invites from this owner. The owner can go on sending them and gets the
    // usual answer, so that the block isn't given away.
    if (bodyOf(request).flag("block")) households(state).blocked.push({ id: randomId(), ownerId, userId });
    return reply.code(204).send();
  });

  app.get(`${invites}/Blocked`, feature, async ({ session }) => ({
    blocked: households(state)
      .blocked.filter(({ userId }) => userId === session!.user.id)
      .map(({ id, ownerId }) => ({ id, owner: nameOf(ownerId) })),
  }));
  app.delete<Entry>(`${invites}/Blocked/:id`, feature, async ({ session, params }, reply) => {
    const held = households(state);
    // An entry goes only if both the id and the user match; somebody else's id changes nothing and
    // is still answered with 204. Invites sent during the block and still held show up again.
    held.blocked = held.blocked.filter(({ id, userId }) => id !== params.id || userId !== session!.user.id);
    return reply.code(204).send();
  });
  app.post("/Velmoria/MemberTv/Leave", feature, async ({ session }, reply) => {
    const userId = session!.user.id;
    // The owner needn't be named, because a user is in one household at most.
    part(households(state), { ownerId: ownerFor(households(state), userId) ?? "", userId });
    return reply.code(204).send();
  });
};
