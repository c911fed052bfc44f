import { clamp } from "../../../lib/clamp";
import { createSignal } from "../../../lib/createSignal";
import { type PlayerAction, SEEK_STEP_SEC } from "../../../ui/transport/remoteAction";
import type { PlayerState } from "../engine/PlayerState";

/** How long a preview rests before the playhead follows. */
export const PREVIEW_SETTLE_MS = 1500;
export const HOLD_TICK_MS = 250;

/** How far a held key moves at each tick: the longer it is held, the farther. */
const holdStepSec = (heldMs: number) => {
  if (heldMs < 1000) return SEEK_STEP_SEC;
  return heldMs < 3000 ? 3 * SEEK_STEP_SEC : 6 * SEEK_STEP_SEC;
};

export type SoughtVideo = Pick<PlayerState, "playhead" | "duration" | "seek">;

/** Moves a preview along the seek bar, and the playhead to it once it rests. `video` answers what holds at the moment. */
export const createSeekPreview = (video: () => SoughtVideo) => {
  const moves = createSignal();
  let preview: number | undefined;
  let settling: ReturnType<typeof setTimeout> | undefined;
  let holding: ReturnType<typeof setInterval> | undefined;

  const set = (sec: number | undefined) => {
    preview = sec;
    moves.tell();
  };

  const moveBy = (sec: number) => {
    const { playhead, duration } = video();
    if (duration > 0) set(clamp((preview ?? playhead.sec()) + sec, 0, duration));
  };

  const letGo = () => {
    clearInterval(holding);
    holding = undefined;
  };

  const cancel = () => {
    letGo();
    clearTimeout(settling);
    set(undefined);
  };

  const commit = () => {
    const sec = preview;
    cancel();
    if (sec !== undefined) video().seek(sec);
  };

  const settle = () => {
    clearTimeout(settling);
    settling = setTimeout(commit, PREVIEW_SETTLE_MS);
  };

  const hold = (direction: 1 | -1) => {
    clearTimeout(settling);
    if (holding) return;
    const since = Date.now();
    moveBy(direction * SEEK_STEP_SEC);
    holding = setInterval(() => moveBy(direction * holdStepSec(Date.now() - since)), HOLD_TICK_MS);
  };

  return {
    /** Where the playhead would go; undefined while nobody looks ahead. */
    sec: () => preview,
    onMove: moves.listen,
    cancel,

    /** Answers whether the action was one for the seek bar. */
    act(action: PlayerAction): boolean {
      switch (action.type) {
        case "preview":
          moveBy(action.by);
          settle();
          return true;
        case "holdPreview":
          hold(action.direction);
          return true;
        case "releasePreview":
          letGo();
          if (preview !== undefined) settle();
          return true;
        case "confirmPreview":
          commit();
          return true;
        default:
          return false;
      }
    },
  };
};
