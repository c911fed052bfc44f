/*
 * Turns the records of the subscription into what the panels show: the kind of card, the rows of
 * people, and titles and labels. Everything here is computed from the arguments and the shared
 * words, without state, so it can be tested without rendering.
 */
import { isJoined } from "../../../../jellyfin/memberTv/records";
import type {
  MemberTvInvite,
  MemberTvJoined,
  MemberTvSharing,
  MemberTvSummary,
} from "../../../../source/contract/memberTv";
import { personName, serviceTitle } from "../serviceLines";
import { MEMBER_TV_WORDS as WORDS } from "../words";

/** Which of its forms the card takes. */
export const cardFor = (service: MemberTvSummary | MemberTvJoined | null) => {
  // The service stays in the result, so checking kind also narrows its type for the caller.
  if (!service) return { kind: "none", service } as const;
  return isJoined(service) ? ({ kind: "joined", service } as const) : ({ kind: "own", service } as const);
};

/**
 * The kind tells which identifier is there: a member is removed by userId, an invitation cancelled
 * by userName.
 */
type SharingRow = { key: string; name: string; note?: string } & (
  | { kind: "member"; userId: string }
  | { kind: "invite"; userName: string }
);

/** Who shares a service, and after them who was asked to. */
export const sharingRows = ({ members, invites }: MemberTvSharing): SharingRow[] => [
  ...members.map(({ userId, name, addedByAdmin }) => {
    const shown = personName(name);
    const note = addedByAdmin ? WORDS.sharing.addedByAdmin(shown) : undefined;
    return { kind: "member", key: `member-${userId}`, userId, name: shown, note } as const;
  }),
  ...invites.map(({ userName }) => {
    // "Ada" gives "sent-ada" in whatever case it is written, and the prefix keeps it apart from
    // the "member-" keys.
    const key = `sent-${userName.toLowerCase()}`;
    return { kind: "invite", key, userName, name: userName, note: WORDS.sharing.inviteSent } as const;
  }),
];

export const joinedTitle = ({ sharedBy, serviceName }: Pick<MemberTvJoined, "sharedBy" | "serviceName">) =>
  `${WORDS.sharing.sharedBy(personName(sharedBy))} · ${serviceTitle(serviceName)}`;

export const inviteLine = ({ owner, serviceName }: MemberTvInvite) =>
  WORDS.sharing.invited(personName(owner), serviceTitle(serviceName));

/** Removing a service takes it from everybody who shares it, which the second press is told of. */
export const removeLabel = (armed: boolean, others: number) => {
  if (!armed) return WORDS.buttons.remove;
  // With no others the count is 0, which is falsy, so the plain question is asked.
  return others ? WORDS.buttons.confirmRemoveShared(others) : WORDS.buttons.confirmRemove;
};
