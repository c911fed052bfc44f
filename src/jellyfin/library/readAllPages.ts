import { mapInLanes } from "../../lib/mapInLanes";
import type { ItemPage, JellyfinItem } from "../items";
import { itemsOf } from "./itemsOf";

const PAGES_AT_ONCE = 4;

/** Reads a list to its end. How long it is, its first page tells. */
export const readAllPages = async (
  size: number,
  readPage: (startIndex: number) => Promise<ItemPage>,
): Promise<JellyfinItem[]> => {
  const first = await readPage(0);
  const starts: number[] = [];
  for (let start = size; start < (first.TotalRecordCount ?? 0); start += size) starts.push(start);
  const others = await mapInLanes(PAGES_AT_ONCE, starts, readPage);
  return [first, ...others].flatMap(itemsOf);
};
