import type {
  MemberTvBlockedOwner,
  MemberTvInvite,
  MemberTvJoined,
  MemberTvSharing,
  MemberTvSourceRow,
  MemberTvSourceSpec,
  MemberTvSummary,
  MemberTvTestResult,
} from "../../jellyfin/memberTv/records";

// The plugin's records are the app's own: they are read field by field where they arrive.
export type * from "../../jellyfin/memberTv/records";

/** Somebody whom an administrator can choose. */
export type MemberTvChoice = { id: string; name: string };

/**
 * Television subscriptions that members add and share. What fails says why in a sentence for people. Nothing here is
 * announced: whoever changes something reads it again.
 */
export type MemberTvOperations = {
  /** The user's own service, or the one that is shared with them. */
  getMemberTvSource(): Promise<MemberTvSummary | MemberTvJoined | null>;
  testMemberTvSource(spec: MemberTvSourceSpec): Promise<MemberTvTestResult>;
  /** Without a name the service keeps the one it has; null takes it away. */
  saveMemberTvSource(spec: MemberTvSourceSpec, serviceName?: string | null): Promise<MemberTvSummary>;
  removeMemberTvSource(): Promise<void>;

  getMemberTvSharing(): Promise<MemberTvSharing>;
  /** Settles the same whether or not somebody has that name. */
  inviteToMemberTv(userName: string): Promise<void>;
  cancelMemberTvInvite(userName: string): Promise<void>;
  removeMemberTvMember(userId: string): Promise<void>;
  /** The owner has seen whom administrators added. */
  markMemberTvAdminAddsSeen(): Promise<void>;

  getMemberTvInvites(): Promise<MemberTvInvite[]>;
  acceptMemberTvInvite(inviteId: string): Promise<MemberTvJoined>;
  /** `block` hides further invites from the same owner. */
  declineMemberTvInvite(inviteId: string, block: boolean): Promise<void>;
  getMemberTvBlocked(): Promise<MemberTvBlockedOwner[]>;
  unblockMemberTvOwner(entryId: string): Promise<void>;
  leaveMemberTv(): Promise<void>;

  // For administrators.
  getMemberTvSources(): Promise<MemberTvSourceRow[]>;
  getMemberTvMembers(): Promise<MemberTvChoice[]>;
  testMemberTvSourceFor(userId: string, spec: MemberTvSourceSpec): Promise<MemberTvTestResult>;
  saveMemberTvSourceFor(userId: string, spec: MemberTvSourceSpec): Promise<MemberTvSummary>;
  removeMemberTvSourceFor(userId: string): Promise<void>;
  addMemberTvMemberFor(ownerId: string, userId: string): Promise<void>;
  removeMemberTvMemberFor(ownerId: string, userId: string): Promise<void>;
};

declare module "./Source" {
  interface Source extends MemberTvOperations {}
}
