/*
 * Draws one member's service: its state, facts and last trouble, a key that removes it at the
 * second press, and `AdminSharing` for the people who share it. Removal has its own `run` here, so
 * its problem appears beside its key and not among the people. Both parts report to the same
 * `onChanged`.
 */
import { useRef } from "react";
import { StyleSheet } from "react-native";
import { useSource } from "../../../../source/SourceProvider";
import { useFocusWhenGone } from "../../../../ui/focus/useFocusWhenGone";
import { KeyRow } from "../../../../ui/forms/KeyRow";
import { stackLook } from "../../../../ui/forms/rowLook";
import { Keycap } from "../../../../ui/kit/Keycap";
import { Problem } from "../../../../ui/kit/NotLoaded";
import type { TapNode } from "../../../../ui/press/types";
import { useSecondPress } from "../../../../ui/press/useSecondPress";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { colors } from "../../../../ui/theme/tokens";
import { StateLine } from "../StateLine";
import { factLines, troubleLine, whoLine } from "../serviceLines";
import { useAction } from "../useAction";
import { MEMBER_TV_WORDS as WORDS } from "../words";
import { AdminSharing, type AdminSharingProps } from "./AdminSharing";

type SourceRowProps = AdminSharingProps & {
  /** Names the services whose place this one takes on a television when they have gone. */
  others?: string;
};

/** One member's service. */
export const SourceRow = ({ row, addable, others = "", onChanged }: SourceRowProps) => {
  const source = useSource();
  const { problem, run } = useAction(onChanged);
  // One action is all that can be armed here, so `armed` needs no comparing with an id.
  const { armed, press } = useSecondPress<"remove">();
  const removeKey = useRef<TapNode>(null);
  // Changes when an owner in `others` or a person sharing this service goes. In the first row,
  // owners "ann,ben" and the member "cleo" give "ann,ben,cleo"; a later row with the same member
  // gives ",cleo" and so follows its own people alone.
  useFocusWhenGone(removeKey, [others, ...row.members.map(({ userId }) => userId)].join());
  // Serves as visible and spoken label, so the question after the first press is also heard.
  const label = armed ? WORDS.buttons.confirmRemove : WORDS.buttons.remove;
  // Facts "a" and "b" become "a · b". With no facts the text is empty and its line is left out, so
  // it takes no gap.
  const facts = factLines(row).join(" · ");
  // A service whose owner has no name is shown under the user id. The spoken label of the key then
  // stays without a name.
  return (
    <Box role="group" aria-label={row.name ?? row.userId} testID="member-tv-row" style={stackLook}>
      <StateLine state={row.state}>
        <T size={17} weight="700">
          {row.name ?? row.userId}
        </T>
        <T color={colors.textSoft} style={styles.who}>
          {whoLine(row)}
        </T>
      </StateLine>
      {facts !== "" && (
        <T size={14} color={colors.muted}>
          {facts}
        </T>
      )}
      {row.lastError && <T color={colors.warning}>{troubleLine(row.lastError)}</T>}
      <KeyRow gap={10} style={styles.keys}>
        <Keycap
          size="sm"
          variant="danger"
          label={label}
          accessibilityLabel={row.name ? `${label} ${row.name}` : label}
          name={`remove ${row.userId}`}
          ref={removeKey}
          testID="member-tv-row-remove"
          onPress={() => press("remove", () => run(() => source.removeMemberTvSourceFor(row.userId)))}
        />
        {problem && <Problem text={problem} />}
      </KeyRow>
      <AdminSharing row={row} addable={addable} onChanged={onChanged} />
    </Box>
  );
};

const styles = StyleSheet.create({ keys: { alignItems: "center" }, who: { flexShrink: 1 } });
