/*
 * Draws one person of the sharing list with the single key that fits: remove for a member, cancel
 * for an invitation. The row's kind decides the label, the look and the call to the source. The
 * call goes through the run handed down by the list, which also reports failures and starts the
 * reload.
 */
import { StyleSheet } from "react-native";
import { useSource } from "../../../../source/SourceProvider";
import { KeyRow } from "../../../../ui/forms/KeyRow";
import { rowLook, stackLook } from "../../../../ui/forms/rowLook";
import { Keycap, type KeycapProps } from "../../../../ui/kit/Keycap";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { colors } from "../../../../ui/theme/tokens";
import { MEMBER_TV_WORDS as WORDS } from "../words";
import type { sharingRows } from "./ownLines";

type SharingRowProps = {
  /**
   * Taken from what sharingRows returns, so the two can't drift apart.
   */
  row: ReturnType<typeof sharingRows>[number];
  run: (action: () => Promise<unknown>) => void;
};

/** Somebody who shares the service, or was asked to. */
export const SharingRow = ({ row, run }: SharingRowProps) => {
  const source = useSource();
  const { tv } = useLayout();
  // For a member whose row key is "member-7" this gives "member-tv-member-7", and the key in it
  // ends in "-remove".
  const testID = `member-tv-${row.key}`;
  const key: KeycapProps =
    row.kind === "member"
      ? {
          variant: "danger",
          label: WORDS.buttons.remove,
          testID: `${testID}-remove`,
          onPress: () => run(() => source.removeMemberTvMember(row.userId)),
        }
      : {
          variant: "quiet",
          label: WORDS.buttons.cancel,
          testID: `${testID}-cancel`,
          // An invitation carries no id, so the user name as it was sent identifies it.
          onPress: () => run(() => source.cancelMemberTvInvite(row.userName)),
        };
  return (
    // A remote's Down would pass by a button at the far end of the line.
    <Box testID={testID} style={tv ? stackLook : rowLook}>
      <Box style={tv ? styles.texts : [styles.texts, styles.wide]}>
        <T size={16} weight="700" lines={1}>
          {row.name}
        </T>
        {row.note && (
          <T size={13} color={colors.muted}>
            {row.note}
          </T>
        )}
      </Box>
      <KeyRow>
        <Keycap size="sm" accessibilityLabel={`${key.label} ${row.name}`} {...key} />
      </KeyRow>
    </Box>
  );
};

const styles = StyleSheet.create({
  texts: { gap: 4 },
  wide: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
});
