/*
 * Fits the trending anime into the shared carousel, which gets the rotation's fields and the one
 * hero at its current index.
 */
import { HeroCarousel } from "../../../cards/hero/HeroCarousel";
import { useLayout } from "../../../ui/metrics/useLayout";
import { AnimeSlide } from "./AnimeSlide";
import type { useAnimeHeroes } from "./useAnimeHeroes";

/**
 * Takes its shape from the hook's result, so a change there reaches these props by itself.
 */
type AnimeHeroProps = ReturnType<typeof useAnimeHeroes> & { startFocus: boolean };

export const AnimeHero = ({ heroes, rotation, startFocus }: AnimeHeroProps) => {
  // Taken off both sides on phones: a width of 390 with a gutter of 16 leaves 358 for text.
  const { gutter } = useLayout();
  return (
    <HeroCarousel
      {...rotation}
      hero={heroes[rotation.index]}
      count={heroes.length}
      testID="anime-hero"
      label="Trending anime"
      noun="anime"
      centerOnPhone={false}
      padded={false}
      top={{ phone: 8, desktop: 28 }}
      minHeight={{ phone: 300, desktop: 330 }}
      textWidth={(width, phone) => (phone ? width - 2 * gutter : 620)}
    >
      {(hero) => <AnimeSlide hero={hero} startFocus={startFocus} />}
    </HeroCarousel>
  );
};
