/*
 * Lists whom a service is shared with and who has been invited, each with a key to take that back,
 * and offers a field to invite someone by name. Removing, cancelling and inviting run through one
 * useAction, so they share the problem text at the bottom. The list is worked out from the sharing
 * prop and isn't edited here, so a change shows once the caller passes new data.
 */
import { useEffect, useState } from "react";
import { StyleSheet } from "react-native";
import type { MemberTvSharing } from "../../../source/contract/memberTv";
import { useSource } from "../../../source/SourceProvider";
import { Field } from "../../../ui/forms/Field";
import { rowLook } from "../../../ui/forms/rowLook";
import { Keycap } from "../../../ui/kit/Keycap";
import { Problem } from "../../../ui/kit/NotLoaded";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { useAction } from "../useAction";
import { MEMBER_TV_WORDS as WORDS } from "../words";
import { sharingRows } from "./ownLines";

type OwnerSharingProps = { sharing: MemberTvSharing; onChanged: () => void };

/** Whom the owner shares a service with, and the way to invite others. */
export const OwnerSharing = ({ sharing, onChanged }: OwnerSharingProps) => {
  const source = useSource();
  const { problem, clear, run } = useAction(onChanged);
  const [name, setName] = useState("");
  const [answer, setAnswer] = useState<string>();
  const rows = sharingRows(sharing);
  // Trimmed in one place, so that the key, the guard and the request agree on what a name is.
  // Spaces alone count as none.
  const invited = name.trim();

  // A boolean, so the effect doesn't run again just because sharing is a new object with the same
  // news in it.
  const hasNews = sharing.members.some(({ addedByAdmin }) => addedByAdmin);
  useEffect(() => {
    // What stands here is seen now; if that can't be noted, it is news again the next time.
    if (hasNews) source.markMemberTvAdminAddsSeen().catch(() => {});
  }, [source, hasNews]);

  // The last answer and problem belong to the name that was sent, so both go as soon as another is
  // typed.
  const type = (text: string) => {
    setName(text);
    setAnswer(undefined);
    clear();
  };

  const invite = () => {
    // The field's submit key calls this as well, and the disabled state of the invite key doesn't
    // hold that back.
    if (!invited) return;
    run(async () => {
      // Otherwise an earlier success would still stand during this request, and next to the
      // problem if it fails.
      setAnswer(undefined);
      // If this throws, the steps below are skipped and the typed name stays for another try.
      await source.inviteToMemberTv(invited);
      // The next name may have been begun by now.
      setName((typed) => (typed.trim() === invited ? "" : typed));
      // Here invited is still the name from the render in which the invitation was started,
      // whatever the field holds by now.
      setAnswer(WORDS.sharing.sent(invited));
    });
  };

  return (
    <Box testID="member-tv-sharing" style={styles.sharing}>
      {rows.length > 0 && <T weight="700">{WORDS.sharing.sharedWith}</T>}
      {rows.map((row) => (
        <Box key={row.key} testID={`member-tv-${row.key}`} style={rowLook}>
          <Box style={styles.texts}>
            <T size={16} weight="700" lines={1}>
              {row.name}
            </T>
            {row.note && (
              <T size={13} color={colors.muted}>
                {row.note}
              </T>
            )}
          </Box>
          {row.kind === "member" ? (
            <Keycap
              size="sm"
              variant="danger"
              label={WORDS.buttons.remove}
              accessibilityLabel={`${WORDS.buttons.remove} ${row.name}`}
              testID={`member-tv-${row.key}-remove`}
              onPress={() => run(() => source.removeMemberTvMember(row.userId))}
            />
          ) : (
            <Keycap
              size="sm"
              variant="quiet"
              label={WORDS.buttons.cancel}
              accessibilityLabel={`${WORDS.buttons.cancel} ${row.name}`}
              testID={`member-tv-${row.key}-cancel`}
              onPress={() => run(() => source.cancelMemberTvInvite(row.userName))}
            />
          )}
        </Box>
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

/**
 * The invite line may wrap: the field starts from a width of 220, and where the key doesn't fit
 * beside it, the key moves below.
 */
const styles = StyleSheet.create({
  sharing: { gap: 12, marginTop: 6 },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 4 },
  invite: { flexDirection: "row", flexWrap: "wrap", alignItems: "flex-end", gap: 10 },
  field: { flexGrow: 1, flexShrink: 1, flexBasis: 220, maxWidth: 460 },
});
