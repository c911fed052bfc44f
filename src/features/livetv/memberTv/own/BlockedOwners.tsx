/*
 * Draws a key for each blocked owner that lets their invites through again by the id of the block
 * entry. All keys share one `run` and so one problem text, drawn below them.
 */
import type { MemberTvBlockedOwner } from "../../../../source/contract/memberTv";
import { useSource } from "../../../../source/SourceProvider";
import { KeyRow } from "../../../../ui/forms/KeyRow";
import { Keycap } from "../../../../ui/kit/Keycap";
import { Problem } from "../../../../ui/kit/NotLoaded";
import { Box } from "../../../../ui/primitives/Box";
import { personName } from "../serviceLines";
import { useAction } from "../useAction";
import { MEMBER_TV_WORDS as WORDS } from "../words";

type BlockedOwnersProps = { owners: readonly MemberTvBlockedOwner[]; onChanged: () => void };

/** Whose invites the user doesn't see, to be let in again. */
export const BlockedOwners = ({ owners, onChanged }: BlockedOwnersProps) => {
  const source = useSource();
  // The list isn't changed here: an owner's key goes when the parent passes `owners` without them,
  // which is what `onChanged` is for.
  const { problem, run } = useAction(onChanged);
  // A problem keeps the box on screen even when the last owner has gone, or its text would vanish
  // with the list.
  if (!owners.length && !problem) return null;
  return (
    <Box testID="member-tv-blocked" style={{ gap: 10 }}>
      <KeyRow gap={10}>
        {owners.map(({ id, owner }) => (
          <Keycap
            key={id}
            size="sm"
            variant="quiet"
            label={WORDS.sharing.unblock(personName(owner))}
            testID={`member-tv-unblock-${id}`}
            onPress={() => run(() => source.unblockMemberTvOwner(id))}
          />
        ))}
      </KeyRow>
      {problem && <Problem text={problem} />}
    </Box>
  );
};
