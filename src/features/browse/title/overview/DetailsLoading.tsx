/*
 * Draws two placeholder blocks for a title's page, one for the panel and one for the contents
 * below. On wide pages heroArea places the first, as it does the panel in WideOverview, so the
 * page doesn't jump when the real one comes.
 */
import { StyleSheet } from "react-native";
import { Skeleton } from "../../../../ui/kit/Skeleton";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Box } from "../../../../ui/primitives/Box";
import { heroArea } from "./heroArea";

/** Stands where the overview and what follows it will. */
export const DetailsLoading = () => {
  const page = useLayout();
  const { top, minHeight, panelWidth } = heroArea(page);
  return (
    <Box style={{ paddingHorizontal: page.gutter }}>
      <Box style={page.phone ? styles.phoneTop : [styles.top, { paddingTop: top, minHeight }]}>
        <Skeleton width={page.phone ? "100%" : panelWidth} height={380} radius={26} />
      </Box>
      <Skeleton width="100%" height={260} radius={24} style={{ marginTop: page.phone ? 24 : 40 }} />
    </Box>
  );
};

/**
 * The block sits at the bottom of the least height, like the panel.
 */
const styles = StyleSheet.create({
  phoneTop: { paddingTop: 110 },
  top: { justifyContent: "flex-end" },
});
