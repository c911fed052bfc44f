import { useState } from "react";
import type { MemberTvChoice } from "../../../../source/contract/memberTv";

/** One of several people: the first until one is chosen, and when the chosen one is no longer among them. */
export const useChosenMember = (members: readonly MemberTvChoice[]) => {
  const [chosenId, choose] = useState<string>();
  const chosen = members.find(({ id }) => id === chosenId) ?? members[0];
  return { chosen, choose, options: members.map(({ id, name }) => ({ value: id, label: name })) };
};
