import { useState } from "react";
import type { Channel } from "../../../source/contract/livetv";
import { FIRST_SCREEN } from "../channels/lineupOrder";
import { guideWindow, nowOn } from "./guideWindow";
import { guideQuery } from "./liveQueries";
import type { Chosen } from "./RowProps";
import { useGuide } from "./useGuide";

const firstOnNow = (channels: readonly Channel[], now: number): Chosen | undefined => {
  const channel = channels.find((one) => nowOn(one, now));
  return channel && { channel, program: nowOn(channel, now)! };
};

type ShownChannels = { rows: readonly Channel[]; isKnown: boolean };

/**
 * The programme above the guide: the chosen one for as long as its channel is listed, else the first that is on now,
 * whatever hours the guide is turned to. While other channels load, it stays, and with it the buttons below.
 */
export const useFeatured = ({ rows, isKnown }: ShownChannels, now: number) => {
  const [chosen, choose] = useState<Chosen>();
  const [last, setLast] = useState<Chosen>();
  const ids = rows.slice(0, FIRST_SCREEN).map(({ id }) => id);
  const { data, hasFailed } = useGuide(guideQuery(guideWindow(now).windowStart, ids), now);

  const isListed = rows.some(({ id }) => id === chosen?.channel.id);
  const featured = isListed ? chosen : isKnown && data ? firstOnNow(data, now) : last;
  if (featured?.program !== last?.program) setLast(featured);
  return { featured, isAwaited: !featured && !hasFailed && !(isKnown && data), chosen, choose };
};
