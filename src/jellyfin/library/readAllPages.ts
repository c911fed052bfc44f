import type { ItemPage, JellyfinItem } from "../items";
import { itemsOf } from "./itemsOf";

const PAGES_AT_ONCE = 4;

/** Reads a list to its end. How long it is, its first page tells, or else the first one that is empty. */
export const readAllPages = async (
  size: number,
  readPage: (startIndex: number) => Promise<ItemPage>,
): Promise<JellyfinItem[]> => {
  const first = await readPage(0);
  const pages = [itemsOf(first)];
  let end = Math.ceil((first.TotalRecordCount ?? 0) / size);
  let next = 1;
  const readOn = async () => {
    while (next < end) {
      const place = next++;
      const items = itemsOf(await readPage(place * size));
      if (items.length > 0) pages[place] = items;
      else end = Math.min(end, place);
    }
  };
  await Promise.all(Array.from({ length: PAGES_AT_ONCE }, readOn));
  return pages.flat();
};
