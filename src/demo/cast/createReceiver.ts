import type { CastAnswer, CastCommand } from "../../source/contract/cast";

type Played = Pick<CastAnswer, "itemId" | "seriesId"> & { lengthSec: number };

/** A device that plays one thing after the other by the clock alone. */
export const createReceiver = (items: readonly Played[], startSec = 0) => {
  /** Since the beginning of the first. */
  let playedSec = startSec;
  let since = Date.now();
  let playing = true;
  let volume = 60;

  const now = () => playedSec + (playing ? (Date.now() - since) / 1000 : 0);
  const moveTo = (sec: number) => {
    playedSec = sec;
    since = Date.now();
  };
  /** What plays, and when it began. */
  const current = () => {
    let beganSec = 0;
    for (const item of items) {
      if (now() < beganSec + item.lengthSec) return { item, beganSec };
      beganSec += item.lengthSec;
    }
    return undefined;
  };

  return {
    obey(command: Exclude<CastCommand, "stop">, value = 0) {
      if (command === "volume") volume = value;
      else moveTo(command === "seek" ? (current()?.beganSec ?? 0) + value : now());
      if (command === "pause" || command === "unpause") playing = command === "unpause";
    },
    /** Undefined once all has ended. */
    state(): CastAnswer | undefined {
      const played = current();
      if (!played) return undefined;
      const { lengthSec, ...item } = played.item;
      return { ...item, positionSec: now() - played.beganSec, durationSec: lengthSec, playing, volume };
    },
  };
};

export type Receiver = ReturnType<typeof createReceiver>;
