import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { Box } from "../primitives/Box";
import { T } from "../primitives/T";
import { sharedRow } from "./sharedRow";

type LabeledProps = {
  label: string;
  /** Grows to share a row with its neighbours; otherwise it has its natural width. */
  inRow?: boolean;
  children?: ReactNode;
};

export const Labeled = ({ label, inRow = true, children }: LabeledProps) => (
  <Box style={[styles.field, inRow && sharedRow]}>
    <T size={16} weight="700">
      {label}
    </T>
    {children}
  </Box>
);

const styles = StyleSheet.create({ field: { gap: 10 } });
