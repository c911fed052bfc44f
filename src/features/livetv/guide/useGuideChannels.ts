import { startTransition, useCallback, useState } from "react";
import type { Channel } from "../../../source/contract/livetv";
import { useQuery } from "../../../source/query/useQuery";
import { useKept } from "../../../ui/visit/useKept";
import { type DrawnOrder, FIRST_SCREEN, guideRows } from "../channels/lineupOrder";
import { ALL, filterChannels, isOfLineup, toQuery } from "./filterChannels";
import { categoryQuery } from "./liveQueries";
import { useLiveLineup } from "./useLiveLineup";

const isSame = (one: DrawnOrder | undefined, other: DrawnOrder) =>
  one?.key === other.key &&
  one.ids.length === other.ids.length &&
  one.ids.every((id, place) => id === other.ids[place]);

/** The channels in the order of the guide, in which those on screen keep their places until `key` changes. */
const useGuideRows = (key: string, channels: readonly Channel[], count: number) => {
  const [drawn, setDrawn] = useState<DrawnOrder>();
  const next = guideRows(drawn, key, channels, count);
  if (!isSame(drawn, next.drawn)) setDrawn(next.drawn);
  return { rows: next.rows, held: next.held };
};

/** The channels that the guide shows, and what decides about them. */
export const useGuideChannels = () => {
  const [category, setCategory] = useKept("category", ALL);
  const [text, setText] = useKept("search", "");
  const [reorders, setReorders] = useState(0);
  const [seen, setSeen] = useState(FIRST_SCREEN);
  const lineup = useLiveLineup();
  const ofServer = useQuery(categoryQuery(isOfLineup(category) ? null : category));

  const found = isOfLineup(category) ? (lineup.isKnown ? lineup.everyChannel : undefined) : ofServer.data;
  const query = toQuery(text);
  const channels = found ? filterChannels(found, category, query) : [];
  const { rows, held } = useGuideRows([category, query, reorders].join("|"), channels, seen);
  const onSeen = useCallback((count: number) => {
    // Thousands of channels are put in order for it: scrolling goes before.
    startTransition(() => setSeen((most) => Math.max(most, Math.ceil(count / FIRST_SCREEN) * FIRST_SCREEN)));
  }, []);
  const error = isOfLineup(category) ? lineup.error : !ofServer.loading && !found ? ofServer.error : undefined;

  return {
    category,
    setCategory,
    text,
    setText,
    rows,
    isKnown: found !== undefined && found !== null,
    loadingAll: isOfLineup(category) && !lineup.complete,
    total: lineup.total,
    hasFavorites: lineup.everyChannel.some(({ favorite }) => favorite),
    error,
    reload: isOfLineup(category) ? lineup.reload : ofServer.reload,
    /** Rows move while the user scrolls, and never while they are looked at. */
    scrolled: () => held && setReorders((count) => count + 1),
    /** So many rows have been on screen; counted in steps, so that most scrolling changes nothing. */
    onSeen,
  };
};
