/*
 * Draws one member's service for the admin: its state, its facts and last error, a key that
 * removes it and the controls for sharing it. Removal goes through a second press and then through
 * useAction, whose problem text stands beside the key. The same onChanged serves removal and
 * sharing, so the caller needs one way to load the rows anew.
 */
import { StyleSheet } from "react-native";
import type { MemberTvChoice, MemberTvSourceRow } from "../../../source/contract/memberTv";
import { useSource } from "../../../source/SourceProvider";
import { KeyRow } from "../../../ui/forms/KeyRow";
import { rowLook } from "../../../ui/forms/rowLook";
import { Keycap } from "../../../ui/kit/Keycap";
import { Problem } from "../../../ui/kit/NotLoaded";
import { useSecondPress } from "../../../ui/press/useSecondPress";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { StateLine } from "../StateLine";
import { factLines, troubleLine, whoLine } from "../serviceLines";
import { useAction } from "../useAction";
import { MEMBER_TV_WORDS as WORDS } from "../words";
import { AdminSharing } from "./AdminSharing";

export type SourceRowProps = {
  /**
   * Its name may be absent, and then the user id is shown instead. Requests go by the user id in
   * either case.
   */
  row: MemberTvSourceRow;
  /** Who could join it. */
  addable: readonly MemberTvChoice[];
  onChanged: () => void;
};

/** One member's service. */
export const SourceRow = ({ row, addable, onChanged }: SourceRowProps) => {
  const source = useSource();
  const { problem, run } = useAction(onChanged);
  const { armed, press } = useSecondPress<"remove">();
  // Once the key is armed, its label asks for confirmation. The accessibility label is built from
  // the same text, so a screen reader can tell the two presses apart.
  const label = armed ? WORDS.buttons.confirmRemove : WORDS.buttons.remove;
  // Without facts this is an empty text, and the line is left out so that it doesn't add another
  // gap to the column.
  const facts = factLines(row).join(" · ");
  return (
    <Box role="group" aria-label={row.name ?? row.userId} testID="member-tv-row" style={styles.row}>
      <StateLine state={row.state}>
        <T size={17} weight="700">
          {row.name ?? row.userId}
        </T>
        <T color={colors.textSoft}>{whoLine(row)}</T>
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
          testID="member-tv-row-remove"
          onPress={() => press("remove", () => run(() => source.removeMemberTvSourceFor(row.userId)))}
        />
        {problem && <Problem text={problem} />}
      </KeyRow>
      <AdminSharing row={row} addable={addable} onChanged={onChanged} />
    </Box>
  );
};

/**
 * The shared look is spread first, so the direction and alignment given after it win and the parts
 * stand below each other.
 */
const styles = StyleSheet.create({
  row: { ...rowLook, flexDirection: "column", alignItems: "stretch", gap: 10 },
  keys: { alignItems: "center" },
});
