/*
 * Frames the samples of the gallery: Section sets an upper-cased title above its children on a
 * Glass panel, and Line places samples in a row that wraps.
 */
import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { Box } from "../../primitives/Box";
import { Eyebrow } from "../Eyebrow";
import { Glass } from "../Glass";

/** One group of the kit page. */
export const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <Glass style={styles.section}>
    <Eyebrow>{title.toUpperCase()}</Eyebrow>
    {children}
  </Glass>
);

/** Samples side by side. */
export const Line = ({ children }: { children: ReactNode }) => <Box style={styles.line}>{children}</Box>;

/**
 * The gaps do all the spacing, so samples need no margins.
 */
const styles = StyleSheet.create({
  section: { gap: 20 },
  line: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 14 },
});
