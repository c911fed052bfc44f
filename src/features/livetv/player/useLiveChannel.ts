import { useRouter } from "../../../navigation/Router";
import { useQuery } from "../../../source/query/useQuery";
import { nowOn } from "../guide/guideWindow";
import { channelGuideQuery, lineupQuery } from "../guide/liveQueries";
import { useNow } from "../useNow";
import { FLICK_MS } from "./useLiveStream";

const EVERY_MS = 15_000;

/** Whoever flicks through the channels presses again while one that they have passed is still on screen. */
let turned: { to: string; at: number; by?: Step } = { to: "", at: 0 };

type Step = 1 | -1;

/** The way of the key on screen that has just led to this channel: a remote stays on it, to go further. */
export const keyThatTurned = (channelId: string) =>
  turned.to === channelId && Date.now() - turned.at < FLICK_MS ? turned.by : undefined;

/** What is known of the channel that plays, and the way to its neighbours. */
export const useLiveChannel = (channelId: string) => {
  const { navigate } = useRouter();
  const now = useNow(EVERY_MS);
  const { data: lineup } = useQuery(lineupQuery());
  const { data: guide } = useQuery(channelGuideQuery(channelId, now));
  const listed = lineup?.find(({ id }) => id === channelId);
  const channel = guide?.find(({ id }) => id === channelId) ?? listed;

  return {
    now,
    channel,
    program: channel && nowOn(channel, now),
    /** Turns on the channel so many places further down the list, which begins anew at its end. */
    change(step: Step, how?: "byKey") {
      if (!lineup?.length) return;
      const from = Date.now() - turned.at < FLICK_MS ? turned.to : channelId;
      const place = lineup.findIndex(({ id }) => id === from);
      const next = lineup[(Math.max(place, 0) + step + lineup.length) % lineup.length]!;
      turned = { to: next.id, at: Date.now(), by: how && step };
      navigate({ name: "watch-live", channelId: next.id }, { replace: true });
    },
  };
};

export type LiveChannel = ReturnType<typeof useLiveChannel>;
