import { StyleSheet } from "react-native";
import type { Title } from "../../../../source/contract/titles";
import { Skeleton } from "../../../../ui/kit/Skeleton";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { colors } from "../../../../ui/theme/tokens";

const LINE_HEIGHT = 22;

type OverviewTextProps = {
  title: Pick<Title, "overview" | "loading">;
  /** Cut to this many lines. */
  lines?: number;
};

/** What a title is about. Lists don't carry it, so a page that opens from one keeps room for a usual text. */
export const OverviewText = ({ title, lines }: OverviewTextProps) => {
  const { phone } = useLayout();
  if (title.overview) {
    return (
      <T weight="500" color={colors.textSoft} lines={lines} style={styles.text}>
        {title.overview}
      </T>
    );
  }
  if (!title.loading) return null;
  const expected = lines ?? (phone ? 6 : 4);
  return (
    <Box style={styles.waiting}>
      {Array.from({ length: expected }, (_, place) => (
        <Skeleton key={place} width={place === expected - 1 ? "60%" : "100%"} height={12} radius={6} />
      ))}
    </Box>
  );
};

const styles = StyleSheet.create({
  text: { lineHeight: LINE_HEIGHT },
  waiting: { width: "100%", gap: LINE_HEIGHT - 12, paddingVertical: 5 },
});
