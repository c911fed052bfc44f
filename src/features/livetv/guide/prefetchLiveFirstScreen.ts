import type { Source } from "../../../source/contract/Source";
import { wasOpened } from "../../../source/openedBefore";
import { prefetchQuery } from "../../../source/query/queriesOf";
import { FIRST_SCREEN, orderLineup } from "../channels/lineupOrder";
import { guideWindow } from "./guideWindow";
import { guideQuery, liveStartQuery } from "./liveQueries";

/** Loads what the guide opens with. Only those who watch television here wait for what is on now. */
export const prefetchLiveFirstScreen = async (source: Source) => {
  if (!source.features.liveTv) return;
  const start = await prefetchQuery(source, liveStartQuery((await wasOpened(source, "live")) ? "wait" : "skip"));
  const ids = orderLineup(start.channels)
    .slice(0, FIRST_SCREEN)
    .map(({ id }) => id);
  await prefetchQuery(source, guideQuery(guideWindow(Date.now()).windowStart, ids));
};
