/*
 * Draws placeholders for the guide: one for a single channel's programmes, and two for the whole
 * guide, in lines for wide screens and in cards for phones. Both whole ones share a wrapper that
 * reports the loading as a status, so screen readers hear of it too.
 */
import { StyleSheet } from "react-native";
import { Skeleton } from "../../../ui/kit/Skeleton";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

const ROWS = [0, 1, 2, 3, 4, 5];
/**
 * Each width is also a React key, so no two may be equal. Together they take 98%, which leaves a
 * little for the gaps.
 */
const WIDTHS = ["38%", "27%", "33%"] as const;

/** In the place of a channel's programmes. */
export const ProgramSkeleton = () => (
  <Box style={styles.programs}>
    {WIDTHS.map((width) => (
      <Skeleton key={width} width={width} height="100%" radius={10} />
    ))}
  </Box>
);

const Loading = ({ children }: { children: React.ReactNode }) => (
  <Box role="status" aria-label="Loading the guide" testID="guide-loading" style={styles.rows}>
    {children}
    <T size={14} color={colors.muted}>
      Loading the guide…
    </T>
  </Box>
);

/**
 * The width is passed in because GuideRow already imports from here, and importing it back would
 * make a circle.
 */
export const GuideSkeletonRows = ({ channelWidth }: { channelWidth: number }) => (
  <Loading>
    {ROWS.map((row) => (
      <Box key={row} style={styles.row}>
        <Box style={[styles.channel, { width: channelWidth }]}>
          <Skeleton width={88} height={52} radius={10} />
          <Box style={styles.names}>
            <Skeleton width={120} height={14} radius={7} />
            <Skeleton width={70} height={10} radius={5} />
          </Box>
        </Box>
        <ProgramSkeleton />
      </Box>
    ))}
  </Loading>
);

/**
 * The height of 84 equals that of CHANNEL_CARD, so the two have to change together.
 */
export const PhoneGuideSkeleton = () => (
  <Loading>
    {ROWS.map((row) => (
      <Skeleton key={row} width="100%" height={84} radius={14} />
    ))}
  </Loading>
);

/**
 * Height 64 and gap 6 are those of GUIDE_ROW, so lines keep their places when the real ones
 * arrive.
 */
const styles = StyleSheet.create({
  rows: { gap: 6 },
  row: { flexDirection: "row", height: 64 },
  channel: { flexDirection: "row", alignItems: "center", gap: 12 },
  names: { gap: 8 },
  programs: { flexGrow: 1, flexShrink: 1, flexBasis: 0, flexDirection: "row", gap: 4, padding: 2 },
});
