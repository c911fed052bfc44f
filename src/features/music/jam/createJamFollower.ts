import { steadyNow } from "../../../lib/steadyNow";
import type { AudioElement, AudioEventName } from "../../../platform/audio/types";
import type { Jam, JamReport } from "../../../source/contract/jam";
import type { ItemPlayer } from "../engine/createItemPlayer";
import { jamPosition } from "./jamMessages";

/** While everybody plays, smaller differences stay: each jump is heard. */
const DRIFT_SEC = 1.5;
/** Just after the start nobody minds a correction, and it keeps the song together until its end. */
const START_DRIFT_SEC = 0.06;
const SETTLE_MS = 700;
const SETTLE_TRIES = 3;
const MEET_SEC = 2;
/** The server expects every device at its own position, and tells by the hundredth of a second. */
const SAME_SEC = 0.005;
const READY_AGAIN_MS = 600;
const READY_AGAIN_AT_MOST_MS = 5000;
/** A stall that is over sooner isn't worth stopping the others. */
const STALL_MS = 400;
const BEFORE_END_SEC = 0.5;

type JamFollowerParts = {
  element: AudioElement;
  player: ItemPlayer;
  report(report: JamReport): void;
  /** The group's song is over. */
  ended(): void;
};

/** Keeps the element where the group is. */
export const createJamFollower = ({ element, player, report, ended }: JamFollowerParts) => {
  let jam: Jam | null = null;
  /** This device can't play the song, or something else has its sound: the others shouldn't wait for it. */
  let absent = false;
  let settling = 0;
  /** How much later than asked the element goes on after a jump. */
  let lag = 0;
  /** What the group waits for, and how long until it is told again that this device is ready. */
  let awaited = "";
  let readyAgainMs = READY_AGAIN_MS;
  let startTimer: ReturnType<typeof setTimeout> | undefined;
  let settleTimer: ReturnType<typeof setTimeout> | undefined;
  let readyTimer: ReturnType<typeof setTimeout> | undefined;
  let stallTimer: ReturnType<typeof setTimeout> | undefined;

  const clearTimers = () => {
    for (const timer of [startTimer, settleTimer, readyTimer, stallTimer]) clearTimeout(timer);
  };

  const target = (now = steadyNow()) => {
    const duration = player.duration();
    const position = jam ? jamPosition(jam, now) : 0;
    return duration ? Math.min(position, Math.max(duration - BEFORE_END_SEC, 0)) : position;
  };
  const moveTo = (seconds: number, tolerance: number) => {
    if (Math.abs(player.position() - seconds) > tolerance) player.seek(seconds);
  };

  /** Safari's engine loads no more than the moment itself while it is paused. */
  const isPrepared = () => player.isReady() && !element.seeking && (element.readyState ?? 4) >= 2;

  /**
   * While nobody could reach the server, it counted on behind the song's end. There it would wait for ever, since nobody
   * is ready at a place that the song doesn't have.
   */
  const isPastEnd = ({ positionSec }: Jam) => !absent && player.duration() > 0 && positionSec > player.duration();

  /** Said again until the group goes on: one report may be lost, or come before the server expects it. */
  const sayReady = () => {
    clearTimeout(readyTimer);
    if (!jam?.waiting) return;
    if (absent || isPrepared()) {
      if (isPastEnd(jam)) ended();
      else report({ positionSec: absent ? jam.positionSec : player.position(), playing: false, buffering: false });
      readyAgainMs = Math.min(readyAgainMs * 2, READY_AGAIN_AT_MOST_MS);
    }
    readyTimer = setTimeout(sayReady, readyAgainMs);
  };

  const sayReadyFor = ({ queue, index, positionSec }: Jam) => {
    const next = `${queue[index]?.entryId} ${positionSec}`;
    // The server answers each report while it waits for others, which is no reason for another one.
    if (next === awaited) readyTimer = setTimeout(sayReady, readyAgainMs);
    else {
      awaited = next;
      readyAgainMs = READY_AGAIN_MS;
      sayReady();
    }
  };

  const settle = () => {
    if (!jam?.playing || jam.waiting || absent || element.paused || settling === 0 || player.isConverted()) return;
    settling -= 1;
    const behind = target() - player.position();
    if (Math.abs(behind) <= START_DRIFT_SEC) return;
    lag = Math.min(Math.max(lag + behind, 0), 1);
    player.seek(target() + lag);
    settleTimer = setTimeout(settle, SETTLE_MS);
  };

  const start = () => {
    moveTo(target(), SAME_SEC);
    player.play();
    settling = SETTLE_TRIES;
  };

  /** A locked phone begins a moment before the others, or not at all. */
  const canWait = () => !element.isInBackground?.();

  /** What is converted begins elsewhere only after a moment: ahead of the group, which then comes by. */
  const meet = () => {
    const ahead = player.position() - target();
    if (ahead < -DRIFT_SEC || ahead > MEET_SEC + DRIFT_SEC) player.seek(target() + MEET_SEC);
    else if (element.paused && ahead > 0 && canWait()) startTimer = setTimeout(follow, 1000 * ahead);
    else if (element.paused) player.play();
  };

  const follow = () => {
    clearTimers();
    if (!jam) return;
    if (!jam.waiting) awaited = "";
    if (absent || !player.isReady()) return jam.waiting ? sayReadyFor(jam) : undefined;
    const now = steadyNow();
    if (jam.playing && !jam.waiting && (now >= jam.updatedAt || !canWait())) {
      if (player.isConverted()) return meet();
      if (element.paused) start();
      else moveTo(target(now), DRIFT_SEC);
      settleTimer = setTimeout(settle, SETTLE_MS);
      return;
    }
    if (!element.paused) player.pause();
    moveTo(target(now), SAME_SEC);
    if (jam.waiting) sayReadyFor(jam);
    else if (jam.playing) startTimer = setTimeout(follow, jam.updatedAt - now);
  };

  const stalled = () => {
    if (!jam?.playing || jam.waiting || absent || element.seeking || !player.isReady()) return;
    report({ positionSec: player.position(), playing: true, buffering: true });
  };

  const prepared = () => {
    clearTimeout(stallTimer);
    if (jam?.waiting) sayReady();
  };

  const listeners: [AudioEventName, () => void][] = [
    ["canplay", prepared],
    ["seeked", prepared],
    ["playing", () => clearTimeout(stallTimer)],
    [
      "waiting",
      () => {
        clearTimeout(stallTimer);
        stallTimer = setTimeout(stalled, STALL_MS);
      },
    ],
  ];
  for (const [name, listener] of listeners) element.addEventListener(name, listener);

  return {
    /** The group does something else, or this device can follow it again. */
    follow(next: Jam, isAbsent: boolean) {
      jam = next;
      absent = isAbsent;
      follow();
    },
    dispose() {
      clearTimers();
      for (const [name, listener] of listeners) element.removeEventListener(name, listener);
    },
  };
};
