/*
 * Draws one short line of small monospace text with the status role, which lets a screen reader
 * announce it without taking the focus.
 */
import { StyleSheet } from "react-native";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

/** What a panel has to say below its choices. */
export const PanelNote = ({ testID, children }: { testID?: string; children: string }) => (
  <T mono size={10} weight="700" color={colors.textSoft} role="status" testID={testID} style={styles.note}>
    {children}
  </T>
);

const styles = StyleSheet.create({ note: { letterSpacing: 0.8, lineHeight: 15 } });
