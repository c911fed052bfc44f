type MembershipNote = { kind: "note"; text: string };
type MembershipLink = { kind: "link"; url: string };

const MEMBERSHIP_NOTE = "Membership: your plan is managed in your account.";

/** What is said of a membership. App stores allow no way to pay elsewhere, so only pages lead to the account. */
export const membershipOf = (
  os: string,
  membership: boolean,
  url: string | null,
): MembershipNote | MembershipLink | undefined => {
  if (!membership) return undefined;
  return os === "web" && url ? { kind: "link", url } : { kind: "note", text: MEMBERSHIP_NOTE };
};
