/*
 * Turns unknown plugin replies into the typed records, without throwing on odd content. Small
 * readers check one value each and give null, or "saved" for a state, when it doesn't fit; the
 * exported readers put their results together. A record that lacks what identifies it becomes
 * null, and lists leave such entries out. Callers decide whether null is an error.
 */
import { isRecord } from "../../lib/isRecord";
import {
  MEMBER_TV_STATES,
  type MemberTvBlockedOwner,
  type MemberTvInvite,
  type MemberTvJoined,
  type MemberTvPerson,
  type MemberTvSharing,
  type MemberTvSourceRow,
  type MemberTvSummary,
  type MemberTvTestResult,
} from "./records";

type Reply = Record<string, unknown>;

/**
 * An empty text counts as missing, so callers need to test for null alone.
 */
const text = (value: unknown) => (typeof value === "string" && value ? value : null);

/**
 * 0 is a real count and stays; -1, 2.5 and "3" all become null.
 */
const count = (value: unknown) => (Number.isInteger(value) && (value as number) >= 0 ? (value as number) : null);

/**
 * A state that the list doesn't have, such as one from a newer plugin, is read as "saved".
 */
const state = (value: unknown) => MEMBER_TV_STATES.find((one) => one === value) ?? "saved";

/** The entries that can be read, in their order. */
const each = <Entry>(value: unknown, read: (entry: Reply) => Entry | null): Entry[] =>
  (Array.isArray(value) ? value : []).flatMap((entry) => (isRecord(entry) ? (read(entry) ?? []) : []));

/**
 * Without an id a person can't be addressed in later requests, so the entry is dropped; a missing
 * name only becomes null.
 */
const personFrom = ({ userId, name }: Reply): MemberTvPerson | null => {
  const id = text(userId);
  return id ? { userId: id, name: text(name) } : null;
};

/**
 * Needs saved: true and a known kind. Other fields that don't fit become null one by one and don't
 * spoil the summary.
 */
export const summaryFrom = (reply: unknown): MemberTvSummary | null => {
  if (!isRecord(reply) || reply.saved !== true) return null;
  const { kind } = reply;
  if (kind !== "signIn" && kind !== "playlist") return null;
  return {
    kind,
    user: text(reply.user),
    state: state(reply.state),
    expiresAt: text(reply.expiresAt),
    maxConnections: count(reply.maxConnections),
    lastRefresh: text(reply.lastRefresh),
    channelCount: count(reply.channelCount),
    lastError: text(reply.lastError),
    savedAt: text(reply.savedAt),
    serviceName: text(reply.serviceName),
  };
};

/**
 * The kind isn't checked, so the reply about a member's own service would pass as well. Where both
 * can arrive, summaryFrom has to be tried first.
 */
export const joinedFrom = (reply: unknown): MemberTvJoined | null =>
  isRecord(reply) && reply.saved === true
    ? {
        sharedBy: text(reply.sharedBy),
        serviceName: text(reply.serviceName),
        state: state(reply.state),
        channelCount: count(reply.channelCount),
        maxConnections: count(reply.maxConnections),
      }
    : null;

/**
 * Any record gives a result: an empty one has the state "saved" and null elsewhere.
 */
export const testResultFrom = (reply: unknown): MemberTvTestResult | null =>
  isRecord(reply)
    ? {
        state: state(reply.state),
        channelCount: count(reply.channelCount),
        expiresAt: text(reply.expiresAt),
        maxConnections: count(reply.maxConnections),
        error: text(reply.error),
      }
    : null;

/**
 * A row needs both a readable service and its owner, or it is left out. Members that can't be read
 * are dropped without losing the row.
 */
const rowFrom = (reply: Reply): MemberTvSourceRow | null => {
  const summary = summaryFrom(reply);
  const owner = personFrom(reply);
  return summary && owner && { ...summary, ...owner, members: each(reply.members, personFrom) };
};

/**
 * For a reply that is no record the first operand is false, which the list reader treats as an
 * empty list.
 */
export const rowsFrom = (reply: unknown) => each(isRecord(reply) && reply.sources, rowFrom);

export const sharingFrom = (reply: unknown): MemberTvSharing | null =>
  isRecord(reply)
    ? {
        members: each(reply.members, (member) => {
          // The flag is read from the raw entry, because personFrom passes on the id and the name
          // alone.
          const person = personFrom(member);
          return person && { ...person, addedByAdmin: member.addedByAdmin === true };
        }),
        invites: each(reply.invites, ({ userName, expiresAt }) => {
          const invited = text(userName);
          return invited ? { userName: invited, expiresAt: text(expiresAt) } : null;
        }),
      }
    : null;

export const invitesFrom = (reply: unknown): MemberTvInvite[] =>
  each(isRecord(reply) && reply.invites, ({ id, owner, serviceName }) => {
    const invite = text(id);
    return invite ? { id: invite, owner: text(owner), serviceName: text(serviceName) } : null;
  });

export const blockedFrom = (reply: unknown): MemberTvBlockedOwner[] =>
  each(isRecord(reply) && reply.blocked, ({ id, owner }) => {
    const entry = text(id);
    return entry ? { id: entry, owner: text(owner) } : null;
  });
