import { StyleSheet } from "react-native";
import type { Title } from "../../../../source/contract/titles";
import { Skeleton } from "../../../../ui/kit/Skeleton";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Box } from "../../../../ui/primitives/Box";
import { ABOUT_LINE, AboutText, TV_LINES } from "../parts/AboutText";

type OverviewTextProps = {
  title: Pick<Title, "name" | "tagline" | "overview" | "loading">;
  /** Cut to this many lines, where a page of its own has the whole. */
  lines?: number;
};

/** What a title is about. Lists don't carry it, so a page that opens from one keeps room for a usual text. */
export const OverviewText = ({ title, lines }: OverviewTextProps) => {
  const { phone, tv } = useLayout();
  if (title.overview)
    return <AboutText name={title.name} text={title.overview} tagline={title.tagline} lines={lines} />;
  if (!title.loading) return null;
  const expected = lines ?? (phone ? 6 : tv ? TV_LINES : 4);
  return (
    <Box style={styles.waiting}>
      {Array.from({ length: expected }, (_, place) => (
        <Skeleton key={place} width={place === expected - 1 ? "60%" : "100%"} height={12} radius={6} />
      ))}
    </Box>
  );
};

const styles = StyleSheet.create({
  waiting: { width: "100%", gap: ABOUT_LINE - 12, paddingVertical: 5 },
});
