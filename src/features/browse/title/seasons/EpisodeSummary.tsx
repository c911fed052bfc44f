/*
 * Shows an episode's still with its badges, and beside it a line of facts, the name and, on larger
 * layouts, the overview. It returns a fragment without a container, so the still and the text
 * become direct children of the pressable that lays them out in a line.
 */
import { StyleSheet } from "react-native";
import { airDateTag, isWatched, runtimeLabel } from "../../../../cards/titleRules";
import { episodeCode } from "../../../../lib/episodeCode";
import type { Episode } from "../../../../source/contract/titles";
import { Art } from "../../../../ui/art/Art";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { useTheme } from "../../../../ui/theme/appearance";
import { colors } from "../../../../ui/theme/tokens";
import { StillBadge } from "../parts/StillBadge";

type EpisodeSummaryProps = {
  episode: Episode;
  upNext: boolean;
  /** Shows all of the text instead of two lines. */
  open: boolean;
  /**
   * Passed in by the row, which already reads the layout. It picks the sizes and leaves out the
   * overview, which the open panel shows on phones instead.
   */
  phone: boolean;
};

/** What a row tells of an episode. */
export const EpisodeSummary = ({ episode, upNext, open, phone }: EpisodeSummaryProps) => {
  const { accent } = useTheme();
  const watched = isWatched(episode);
  // The air date badge is independent of the watched one; an empty tag draws nothing.
  const airs = airDateTag(episode);
  // Parts without a value, such as the false left when the episode is not next, are filtered out
  // before joining, so no separator is left dangling.
  const facts = [episodeCode(episode), runtimeLabel(episode), upNext && "UP NEXT"];
  // Both sizes of the still are 16:9, and their heights, 63 and 99, set the row height that the
  // list counts on.
  return (
    <>
      <Box>
        <Art
          uri={episode.still}
          width={phone ? 112 : 176}
          height={phone ? 63 : 99}
          radius={phone ? 10 : 12}
          opacity={watched ? 0.55 : 1}
        />
        {watched && <StillBadge color={colors.success}>✓ WATCHED</StillBadge>}
        {airs && <StillBadge color={colors.warning}>{airs}</StillBadge>}
      </Box>
      <Box style={[styles.text, { gap: phone ? 4 : 6 }]}>
        <T mono size={phone ? 10 : 11} weight="700" color={accent.color}>
          {facts.filter(Boolean).join(" · ")}
        </T>
        <T lines={phone ? 2 : 1} weight="700" size={phone ? 14 : 16}>
          {episode.name}
        </T>
        {!phone && episode.overview !== "" && (
          <T size={13} weight="500" color={colors.muted} lines={open ? undefined : 2} style={styles.overview}>
            {episode.overview}
          </T>
        )}
      </Box>
    </>
  );
};

const styles = StyleSheet.create({
  text: { flexGrow: 1, flexShrink: 1, flexBasis: 0, justifyContent: "center" },
  overview: { lineHeight: 19 },
});
