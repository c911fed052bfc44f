import type { RowItem } from "../../../../source/contract/home";
import type { LibraryOperations } from "../../../../source/contract/library";
import type { Title } from "../../../../source/contract/titles";

/** The anime among what the user is in the middle of. */
export const loadAnimeContinue = async (
  source: Pick<LibraryOperations, "getResume" | "getAnimeAmong">,
): Promise<{ item: RowItem; title: Title }[]> => {
  const items = await source.getResume();
  if (items.length === 0) return [];
  const anime = await source.getAnimeAmong(items.map((item) => item.titleId));
  const titles = new Map(anime.map((title) => [title.id, title]));
  return items.flatMap((item) => {
    const title = titles.get(item.titleId);
    return title ? [{ item, title }] : [];
  });
};
