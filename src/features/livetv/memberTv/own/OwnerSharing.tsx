/*
 * Lists who shares a service or was asked to, and sends invitations by user name. One useAction
 * serves the invite field and every row, so a single action runs at a time and its failure appears
 * in one place below. When an action ends, onChanged has the parent read the sharing again, and
 * the new rows arrive as props. The typed name and the answer to the last invitation are the state
 * kept here.
 */
import { useEffect, useState } from "react";
import { StyleSheet } from "react-native";
import type { MemberTvSharing } from "../../../../source/contract/memberTv";
import { useSource } from "../../../../source/SourceProvider";
import { Field } from "../../../../ui/forms/Field";
import { Keycap } from "../../../../ui/kit/Keycap";
import { Problem } from "../../../../ui/kit/NotLoaded";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { colors } from "../../../../ui/theme/tokens";
import { useAction } from "../useAction";
import { MEMBER_TV_WORDS as WORDS } from "../words";
import { sharingRows } from "./ownLines";
import { SharingRow } from "./SharingRow";

type OwnerSharingProps = { sharing: MemberTvSharing; onChanged: () => void };

/** Whom the owner shares a service with, and the way to invite others. */
export const OwnerSharing = ({ sharing, onChanged }: OwnerSharingProps) => {
  const source = useSource();
  const { problem, clear, run } = useAction(onChanged);
  const [name, setName] = useState("");
  const [answer, setAnswer] = useState<string>();
  const rows = sharingRows(sharing);
  // What is checked, sent and compared is the trimmed name, while the field keeps the text as
  // typed.
  const invited = name.trim();

  // A plain boolean, so the effect depends on whether there is news and not on the members array,
  // which can be a new one after each reload.
  const hasNews = sharing.members.some(({ addedByAdmin }) => addedByAdmin);
  useEffect(() => {
    // What stands here is seen now; if that can't be noted, it is news again the next time.
    if (hasNews) source.markMemberTvAdminAddsSeen().catch(() => {});
  }, [source, hasNews]);

  // Typing takes away the answer and the problem, as both speak of the name that stood there
  // before.
  const type = (text: string) => {
    setName(text);
    setAnswer(undefined);
    clear();
  };

  // Enter in the field comes here too, past the disabled state of the key, so the empty name has
  // to be stopped here.
  const invite = () => {
    if (!invited) return;
    run(async () => {
      // Inside the action, so a press that run turns down because another action is under way
      // leaves the answer standing.
      setAnswer(undefined);
      // A refusal throws past the next two steps: the name stays in the field to be corrected, and
      // run shows the reason.
      await source.inviteToMemberTv(invited);
      // The next name may have been begun by now.
      setName((typed) => (typed.trim() === invited ? "" : typed));
      // This names the one who was invited, even if the field holds another name by now.
      setAnswer(WORDS.sharing.sent(invited));
    });
  };

  return (
    <Box testID="member-tv-sharing" style={styles.sharing}>
      {rows.length > 0 && <T weight="700">{WORDS.sharing.sharedWith}</T>}
      {rows.map((row) => (
        <SharingRow key={row.key} row={row} run={run} />
      ))}
      <T weight="700">{WORDS.sharing.invite}</T>
      <Box style={styles.invite}>
        <Box style={styles.field}>
          <Field
            label={WORDS.sharing.userName}
            value={name}
            onChangeText={type}
            onSubmitEditing={invite}
            autoCapitalize="none"
            autoCorrect={false}
            autoComplete="off"
            testID="member-tv-invite-name"
          />
        </Box>
        <Keycap size="lg" label={WORDS.buttons.invite} testID="member-tv-invite" disabled={!invited} onPress={invite} />
      </Box>
      {answer && (
        <T role="status" testID="member-tv-invite-answer" color={colors.success}>
          {answer}
        </T>
      )}
      {problem && <Problem testID="member-tv-sharing-error" text={problem} />}
    </Box>
  );
};

const styles = StyleSheet.create({
  sharing: { gap: 12, marginTop: 6 },
  invite: { flexDirection: "row", flexWrap: "wrap", alignItems: "flex-end", gap: 10 },
  field: { flexGrow: 1, flexShrink: 1, flexBasis: 220, maxWidth: 460 },
});
