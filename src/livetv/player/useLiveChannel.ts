import { useRef } from "react";
import { useRouter } from "../../navigation/Router";
import { useQuery } from "../../source/query/useQuery";
import { nowOn } from "../guide/guideWindow";
import { channelGuideQuery, lineupQuery } from "../guide/liveQueries";
import { useNow } from "../useNow";

const EVERY_MS = 15_000;

/** What is known of the channel that plays, and the way to its neighbours. */
export const useLiveChannel = (channelId: string) => {
  const { navigate } = useRouter();
  const now = useNow(EVERY_MS);
  const { data: lineup } = useQuery(lineupQuery());
  const { data: guide } = useQuery(channelGuideQuery(channelId, now));
  // Whoever flicks through the channels presses again before the next one is on screen.
  const turnedTo = useRef(channelId);
  const listed = lineup?.find(({ id }) => id === channelId);
  const channel = guide?.find(({ id }) => id === channelId) ?? listed;

  return {
    now,
    channel,
    program: channel && nowOn(channel, now),
    /** Turns on the channel so many places further down the list, which begins anew at its end. */
    change(step: 1 | -1) {
      if (!lineup?.length) return;
      const place = lineup.findIndex(({ id }) => id === turnedTo.current);
      const next = lineup[(Math.max(place, 0) + step + lineup.length) % lineup.length]!;
      turnedTo.current = next.id;
      navigate({ name: "watch-live", channelId: next.id }, { replace: true });
    },
  };
};

export type LiveChannel = ReturnType<typeof useLiveChannel>;
