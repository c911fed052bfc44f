/*
 * Draws the home page from what useHome returns: a rotating hero over the page's art, then rows of
 * titles. The hero at the rotation's index supplies the backdrop, so the art changes along with
 * it. HomeHero and HomeRows report their focus back through two flags, and both feed the rotation.
 */
import { useEffect, useState } from "react";
import { useHeroRotation } from "../../cards/hero/useHeroRotation";
import { Page } from "../../navigation/Page";
import { usePageTop } from "../../navigation/page/usePageTop";
import { useFeatureParts } from "../../navigation/parts/useFeatureParts";
import { PhoneHeader } from "../../navigation/phone/PhoneHeader";
import { useCountScreen } from "../../navigation/usage/count";
import { useStartFocus } from "../../ui/focus/useStartFocus";
import { useLayout } from "../../ui/metrics/useLayout";
import { Box } from "../../ui/primitives/Box";
import { HomeEmpty } from "./HomeEmpty";
import { HomeFailed } from "./HomeFailed";
import { HomeGap } from "./HomeGap";
import { HomeHero } from "./HomeHero";
import { HomeRows } from "./HomeRows";
import { PhoneAccountKeys } from "./PhoneAccountKeys";
import { reportHomeShown } from "./reportHomeShown";
import { useHome } from "./useHome";
import { useWarmVersions } from "./useWarmVersions";

const HEADER_HEIGHT = 58;

/** Where a signed-in user lands. */
export const HomeScreen = () => {
  useCountScreen("home.open");
  // Off phones the art is 0.62 of this width, held between 820 and 1000: 1440 gives 892.8, while
  // 1920 would give 1190.4 and is cut to 1000.
  const { phone, width } = useLayout();
  const pageTop = usePageTop();
  const { SetupCard } = useFeatureParts();
  const { home, heroes = [], rows, titles, hasBanner, isEmpty, hasGap, hasFailed, failure, reload } = useHome();
  useWarmVersions(home, heroes[0]?.id);

  const [onHeroKeys, setOnHeroKeys] = useState(false);
  const [inRows, setInRows] = useState(false);
  const rotation = useHeroRotation(heroes.length, onHeroKeys || inRows);
  // Undefined while there are no heroes, which leaves the page without a backdrop.
  const hero = heroes[rotation.index];

  const hasRows = rows !== undefined && rows.length > 0;
  // The hero goes first, rows come second, and null means that nothing is there to focus yet.
  const startFocus = useStartFocus(hero ? "hero" : hasRows ? "rows" : null);
  useEffect(() => {
    // The effect hangs on the boolean rather than on the rows, so a reload that brings a new array
    // doesn't report again.
    if (hasRows) reportHomeShown();
  }, [hasRows]);

  return (
    <Page
      testID="home-screen"
      art={hero?.backdrop}
      artHeight={phone ? 640 : Math.max(820, Math.min(1000, 0.62 * width))}
      artFocus={phone ? "64% center" : "center 20%"}
    >
      {phone && <PhoneHeader right={<PhoneAccountKeys />} />}
      {hasFailed ? (
        <HomeFailed error={failure} onRetry={reload} />
      ) : isEmpty ? (
        <HomeEmpty />
      ) : !hasBanner ? (
        <Box style={{ height: pageTop + (phone ? HEADER_HEIGHT : 0) }} />
      ) : (
        <HomeHero {...rotation} heroes={heroes} startFocus={startFocus === "hero"} onKeysFocused={setOnHeroKeys} />
      )}
      {SetupCard && <SetupCard />}
      {hasGap && !hasFailed && <HomeGap onRetry={reload} />}
      <HomeRows rows={rows} titles={titles} startFocus={startFocus === "rows"} onFocusWithin={setInRows} />
    </Page>
  );
};
