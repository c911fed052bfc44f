/*
 * Lays out a titled panel: a header row with the heading at its left and one optional item at its
 * right, then the children below. The title is used twice, as the visible heading and as the
 * accessible name of the region.
 */
import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { Glass } from "../kit/Glass";
import { Box } from "../primitives/Box";
import { Heading } from "../primitives/Heading";
import { T } from "../primitives/T";
import { colors } from "../theme/tokens";

type CardProps = {
  title: string;
  /**
   * Gives way to `right` unless that is null or undefined. With `right={false}` the place stays
   * empty, as `??` doesn't fall through on false.
   */
  eyebrow?: string;
  /** At the header's right end, in the eyebrow's place. */
  right?: ReactNode;
  testID?: string;
  children?: ReactNode;
};

/** One titled group of a form. */
export const Card = ({ title, eyebrow, right, testID, children }: CardProps) => (
  <Glass role="region" aria-label={title} testID={testID} alpha={0.45} radius={24} padding={22} style={styles.card}>
    <Box style={styles.header}>
      <Heading size={22} shadow={false} style={styles.title}>
        {title}
      </Heading>
      {right ??
        (eyebrow && (
          <T mono size={11} color={colors.muted}>
            {eyebrow}
          </T>
        ))}
    </Box>
    {children}
  </Glass>
);

const styles = StyleSheet.create({
  card: { gap: 14 },
  header: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", justifyContent: "space-between", gap: 10 },
  title: { flexShrink: 1 },
});
