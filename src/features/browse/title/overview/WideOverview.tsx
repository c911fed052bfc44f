/*
 * Sets a title's glass panel at the left and its ratings at the right, for windows wider than a
 * phone's and for televisions. The page's size gives the panel its place through heroArea, and
 * also how tightly it is filled. The length of the text then decides whether the buttons come
 * before or after it.
 */
import { StyleSheet } from "react-native";
import type { Title } from "../../../../source/contract/titles";
import { Chip } from "../../../../ui/kit/Chip";
import { ComingChip } from "../../../../ui/kit/ComingChip";
import { Eyebrow } from "../../../../ui/kit/Eyebrow";
import { Glass } from "../../../../ui/kit/Glass";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { useTheme } from "../../../../ui/theme/appearance";
import { colors } from "../../../../ui/theme/tokens";
import { TitleName } from "../parts/TitleName";
import { heroArea } from "./heroArea";
import { KeyLine } from "./KeyLine";
import { OverviewText } from "./OverviewText";
import { ProgressBarInline } from "./ProgressBarInline";
import { type RatingSource, Ratings } from "./Ratings";
import { eyebrowOf, titleFacts, watchedLine } from "./titleFacts";

type OverviewProps = { title: Title; onRatings: (source: RatingSource) => void };

export const WideOverview = ({ title, onRatings }: OverviewProps) => {
  const { accent } = useTheme();
  const page = useLayout();
  // The least height includes the top. A window of 1280 by 800 that is neither low nor a
  // television gives 800 - 150 - 56 = 594, so 744 in all, and a panel 614 wide.
  const { top, minHeight, panelWidth } = heroArea(page);
  const compact = page.tv || page.low;
  const padding = compact ? 18 : 24;
  const logo = compact ? SMALL_LOGO : LOGO;
  const watched = watchedLine(title);
  // In a low window or beside a long text the buttons come first, or they would be out of sight.
  const letters = title.overview.length + (title.logo ? 0 : LARGE * title.name.length);
  // An overview of 700 letters under a name of 60 without a logo counts 700 + 4 × 60 = 940, so the
  // buttons come first; with a logo it stays at 700 and they follow. On a television the length
  // doesn't count, as AboutText cuts a long text there.
  const keysFirst = page.low || (!page.tv && letters > LONG_TEXT);
  // Placed either above or below KeyLine, which keeps its own position among the children. So
  // KeyLine's remembered loading state survives when a long text arrives and this part changes
  // sides.
  const about = (
    <>
      {title.tagline && (
        <T size={15} color={accent.color} lines={page.tv ? 1 : undefined} style={styles.tagline}>
          {title.tagline}
        </T>
      )}
      <OverviewText title={title} />
      {watched && (
        <Box style={styles.watched}>
          <ProgressBarInline value={watched.share} />
          <T mono size={11} weight="700" color={colors.textSoft}>
            {watched.text}
          </T>
        </Box>
      )}
    </>
  );

  // The logo may not be wider than the panel's inside: a panel of 400 with padding 24 leaves 352,
  // not 380.
  return (
    <Box style={[styles.row, { minHeight, paddingTop: top, paddingHorizontal: page.gutter }]}>
      <Glass live alpha={0.42} blur={24} padding={padding} style={{ width: panelWidth, gap: page.low ? 12 : 16 }}>
        {!page.low && (
          <Eyebrow dot={accent.color} color={colors.textSoft}>
            {eyebrowOf(title)}
          </Eyebrow>
        )}
        <TitleName
          title={title}
          size={compact || panelWidth < NARROW || title.name.length > LONG_NAME ? 36 : 50}
          logo={{ ...logo, width: Math.min(logo.width, panelWidth - 2 * padding) }}
        />
        <Box style={styles.chips}>
          <ComingChip title={title} />
          {titleFacts(title).map((fact) => (
            <Chip key={fact} label={fact} />
          ))}
        </Box>
        {!keysFirst && about}
        <KeyLine title={title} />
        {keysFirst && about}
      </Glass>
      <Ratings title={title} onOpen={onRatings} />
    </Box>
  );
};

/** Of a panel where long words in large letters would break. */
const NARROW = 480;
/** Letters that take as much room as there is between a title and its buttons. */
const LONG_TEXT = 900;
/** A letter of the name takes the room of so many others. */
const LARGE = 4;
/**
 * A name longer than this gets the smaller letters even in a wide panel.
 */
const LONG_NAME = 60;
const LOGO = { width: 380, height: 88 };
const SMALL_LOGO = { width: 300, height: 64 };

/**
 * Both sides stand on the row's bottom edge. The height is only a minimum, so a taller panel makes
 * the row grow.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "flex-end", justifyContent: "space-between", gap: 24 },
  chips: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  tagline: { fontStyle: "italic" },
  watched: { gap: 8 },
});
