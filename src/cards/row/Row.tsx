import type { ReactNode } from "react";
import { ScrollView, StyleSheet } from "react-native";
import { useLayout, useTvMetrics } from "../../ui/metrics/useLayout";
import { Box } from "../../ui/primitives/Box";
import { Heading } from "../../ui/primitives/Heading";

export type RowProps = {
  /** The heading, and what assistive technology calls the row. */
  title: string;
  /** Every card has the same width. */
  itemWidth: number;
  /** Stands after the heading. */
  action?: ReactNode;
  /** The strip of cards carries it behind "cards-". */
  testID?: string;
  /** The cards, each with its own key. */
  children: ReactNode;
};

/** A heading above a strip of cards that scrolls sideways. */
export const Row = ({ title, action, testID, children }: RowProps) => {
  const { gutter, phone, tv } = useLayout();
  const { type } = useTvMetrics();
  return (
    <Box role="group" aria-label={title} testID={testID} style={{ gap: phone ? 10 : 14 }}>
      <Box style={[styles.head, { paddingHorizontal: gutter }]}>
        <Heading size={tv ? type.rowTitle : phone ? 19 : 26} lines={1} style={styles.title}>
          {title}
        </Heading>
        {action}
      </Box>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        testID={`cards-${testID}`}
        contentContainerStyle={{ gap: phone ? 12 : 20, paddingHorizontal: gutter, paddingTop: 6, paddingBottom: 12 }}
      >
        {children}
      </ScrollView>
    </Box>
  );
};

const styles = StyleSheet.create({
  head: { flexDirection: "row", alignItems: "center", gap: 12 },
  title: { flexGrow: 1, flexShrink: 1 },
});
