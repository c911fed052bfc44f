/*
 * Builds the page of one title from its id. The title comes from useTitleOfPage and the reviews
 * from their own query, and both are handed down to the overview, the contents, the rows and the
 * reviews sheet. Until the title is known a skeleton stands in, and a title that is gone replaces
 * the whole page. The sheet hangs on one piece of state: the overview's ratings and a review in
 * the rows set it, and closing clears it.
 */
import { type ComponentProps, memo, useCallback, useState } from "react";
import { StyleSheet } from "react-native";
import { titleArt } from "../../../cards/titleArt";
import { Page } from "../../../navigation/Page";
import { useRouter } from "../../../navigation/Router";
import type { RouteOf } from "../../../navigation/routes/Route";
import { useVersionsEarly } from "../../../source/hooks/useVersionsEarly";
import { useQuery } from "../../../source/query/useQuery";
import { Skeleton } from "../../../ui/kit/Skeleton";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { ShownWhole } from "../../../ui/scroll/ShownWhole";
import type { Stop } from "../../../ui/theme/scrims";
import { useRestOfPage } from "../../../ui/visit/useRestOfPage";
import { GonePage } from "../GonePage";
import { heroArea } from "./overview/heroArea";
import { PhoneOverview } from "./overview/PhoneOverview";
import { TitleContents } from "./overview/TitleContents";
import { WideOverview } from "./overview/WideOverview";
import { TitleHeader } from "./parts/TitleHeader";
import { ReviewsSheet } from "./reviews/ReviewsSheet";
import type { ReviewFilter } from "./reviews/reviewRules";
import { reviewsQuery } from "./reviews/reviewsQuery";
import { TitleRows } from "./rows/TitleRows";
import { useTitleOfPage } from "./useTitleOfPage";

/** Stands where the overview and what follows it will. */
const DetailsLoading = () => {
  // heroArea is asked on a phone too, but its numbers are used in the wide layout alone: a phone
  // takes the full width and the fixed top padding from the styles.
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

/** The top of the page: what the title is, and the buttons that play and keep it. */
const Overview = memo((props: ComponentProps<typeof WideOverview>) =>
  useLayout().phone ? (
    <PhoneOverview {...props} />
  ) : (
    <ShownWhole>
      <WideOverview {...props} />
    </ShownWhole>
  ),
);

/**
 * The screen gets the route's own parameters as props, so a parameter added to the route reaches
 * it without a change here.
 */
type DetailsScreenProps = Omit<RouteOf<"title">, "name">;

/**
 * The first number stays at 1 until the second reaches 45, is down to 0.5 at 72 and ends at 0 at
 * 100. It stands outside the component so that each render passes the same array.
 */
const FADE: readonly Stop[] = [
  [1, 0],
  [1, 45],
  [0.5, 72],
  [0, 100],
];

/** The page of a film or a series. */
export const DetailsScreen = ({ id, episodeId }: DetailsScreenProps) => {
  // The hooks from here down have to run in each render, so the early return for a gone title
  // comes after the last of them.
  const { phone, tv } = useLayout();
  const { back } = useRouter();
  const { title, isGone } = useTitleOfPage(id);
  // This runs before the title is known as well, which is why it takes the id and the episode
  // apart from a title that may be undefined.
  useVersionsEarly(id, episodeId, title);
  // While the reviews have no data, an empty list goes down, so the page can show the title
  // without waiting for them.
  const { data: reviews = [] } = useQuery(reviewsQuery(id));
  // Elsewhere, some of it is in view from the start.
  const hasRest = useRestOfPage(title !== undefined) || !tv;
  // Undefined means closed. A press on a review opens the sheet with the filter "all" and that
  // review's focusId; the ratings open it with a filter and no focusId.
  const [sheet, setSheet] = useState<{ filter: ReviewFilter; focusId?: string }>();
  // Overview is wrapped in memo, so this function must stay the same between renders. A new one
  // each time would draw the overview again whenever the sheet opens or closes.
  const openRatings = useCallback((filter: ReviewFilter) => setSheet({ filter }), []);

  if (isGone) return <GonePage what="title" />;
  return (
    <Page
      name={title?.name}
      {...titleArt(title)}
      artHeight={phone ? 640 : 820}
      artFocus={phone ? "center top" : "center 20%"}
      fadeStops={FADE}
      chrome={!phone}
    >
      {!tv && <TitleHeader onBack={() => back()} casts={title} />}
      {title ? (
        <>
          <Overview title={title} onRatings={openRatings} />
          {hasRest && (
            <>
              <TitleContents title={title} episodeId={episodeId} />
              <TitleRows title={title} reviews={reviews} onReview={(focusId) => setSheet({ filter: "all", focusId })} />
            </>
          )}
        </>
      ) : (
        <DetailsLoading />
      )}
      {title && sheet && (
        <ReviewsSheet
          title={title}
          reviews={reviews}
          initialFilter={sheet.filter}
          focusId={sheet.focusId}
          onClose={() => setSheet(undefined)}
        />
      )}
    </Page>
  );
};

/**
 * With a minHeight on the same box, flex-end puts the wide skeleton at the bottom of that area.
 */
const styles = StyleSheet.create({
  phoneTop: { paddingTop: 110 },
  top: { justifyContent: "flex-end" },
});
