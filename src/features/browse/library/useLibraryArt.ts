import { type TitleArt, titleArt } from "../../../cards/titleArt";
import type { Title } from "../../../source/contract/titles";
import { useKept } from "../../../ui/visit/useKept";

/** Any one of the backdrops. Some servers have a poster in the place of a missing backdrop. */
export const pickLibraryArt = (titles: readonly Title[], random = Math.random) => {
  const wide = titles.filter(({ backdrop, poster }) => backdrop && backdrop !== poster);
  return titleArt(wide[Math.floor(random() * wide.length)] ?? titles[0]);
};

/** One backdrop for a whole visit to a view. The last view's stays until there are titles, or surely none. */
export const useLibraryArt = (view: string, { titles, complete }: { titles: readonly Title[]; complete: boolean }) => {
  const [picked, setPicked] = useKept<{ view?: string; art?: TitleArt }>("art", {});
  if (picked.view !== view && (titles.length > 0 || complete)) setPicked({ view, art: pickLibraryArt(titles) });
  return picked.art;
};
