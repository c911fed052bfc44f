/*
 * Draws a review as one pressable entry with score, author, byline and text. It keeps no state:
 * the sheet says whether it is expanded, and a press only reports back through onPress. Expanding
 * swaps at most three lines of the excerpt for the whole body.
 */
import { StyleSheet } from "react-native";
import type { Review } from "../../../../source/contract/titles";
import { isWeb } from "../../../../ui/metrics/platform";
import { Tap } from "../../../../ui/press/Tap";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { useTheme } from "../../../../ui/theme/appearance";
import { focusOutline } from "../../../../ui/theme/focusLook";
import { colors } from "../../../../ui/theme/tokens";
import { formatDate } from "../parts/formatDate";
import { outletLine } from "./reviewRules";
import { ScoreKey } from "./ScoreKey";

type ReviewEntryProps = { review: Review; expanded: boolean; onPress: () => void };

/** One review of the sheet, whole once it has been pressed. */
export const ReviewEntry = ({ review, expanded, onPress }: ReviewEntryProps) => {
  const { accent } = useTheme();
  // fresh has three states: true says POSITIVE, false says MIXED, and undefined draws no mark.
  // Reviews from other sources than critics get none either way.
  const { author, source, fresh, date, body, excerpt } = review;
  // Empty parts are dropped before joining, so a review without a date has no dot left over. The
  // date has to be a plain day, as formatDate splits it at the hyphens: "2026-01-10" becomes "JAN
  // 10, 2026" on a device set to American English.
  const byline = [outletLine(review), date && formatDate(date).toUpperCase()].filter(Boolean).join(" · ");
  // Later styles win, so off the web a focused entry has the text colour as its border even while
  // it is expanded.
  return (
    <Tap
      role="button"
      accessibilityLabel={`Review by ${author}`}
      aria-expanded={expanded}
      onPress={onPress}
      style={({ hovered, focused }) => [
        styles.entry,
        hovered && styles.hovered,
        expanded && { borderColor: accent.color, backgroundColor: accent.glow(0.1) },
        focusOutline(focused, accent.color),
        !isWeb && focused && { borderColor: colors.text },
      ]}
    >
      <Box style={styles.head}>
        <ScoreKey review={review} size={40} />
        <Box style={styles.names}>
          <T weight="700" lines={1}>
            {author}
          </T>
          <T mono size={10} lines={1} color={colors.muted}>
            {byline}
          </T>
        </Box>
        {source === "critic" && fresh !== undefined && (
          <T mono size={10} weight="700" color={fresh ? colors.success : colors.danger}>
            {fresh ? "POSITIVE" : "MIXED"}
          </T>
        )}
      </Box>
      <T size={14} weight="500" color={colors.textSoft} lines={expanded ? undefined : 3} style={styles.text}>
        {expanded ? body : excerpt}
      </T>
    </Tap>
  );
};

/**
 * The border is there from the start and only changes its colour, so hovering, focus and expanding
 * don't shift the content by its width.
 */
const styles = StyleSheet.create({
  entry: { gap: 12, padding: 14, borderRadius: 16, borderWidth: 1, borderColor: "rgba(255,255,255,0.1)" },
  hovered: { backgroundColor: "rgba(255,255,255,0.05)" },
  head: { flexDirection: "row", alignItems: "center", gap: 12 },
  names: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 3 },
  text: { lineHeight: 21 },
});
