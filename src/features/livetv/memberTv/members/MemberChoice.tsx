/*
 * Draws a select of people beside one key and keeps no state: the choice lives in
 * `useChosenMember`, whose result callers spread into the props. Nothing is drawn without a chosen
 * person, which is the case when there are no options.
 */
import type { RefObject } from "react";
import { StyleSheet } from "react-native";
import { KeyRow } from "../../../../ui/forms/KeyRow";
import { Select } from "../../../../ui/forms/Select";
import { Keycap } from "../../../../ui/kit/Keycap";
import type { TapNode } from "../../../../ui/press/types";
import { Box } from "../../../../ui/primitives/Box";
import type { useChosenMember } from "./useChosenMember";

/**
 * Follows the hook's return type, so a change there shows up here when compiling.
 */
type MemberChoiceProps = ReturnType<typeof useChosenMember> & {
  label: string;
  action: string;
  /**
   * Spoken in place of `action`, for a caller whose visible label doesn't say who is meant.
   */
  actionLabel?: string;
  testID: string;
  keyRef?: RefObject<TapNode | null>;
  onPress: () => void;
};

/** Picks somebody, beside the button that does something for them. */
export const MemberChoice = ({
  chosen,
  choose,
  options,
  label,
  action,
  actionLabel,
  testID,
  keyRef,
  onPress,
}: MemberChoiceProps) =>
  chosen && (
    <KeyRow gap={10} style={styles.row}>
      <Box style={styles.select}>
        <Select label={label} value={chosen.id} options={options} onChange={choose} />
      </Box>
      <Keycap
        size="lg"
        icon="plus"
        label={action}
        accessibilityLabel={actionLabel}
        name={action}
        testID={testID}
        ref={keyRef}
        onPress={onPress}
      />
    </KeyRow>
  );

const styles = StyleSheet.create({
  row: { alignItems: "center" },
  select: { flexGrow: 1, flexShrink: 1, flexBasis: 200, maxWidth: 340 },
});
