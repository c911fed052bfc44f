import type { MemberTvChoice, MemberTvSourceRow } from "../../../../source/contract/memberTv";

/** Who has no service yet, neither their own nor a shared one. */
export const addablePeople = (
  members: readonly MemberTvChoice[],
  rows: readonly Pick<MemberTvSourceRow, "userId" | "members">[],
) => {
  const served = new Set(rows.flatMap((row) => [row.userId, ...row.members.map(({ userId }) => userId)]));
  return members.filter(({ id }) => !served.has(id));
};
