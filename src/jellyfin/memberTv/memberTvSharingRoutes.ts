/*
 * Sends the requests about sharing a television service and reads their replies. Reads go through
 * ask; changes go through send, which also takes the values that a refusal mustn't repeat. Where
 * the answer matters it is read and required, and elsewhere change drops it. A failed request
 * rejects with a MemberTvError, whose sentence is the plugin's own or one from the table here.
 */
import { isRecord } from "../../lib/isRecord";
import { serverPath } from "../request/serverPath";
import {
  contentOf,
  createMemberTvCall,
  type MemberTvCallOptions,
  type MemberTvClient,
  required,
} from "./createMemberTvCall";
import { blockedFrom, invitesFrom, joinedFrom, sharingFrom } from "./readRecords";

/**
 * Used when the plugin gives no sentence that may be shown. A status that isn't listed here gets
 * the general FAILED sentence.
 */
const SENTENCES = {
  400: "That didn't look right. Check it and try again.",
  403: "Your account can't use TV sharing.",
  404: "That isn't there any more.",
  409: "They already have or share another TV service. It has to be removed or left first.",
};

/** A refusal that names whom or what was asked for would tell who has an account here. */
const repeatsOf = (sent: readonly string[]) => {
  // Empty values have to go: every sentence includes "", so one of them would hide whatever the
  // plugin says. Lower case on both sides lets "Ann" match "ann".
  const values = sent.map((value) => value.trim().toLowerCase()).filter(Boolean);
  return (sentence: string) => values.some((value) => sentence.toLowerCase().includes(value));
};

/** With whom a service is shared: its owner's side, that of those invited, and the administrators'. */
export const memberTvSharingRoutes = (client: MemberTvClient, options: MemberTvCallOptions = {}) => {
  const call = createMemberTvCall(client, options, SENTENCES);

  const ask = async (path: string) => contentOf(await call(path));
  // The values in sent are for the check alone and aren't transmitted; what the plugin should
  // receive has to be in the path or the body.
  const send = async (method: "POST" | "PUT" | "DELETE", path: string, sent: string[] = [], body?: object) =>
    contentOf(await call(path, { method, body, repeats: repeatsOf(sent) }));
  // The reply still passes through contentOf inside send, so a page in place of JSON rejects here
  // too, though the content isn't used.
  const change = async (...request: Parameters<typeof send>) => {
    await send(...request);
  };

  const membership = (ownerId: string, userId: string) => serverPath`/admin/member-tv/${ownerId}/Members/${userId}`;
  return {
    getSharing: async () => required(sharingFrom(await ask("/MemberTv/Sharing"))),
    invite: async (userName: string) => {
      const reply = await send("POST", "/MemberTv/Sharing/Invites", [userName], { userName });
      // Only sent: true counts as an invite that went out. Any other good reply becomes null, and
      // required turns that into an error.
      required(isRecord(reply) && reply.sent === true ? reply : null);
    },
    cancelInvite: (userName: string) =>
      change("DELETE", `/MemberTv/Sharing/Invites?userName=${encodeURIComponent(userName)}`, [userName]),
    removeMember: async (userId: string) => change("DELETE", serverPath`/MemberTv/Sharing/Members/${userId}`, [userId]),
    markAdminAddsSeen: () => change("POST", "/MemberTv/Sharing/Seen"),

    getInvites: async () => invitesFrom(await ask("/MemberTv/Invites")),
    acceptInvite: async (id: string) =>
      required(joinedFrom(await send("POST", serverPath`/MemberTv/Invites/${id}/Accept`, [id]))),
    // The body always has a boolean: without the option, block is false and the invite is declined
    // without blocking.
    declineInvite: async (id: string, { block }: { block?: boolean } = {}) =>
      change("POST", serverPath`/MemberTv/Invites/${id}/Decline`, [id], { block: block === true }),
    getBlocked: async () => blockedFrom(await ask("/MemberTv/Invites/Blocked")),
    unblock: async (id: string) => change("DELETE", serverPath`/MemberTv/Invites/Blocked/${id}`, [id]),
    leave: () => change("POST", "/MemberTv/Leave"),

    addMemberFor: async (ownerId: string, userId: string) =>
      change("PUT", membership(ownerId, userId), [ownerId, userId]),
    removeMemberFor: async (ownerId: string, userId: string) =>
      change("DELETE", membership(ownerId, userId), [ownerId, userId]),
  };
};
