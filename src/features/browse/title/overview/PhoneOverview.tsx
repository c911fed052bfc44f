/*
 * Stacks a title's name, facts, buttons, progress, text and ratings in one centred column for
 * phones. The buttons stand above the text, so its length, unknown while the title loads, can't
 * push them down.
 */
import { StyleSheet } from "react-native";
import type { Title } from "../../../../source/contract/titles";
import { ComingChip } from "../../../../ui/kit/ComingChip";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { colors } from "../../../../ui/theme/tokens";
import { TitleName } from "../parts/TitleName";
import { KeyLine } from "./KeyLine";
import { OverviewText } from "./OverviewText";
import { ProgressBarInline } from "./ProgressBarInline";
import { type RatingSource, Ratings } from "./Ratings";
import { titleFacts, watchedLine } from "./titleFacts";

const LOGO = { width: 230, height: 92 };
/** Room above the name, for the art to be seen. In a low window it gives way, for the buttons to be seen at once. */
const TOP = 380;
const LOW_TOP = 60;

/**
 * Overview spreads its own props into this component, so the two types have to stay in step.
 */
type OverviewProps = { title: Title; onRatings: (source: RatingSource) => void };

export const PhoneOverview = ({ title, onRatings }: OverviewProps) => {
  const { gutter, low } = useLayout();
  // Undefined for a title that wasn't begun or whose length isn't known, and then no bar is drawn.
  const watched = watchedLine(title);
  return (
    <Box style={[styles.column, { paddingTop: low ? LOW_TOP : TOP, paddingHorizontal: gutter }]}>
      <TitleName title={title} size={34} logo={LOGO} centred />
      <ComingChip title={title} onArt />
      <T mono size={11} weight="700" color={colors.textSoft} shadow style={styles.facts}>
        {titleFacts(title).join(" · ")}
      </T>
      <KeyLine title={title} />
      {watched && <ProgressBarInline value={watched.share} />}
      <OverviewText title={title} />
      <Ratings title={title} onOpen={onRatings} />
    </Box>
  );
};

/**
 * Centring keeps children from stretching, so KeyLine, the progress bar and Ratings each ask for
 * the full width themselves.
 */
const styles = StyleSheet.create({
  column: { alignItems: "center", gap: 14 },
  facts: { textAlign: "center", lineHeight: 16 },
});
