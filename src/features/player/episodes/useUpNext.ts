/*
 * Joins the next episode, the playhead's place and the settings into one offer for the screen. The
 * offer shows near the end or in the credits, unless it was hidden or the video is being cast. The
 * lookup ahead runs apart from that, so hiding the offer doesn't stop it.
 */
import { useSettings } from "../../../source/SettingsProvider";
import { UP_NEXT_SEC } from "../controls/UpNextCard";
import type { PlayerState } from "../engine/PlayerState";
import { useAtPlayhead } from "../engine/useAtPlayhead";
import type { useNextEpisode } from "./useNextEpisode";
import { usePrefetchNextEpisode } from "./usePrefetchNextEpisode";

/**
 * A video of 120 seconds or less makes no offer, not even in its credits.
 */
const SHORT_SEC = 120;

/** Whether a video is near enough to its end to offer the next one. */
const showsUpNext = (at: { duration: number; remainingSec: number; inCredits: boolean }): boolean =>
  at.duration > SHORT_SEC && at.remainingSec >= 0 && (at.remainingSec <= UP_NEXT_SEC || at.inCredits);

type UpNextInput = Pick<PlayerState, "playhead" | "duration"> & {
  titleId: string;
  next: ReturnType<typeof useNextEpisode>;
  inCredits: boolean;
  casting: boolean;
};

/** The offer of the next episode, which is looked up ahead. */
export const useUpNext = ({ titleId, next, playhead, duration, inCredits, casting }: UpNextInput) => {
  const settings = useSettings();
  // Answers yes or no instead of the seconds, so the screen isn't drawn anew at every move.
  const nearsEnd = useAtPlayhead(playhead, (sec) => showsUpNext({ duration, remainingSec: duration - sec, inCredits }));
  usePrefetchNextEpisode({ titleId, upNext: next.upNext, playhead, duration });
  return {
    episode: next.upNext,
    shown: next.upNext !== undefined && nearsEnd && !next.upNextHidden && !casting,
    hidden: next.upNextHidden,
    autoplay: settings?.autoplayNext !== false,
    play: next.playNext,
    hide: next.hideUpNext,
  };
};
