import { HeroCarousel } from "../../../cards/hero/HeroCarousel";
import type { useHeroRotation } from "../../../cards/hero/useHeroRotation";
import type { Title } from "../../../source/contract/titles";
import { useLayout } from "../../../ui/metrics/useLayout";
import { HeroText } from "./HeroText";

type HomeHeroProps = ReturnType<typeof useHeroRotation> & {
  heroes: readonly Title[];
  startFocus: boolean;
};

/** On a television: no taller, or the rows below would be out of sight, and low in it, away from the bar above. */
const TV_SHARE = 0.6;
const TV_BOTTOM = 24;

/** The rows below stay in place when the banner arrives, and when a title of few words follows one of many. */
const WITH_FULL_OVERVIEW = { phone: 488, desktop: 540 };

/** The featured titles at the top of home. */
export const HomeHero = ({ heroes, startFocus, ...rotation }: HomeHeroProps) => {
  const { tv, height } = useLayout();
  return (
    <HeroCarousel
      {...rotation}
      hero={heroes[rotation.index]}
      count={heroes.length}
      testID="home-hero"
      minHeight={WITH_FULL_OVERVIEW}
      style={
        tv && {
          height: Math.round(TV_SHARE * height),
          minHeight: 0,
          justifyContent: "flex-end",
          paddingBottom: TV_BOTTOM,
        }
      }
    >
      {(hero) => <HeroText hero={hero} startFocus={startFocus} />}
    </HeroCarousel>
  );
};
