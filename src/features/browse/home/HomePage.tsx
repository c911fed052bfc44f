/*
 * Draws home from what useHome and useHeroRotation return, and reads no titles itself. The top of
 * the page is one of four things: a failure, the message of an empty server, bare room, or the
 * banner. The rows follow in each of these cases, and show their own placeholders while `rows` is
 * undefined. Both the failure and the gap above the rows retry through the same `reload`.
 */
import { memo } from "react";
import type { useHeroRotation } from "../../../cards/hero/useHeroRotation";
import { Page } from "../../../navigation/Page";
import { PageMessage, PageMiddle } from "../../../navigation/PageMessage";
import { usePageTop } from "../../../navigation/page/usePageTop";
import { useFeatureParts } from "../../../navigation/parts/useFeatureParts";
import { PhoneHeader } from "../../../navigation/phone/PhoneHeader";
import type { Title } from "../../../source/contract/titles";
import { useOnline } from "../../../source/hooks/useOnline";
import { LoadFailed } from "../../../ui/kit/LoadFailed";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { heardOnly } from "../../../ui/theme/styles";
import { HomeHero } from "./HomeHero";
import { HomeRows } from "./HomeRows";
import { PhoneAccountKeys } from "./PhoneAccountKeys";
import type { useHome } from "./useHome";

/** Home of a server that has nothing to watch yet. */
const HomeEmpty = () => (
  <PageMessage title="Nothing here yet" text="The films and shows of your server show up here." />
);

/** Stands above the rows while some of them couldn't be read. Without a connection, a banner tells as much. */
const HomeGap = ({ onRetry }: { onRetry: () => void }) => {
  const { gutter } = useLayout();
  if (!useOnline()) return null;
  return (
    <Box style={{ paddingHorizontal: gutter, paddingBottom: 20 }}>
      <LoadFailed inline title="Some of home didn't load." testID="home-gap" onRetry={onRetry} />
    </Box>
  );
};

/**
 * The raw `home` isn't needed here, and `heroes` is declared anew as a plain list that has to be
 * there.
 */
type HomePageProps = Omit<ReturnType<typeof useHome>, "home" | "heroes"> &
  ReturnType<typeof useHeroRotation> & {
    heroes: readonly Title[];
    /** The part that takes the first focus on a television. */
    startFocus: "hero" | "rows" | null;
    /**
     * Has to keep its identity between draws: a new function would get past memo and draw the
     * whole page again.
     */
    onRowsFocused: (focused: boolean) => void;
  };

/**
 * Room for the phone's header, added to the top of the page when no banner is there to fill it.
 */
const HEADER_HEIGHT = 58;

/** Draws home. Where the focus is holds the banner, and draws none of this anew. */
export const HomePage = memo(
  ({
    heroes,
    rows,
    titles,
    hasBanner,
    isEmpty,
    hasGap,
    hasFailed,
    failure,
    reload,
    startFocus,
    onRowsFocused,
    ...rotation
  }: HomePageProps) => {
    const { phone, width } = useLayout();
    const pageTop = usePageTop();
    const { SetupCard } = useFeatureParts();
    // The order of the cases matters: a failure comes before emptiness, so that a server that
    // can't be read isn't called empty. The gap is held back on failure too, or the same trouble
    // would be told twice. Beyond phones the art is 0.62 of the width, kept within 820 and 1000: a
    // width of 1200 gives 744 and so 820, 1500 gives 930, and 1920 gives 1190 and so 1000.
    return (
      <Page
        testID="home-screen"
        art={heroes[rotation.index]?.backdrop}
        artHeight={phone ? 640 : Math.max(820, Math.min(1000, 0.62 * width))}
        artFocus={phone ? "64% center" : "center 20%"}
      >
        <Heading level={1} style={heardOnly}>
          Home
        </Heading>
        {phone && <PhoneHeader right={<PhoneAccountKeys />} />}
        {hasFailed ? (
          <PageMiddle>
            <LoadFailed title="Home didn't load" error={failure} onRetry={reload} testID="home-failed" />
          </PageMiddle>
        ) : isEmpty ? (
          <HomeEmpty />
        ) : !hasBanner ? (
          <Box style={{ height: pageTop + (phone ? HEADER_HEIGHT : 0) }} />
        ) : (
          <HomeHero {...rotation} heroes={heroes} startFocus={startFocus === "hero"} />
        )}
        {SetupCard && <SetupCard />}
        {hasGap && !hasFailed && <HomeGap onRetry={reload} />}
        <HomeRows rows={rows} titles={titles} startFocus={startFocus === "rows"} onFocusWithin={onRowsFocused} />
      </Page>
    );
  },
);
