import type { Title } from "../../source/contract/titles";

type IdleSlide = { id: string; name: string; image: string };

const hasOwnBackdrop = ({ backdrop, poster }: Title) => backdrop !== "" && backdrop !== poster;

/** The titles that can fill a screen: those with wide art, or all with any when there are none. */
export const pickIdleSlides = (titles: readonly Title[]): IdleSlide[] => {
  const withArt = titles.filter(({ upcoming, backdrop, poster }) => !upcoming && (backdrop || poster));
  const wide = withArt.filter(hasOwnBackdrop);
  return (wide.length ? wide : withArt).map(({ id, name, backdrop, poster }) => ({
    id,
    name,
    image: backdrop || poster,
  }));
};
