/*
 * Brings the members' own television sources, their sharing and their administration into the app.
 * The operations are names in front of `createMemberTvApi`, which is imported when one is needed.
 * There are no screens here, as the view supplies parts for other screens to draw.
 */
import { loadedLater } from "../../lib/loadedLater";
import type { MemberTvOperations } from "../../source/contract/memberTv";
import type { Feature } from "./Feature";

/** Television subscriptions of the server's members. */
export const memberTv = {
  flags: ["memberTv"],
  // A new operation has to be named here as well as made in `createMemberTvApi`, since this list
  // is what callers see before the import.
  data: (context) => ({
    operations: loadedLater<MemberTvOperations>(
      {
        getMemberTvSource: true,
        testMemberTvSource: true,
        saveMemberTvSource: true,
        removeMemberTvSource: true,
        getMemberTvSharing: true,
        inviteToMemberTv: true,
        cancelMemberTvInvite: true,
        removeMemberTvMember: true,
        markMemberTvAdminAddsSeen: true,
        getMemberTvInvites: true,
        acceptMemberTvInvite: true,
        declineMemberTvInvite: true,
        getMemberTvBlocked: true,
        unblockMemberTvOwner: true,
        leaveMemberTv: true,
        getMemberTvSources: true,
        getMemberTvMembers: true,
        testMemberTvSourceFor: true,
        saveMemberTvSourceFor: true,
        removeMemberTvSourceFor: true,
        addMemberTvMemberFor: true,
        removeMemberTvMemberFor: true,
      },
      async () => (await import("../../features/livetv/memberTv/createMemberTvApi")).createMemberTvApi(context),
    ),
  }),
  // The view may turn out empty, depending on the build. The operations above are there either
  // way.
  view: async () => (await import("./memberTvView")).memberTvView,
} satisfies Feature;
