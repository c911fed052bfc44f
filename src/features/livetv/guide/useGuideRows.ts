import { useState } from "react";
import type { Channel } from "../../../source/contract/livetv";
import { type DrawnOrder, guideRows } from "../channels/lineupOrder";

const isSame = (one: DrawnOrder | undefined, other: DrawnOrder) =>
  one?.key === other.key &&
  one.ids.length === other.ids.length &&
  one.ids.every((id, place) => id === other.ids[place]);

/** The channels in the order of the guide, in which those on screen keep their places until `key` changes. */
export const useGuideRows = (key: string, channels: readonly Channel[], count: number) => {
  const [drawn, setDrawn] = useState<DrawnOrder>();
  const next = guideRows(drawn, key, channels, count);
  if (!isSame(drawn, next.drawn)) setDrawn(next.drawn);
  return { rows: next.rows, held: next.held };
};
