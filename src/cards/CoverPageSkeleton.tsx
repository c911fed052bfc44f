import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { usePageTop } from "../navigation/page/usePageTop";
import { Skeleton } from "../ui/kit/Skeleton";
import type { SkeletonProps } from "../ui/kit/skeletonProps";
import { useLayout } from "../ui/metrics/useLayout";
import { Box } from "../ui/primitives/Box";

type CoverPageSkeletonProps = {
  /** The way back, which is there from the start. */
  back: ReactNode;
  cover: SkeletonProps;
  /** Where beside the cover the words will stand. */
  words?: "top" | "bottom";
};

/** Stands where a page is loading that shows a cover, what can be done with it, and a list of what it holds. */
export const CoverPageSkeleton = ({ back, cover, words = "bottom" }: CoverPageSkeletonProps) => {
  const { phone, tv, low, stacked, gutter } = useLayout();
  const keyHeight = phone || tv || low ? 46 : 54;
  return (
    <Box style={{ paddingTop: usePageTop(), paddingHorizontal: gutter, gap: phone ? 24 : 34 }}>
      <Box style={{ gap: tv || low ? 14 : 24 }}>
        {back}
        <Box style={stacked ? styles.column : [styles.row, words === "top" && styles.atTop]}>
          <Skeleton {...cover} />
          <Box style={[styles.words, stacked && styles.wide]}>
            <Skeleton width={90} height={14} radius={7} />
            <Skeleton width="70%" height={phone || low ? 34 : 48} radius={10} style={styles.title} />
            <Skeleton width={180} height={26} radius={8} />
            <Skeleton width={220} height={keyHeight} style={styles.keys} />
          </Box>
        </Box>
      </Box>
      <Skeleton width="100%" height={300} radius={22} />
    </Box>
  );
};

const styles = StyleSheet.create({
  column: { alignItems: "center", gap: 20 },
  row: { flexDirection: "row", alignItems: "flex-end", gap: 32 },
  atTop: { alignItems: "flex-start" },
  words: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 14 },
  wide: { width: "100%", flexBasis: "auto" },
  title: { maxWidth: 420 },
  keys: { marginTop: 6 },
});
