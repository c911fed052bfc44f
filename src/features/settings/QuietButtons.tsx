import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { KeyRow } from "../../ui/forms/KeyRow";
import { keySizes } from "../../ui/kit/keyLook";

/** Buttons without a face of their own, whose labels begin where the text above does. */
export const QuietButtons = ({ children }: { children: ReactNode }) => (
  <KeyRow gap={10} style={styles.keys}>
    {children}
  </KeyRow>
);

const styles = StyleSheet.create({ keys: { marginLeft: -keySizes.sm.space } });
