/*
 * Lays out its children and a chip in one row, where the chip has the words for the state and the
 * warning colour if `troubled` holds for it, otherwise the success colour.
 */
import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import type { MemberTvState } from "../../../source/contract/memberTv";
import { Chip } from "../../../ui/kit/Chip";
import { Box } from "../../../ui/primitives/Box";
import { colors } from "../../../ui/theme/tokens";
import { troubled } from "./serviceLines";
import { MEMBER_TV_WORDS as WORDS } from "./words";

/** Names a service, and tells how it is. */
export const StateLine = ({ state, children }: { state: MemberTvState; children: ReactNode }) => (
  <Box style={styles.line}>
    {children}
    <Chip label={WORDS.states[state]} color={troubled(state) ? colors.warning : colors.success} />
  </Box>
);

/**
 * Wrapping lets the chip move below a long name.
 */
const styles = StyleSheet.create({
  line: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 10 },
});
