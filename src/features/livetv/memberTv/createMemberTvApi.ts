/*
 * Turns the plugin's routes into the member TV operations of the source. Each operation goes
 * through a group, which ties a set of routes to the sentences for its failures and has two ways
 * in. `read` gives an empty value while the feature is off, and `change` throws then. Both let
 * errors out only as sentences that can be shown, and a change that worked also expires the
 * channels.
 */
import type { JellyfinClient } from "../../../jellyfin/createJellyfinClient";
import { MemberTvError } from "../../../jellyfin/memberTv/MemberTvError";
import { memberTvRoutes } from "../../../jellyfin/memberTv/memberTvRoutes";
import { memberTvSharingRoutes } from "../../../jellyfin/memberTv/memberTvSharingRoutes";
import type { MemberTvOperations } from "../../../source/contract/memberTv";
import type { SourceContext } from "../../../source/SourceContext";
import { MEMBER_TV_WORDS as WORDS } from "./words";

/**
 * The order matters: status 0 has no reply to quote, and the server's own words go before the
 * general ones. A 429 without words becomes `tooManyTests`, a 500 without words `failed`.
 */
const serviceSentence = (error: unknown) => {
  if (!(error instanceof MemberTvError)) return WORDS.failed;
  const { status, said } = error;
  if (status === 0) return WORDS.unreachable;
  return said ?? { 429: WORDS.tooManyTests, 404: WORDS.off }[status] ?? WORDS.failed;
};

/**
 * Relies on the message that the error already has; the sentence about too many tests would be
 * wrong for an invite.
 */
const sharingSentence = (error: unknown) => (error instanceof MemberTvError ? error.message : WORDS.failed);

export const createMemberTvApi = ({
  client,
  gates,
  expire,
}: Pick<SourceContext, "client" | "gates" | "expire">): MemberTvOperations => {
  /** Where the plugin doesn't offer the feature, nothing is asked: there is nothing to read, and no change works. */
  const group = <Routes>(routesOf: (client: JellyfinClient) => Routes, sentenceOf: (error: unknown) => string) => {
    const ask = async <Answer>(route: (routes: Routes) => Promise<Answer>) => {
      try {
        // The `await` is needed: a promise returned as it is would reject outside this `try`, and
        // its raw error would reach the screen. The client is fetched for each call, and a failure
        // to get it is translated as well.
        return await route(routesOf(client()));
      } catch (error) {
        throw new Error(sentenceOf(error));
      }
    };
    return {
      read: async <Answer>(without: Answer, route: (routes: Routes) => Promise<Answer>) =>
        gates().memberTv ? ask(route) : without,
      change: async <Answer>(route: (routes: Routes) => Promise<Answer>) => {
        if (!gates().memberTv) throw new Error(WORDS.off);
        // If this throws, the line that expires the channels isn't reached, so a refused change
        // leaves them as they are.
        const answer = await ask(route);
        // A service that was added or left brings its channels, or takes them along.
        expire("channels");
        return answer;
      },
    };
  };
  const service = group(memberTvRoutes, serviceSentence);
  const sharing = group(memberTvSharingRoutes, sharingSentence);
  // This group has the client itself for its routes, for calls that aren't the plugin's.
  const server = group((current) => current, serviceSentence);

  return {
    getMemberTvSource: () => service.read(null, ({ getSource }) => getSource()),
    testMemberTvSource: (spec) => service.change(({ testSource }) => testSource(spec)),
    // The name is passed on as it comes, since null and undefined differ: null is sent, undefined
    // drops out of the request.
    saveMemberTvSource: (spec, serviceName) => service.change(({ saveSource }) => saveSource(spec, { serviceName })),
    removeMemberTvSource: () => service.change(({ removeSource }) => removeSource()),

    getMemberTvSharing: () => sharing.read({ members: [], invites: [] }, ({ getSharing }) => getSharing()),
    inviteToMemberTv: (userName) => sharing.change(({ invite }) => invite(userName)),
    cancelMemberTvInvite: (userName) => sharing.change(({ cancelInvite }) => cancelInvite(userName)),
    removeMemberTvMember: (userId) => sharing.change(({ removeMember }) => removeMember(userId)),
    markMemberTvAdminAddsSeen: () => sharing.change(({ markAdminAddsSeen }) => markAdminAddsSeen()),

    getMemberTvInvites: () => sharing.read([], ({ getInvites }) => getInvites()),
    acceptMemberTvInvite: (inviteId) => sharing.change(({ acceptInvite }) => acceptInvite(inviteId)),
    declineMemberTvInvite: (inviteId, block) =>
      sharing.change(({ declineInvite }) => declineInvite(inviteId, { block })),
    getMemberTvBlocked: () => sharing.read([], ({ getBlocked }) => getBlocked()),
    unblockMemberTvOwner: (entryId) => sharing.change(({ unblock }) => unblock(entryId)),
    leaveMemberTv: () => sharing.change(({ leave }) => leave()),

    getMemberTvSources: () => service.read([], ({ listSources }) => listSources()),
    // An account with an empty name is listed by its id, so sorting and display have a text in
    // each case.
    getMemberTvMembers: () =>
      server.read([], async ({ getUsers }) =>
        (await getUsers())
          .map(({ Id, Name }) => ({ id: Id, name: Name || Id }))
          .sort((one, other) => one.name.localeCompare(other.name)),
      ),
    testMemberTvSourceFor: (userId, spec) => service.change(({ testSourceFor }) => testSourceFor(userId, spec)),
    saveMemberTvSourceFor: (userId, spec) => service.change(({ saveSourceFor }) => saveSourceFor(userId, spec)),
    removeMemberTvSourceFor: (userId) => service.change(({ removeSourceFor }) => removeSourceFor(userId)),
    // Changes to somebody else's members use the sharing sentences, unlike those to somebody
    // else's service above.
    addMemberTvMemberFor: (ownerId, userId) => sharing.change(({ addMemberFor }) => addMemberFor(ownerId, userId)),
    removeMemberTvMemberFor: (ownerId, userId) =>
      sharing.change(({ removeMemberFor }) => removeMemberFor(ownerId, userId)),
  };
};
