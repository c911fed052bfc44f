/*
 * Draws a group for each invite with keys to accept it, decline it or block its sender, each
 * acting by the invite's id. All of them share one `run`, so one problem text stands below the
 * whole list. The invites come from the parent, which has to pass a new list before an answered
 * one disappears.
 */
import { StyleSheet } from "react-native";
import type { MemberTvInvite } from "../../../../source/contract/memberTv";
import { useSource } from "../../../../source/SourceProvider";
import { KeyRow } from "../../../../ui/forms/KeyRow";
import { stackLook } from "../../../../ui/forms/rowLook";
import { Keycap } from "../../../../ui/kit/Keycap";
import { Problem } from "../../../../ui/kit/NotLoaded";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { personName } from "../serviceLines";
import { useAction } from "../useAction";
import { MEMBER_TV_WORDS as WORDS } from "../words";
import { inviteLine } from "./ownLines";

/**
 * `onChanged` is the parent's chance to load again; this component keeps no copy of `invites`.
 */
type InvitesForYouProps = { invites: readonly MemberTvInvite[]; onChanged: () => void };

/** Who offers to share a service with the user. */
export const InvitesForYou = ({ invites, onChanged }: InvitesForYouProps) => {
  const source = useSource();
  // Shared by all invites: a second press on Accept while the first is still being answered
  // doesn't send it again.
  const { problem, run } = useAction(onChanged);
  // An invite that couldn't be accepted may be gone, and what happened is still to be told.
  if (!invites.length && !problem) return null;
  // Declining and blocking make the same call and differ in its last argument: false turns down
  // this invite, true blocks its owner too. None of the three asks for a second press. The group's
  // label repeats the title, so a screen reader can tell whose Accept it is on.
  return (
    <Box testID="member-tv-invites" style={styles.invites}>
      {invites.map((invite) => (
        <Box
          key={invite.id}
          role="group"
          aria-label={inviteLine(invite)}
          testID={`member-tv-from-${invite.id}`}
          style={stackLook}
        >
          <T size={16} weight="700">
            {inviteLine(invite)}
          </T>
          <KeyRow gap={10}>
            <Keycap
              size="sm"
              variant="primary"
              label={WORDS.buttons.accept}
              testID={`member-tv-accept-${invite.id}`}
              onPress={() => run(() => source.acceptMemberTvInvite(invite.id))}
            />
            <Keycap
              size="sm"
              label={WORDS.buttons.decline}
              testID={`member-tv-decline-${invite.id}`}
              onPress={() => run(() => source.declineMemberTvInvite(invite.id, false))}
            />
            <Keycap
              size="sm"
              variant="quiet"
              label={WORDS.sharing.block(personName(invite.owner))}
              testID={`member-tv-block-${invite.id}`}
              onPress={() => run(() => source.declineMemberTvInvite(invite.id, true))}
            />
          </KeyRow>
        </Box>
      ))}
      {problem && <Problem testID="member-tv-invites-error" text={problem} />}
    </Box>
  );
};

const styles = StyleSheet.create({ invites: { gap: 14 } });
