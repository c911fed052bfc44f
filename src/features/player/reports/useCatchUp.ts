import { useEffect, useEffectEvent, useRef } from "react";
import type { Playback } from "../../../source/contract/playback";
import { useSource } from "../../../source/SourceProvider";
import type { PlayerState } from "../engine/PlayerState";

/** A shorter pause leaves no time to go on elsewhere. */
const LONG_PAUSE_MS = 60_000;
/** Servers round, and a player moves on a little as it is paused. */
const SAME_SEC = 5;

/** Whoever plays a film on after a long pause goes on where they are by then: another device may have played it. */
export const useCatchUp = (
  playback: Playback | undefined,
  { playing, playhead, seek }: Pick<PlayerState, "playing" | "playhead" | "seek">,
) => {
  const source = useSource();
  const pause = useRef<{ at: number; sec: number }>(undefined);

  const catchUp = useEffectEvent(async () => {
    const { at, sec } = pause.current ?? { at: Date.now(), sec: 0 };
    const hasSought = Math.abs(playhead.sec() - sec) > SAME_SEC;
    if (!playback || hasSought || Date.now() - at < LONG_PAUSE_MS) return;
    const reached = await source.getReachedPlace(playback).catch(() => undefined);
    if (reached !== undefined && Math.abs(reached - sec) > SAME_SEC) seek(reached);
  });
  const notePause = useEffectEvent(() => {
    pause.current = { at: Date.now(), sec: playhead.sec() };
  });

  useEffect(() => {
    if (!playing) return;
    void catchUp();
    return () => notePause();
  }, [playing]);
};
