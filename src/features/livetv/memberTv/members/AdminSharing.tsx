/*
 * Lists the people who share one owner's service, each with a remove key that wants a second
 * press, and offers a picker below to add somebody. Adding and removing go through the same `run`,
 * so they share one problem text, and both name the owner by id. The picker offers whom the parent
 * passes as `addable` and is left out when there is nobody.
 */
import { StyleSheet } from "react-native";
import type { MemberTvChoice, MemberTvSourceRow } from "../../../../source/contract/memberTv";
import { useSource } from "../../../../source/SourceProvider";
import { Keycap } from "../../../../ui/kit/Keycap";
import { Problem } from "../../../../ui/kit/NotLoaded";
import { useSecondPress } from "../../../../ui/press/useSecondPress";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { colors } from "../../../../ui/theme/tokens";
import { personName } from "../serviceLines";
import { useAction } from "../useAction";
import { MEMBER_TV_WORDS as WORDS } from "../words";
import { MemberChoice } from "./MemberChoice";
import { useChosenMember } from "./useChosenMember";

/**
 * Exported because `SourceRow` builds its own props on these and hands them through.
 */
export type AdminSharingProps = {
  row: MemberTvSourceRow;
  /** Who could join it. */
  addable: readonly MemberTvChoice[];
  onChanged: () => void;
};

/** Who shares a member's service, for an administrator to change. */
export const AdminSharing = ({ row: { userId: ownerId, members }, addable, onChanged }: AdminSharingProps) => {
  const source = useSource();
  const { problem, run } = useAction(onChanged);
  // Holds the id of the person whose key was pressed first. There is one such id for the whole
  // list, so a single row at most shows its question.
  const { armed, press } = useSecondPress<string>();
  // Somebody who was added drops out of `addable` once the rows are loaded again, and the choice
  // falls back to the first one left: with Ann and Ben offered, adding Ben leaves Ann chosen.
  const choice = useChosenMember(addable);
  const { chosen } = choice;
  return (
    <Box testID="member-tv-household" style={styles.people}>
      {members.length ? (
        <T weight="700">{WORDS.sharing.sharedWith}</T>
      ) : (
        <T size={14} color={colors.muted}>
          {WORDS.admin.notShared}
        </T>
      )}
      {members.map(({ userId, name }) => {
        // For reading only. Keys, test ids and the removal go by `userId`, since two people may
        // have the same name.
        const shown = personName(name);
        const question = WORDS.admin.confirmRemovePerson(shown);
        const testID = `member-tv-household-${userId}`;
        // The key shows just the word for removing, which would sound the same on each row, so its
        // spoken label adds the person until the question takes its place.
        return (
          <Box key={userId} testID={testID} style={styles.person}>
            <T lines={1} style={styles.name}>
              {shown}
            </T>
            <Keycap
              size="sm"
              variant="danger"
              label={armed === userId ? question : WORDS.buttons.remove}
              accessibilityLabel={armed === userId ? question : `${WORDS.buttons.remove} ${shown}`}
              name={`remove ${userId}`}
              testID={`${testID}-remove`}
              onPress={() => press(userId, () => run(() => source.removeMemberTvMemberFor(ownerId, userId)))}
            />
          </Box>
        );
      })}
      {chosen && (
        <MemberChoice
          {...choice}
          label={WORDS.admin.shareWith}
          action={WORDS.buttons.add}
          actionLabel={`${WORDS.buttons.add} ${chosen.name}`}
          testID="member-tv-household-add"
          onPress={() => run(() => source.addMemberTvMemberFor(ownerId, chosen.id))}
        />
      )}
      {problem && <Problem testID="member-tv-household-error" text={problem} />}
    </Box>
  );
};

const styles = StyleSheet.create({
  people: { gap: 10 },
  person: { flexDirection: "row", alignItems: "center", gap: 12 },
  name: { flexShrink: 1 },
});
