export const MEMBER_TV_STATES = [
  "saved",
  "working",
  "couldNotConnect",
  "signInRefused",
  "expired",
  "failing",
  "needsSignIn",
  "notAvailable",
] as const;

export type MemberTvState = (typeof MEMBER_TV_STATES)[number];

/** What somebody enters of a television subscription that they hold. */
export type MemberTvSourceSpec =
  | { kind: "signIn"; server: string; userName: string; password: string }
  | { kind: "playlist"; playlistUrl: string; guideUrl?: string };

/** A member's own service. Dates are as the server writes them. */
export type MemberTvSummary = {
  kind: MemberTvSourceSpec["kind"];
  /** The account's name at the provider. */
  user: string | null;
  state: MemberTvState;
  expiresAt: string | null;
  /** How many may watch at once. */
  maxConnections: number | null;
  lastRefresh: string | null;
  channelCount: number | null;
  lastError: string | null;
  savedAt: string | null;
  serviceName: string | null;
};

/** A service that somebody else shares with this user. */
export type MemberTvJoined = Pick<MemberTvSummary, "serviceName" | "state" | "channelCount" | "maxConnections"> & {
  sharedBy: string | null;
};

export type MemberTvTestResult = Pick<MemberTvSummary, "state" | "channelCount" | "expiresAt" | "maxConnections"> & {
  error: string | null;
};

export type MemberTvPerson = { userId: string; name: string | null };

/** A member's service as administrators see it. */
export type MemberTvSourceRow = MemberTvSummary & MemberTvPerson & { members: MemberTvPerson[] };

/** Whom a service is shared with, and who was asked. */
export type MemberTvSharing = {
  members: (MemberTvPerson & { addedByAdmin: boolean })[];
  invites: { userName: string; expiresAt: string | null }[];
};

export type MemberTvInvite = { id: string; owner: string | null; serviceName: string | null };

/** Somebody whose invites the user doesn't want to see. */
export type MemberTvBlockedOwner = { id: string; owner: string | null };

export const isJoined = (service: MemberTvSummary | MemberTvJoined): service is MemberTvJoined => "sharedBy" in service;
