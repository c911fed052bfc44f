import { steadyNow } from "../../../lib/steadyNow";
import type { AudioQueueItem } from "../../../source/audio/AudioEngine";
import type { AudioReceiver } from "../../../source/audio/AudioReceiver";
import type { ItemPlayer, ItemPlayerEvents } from "./createItemPlayer";

const LOOK_MS = 3000;
const TICK_MS = 1000;
/** A receiver reports every ten seconds: until then, what was asked of it counts. */
const UNTIL_REPORTED_MS = 12_000;
/** After the server's restart, it may take half a minute to come back. */
const GONE_AFTER = 12;
/** So many go along, to be played also while this device sleeps. */
const MOST_SENT = 100;
const END_SEC = 12;

type DistantParts = {
  receiver: AudioReceiver;
  events: ItemPlayerEvents;
  /** What follows the entry that plays. */
  rest(): readonly AudioQueueItem[];
  /** The device has gone on to one of them. */
  turnTo(entry: AudioQueueItem): void;
};

const idOf = ({ trackId, id }: AudioQueueItem) => trackId ?? id;

/** Another device as the player: it gets the songs with all that follow, and tells now and then where it is. */
export const createDistantPlayer = ({ receiver, events, rest, turnTo }: DistantParts) => {
  let item: AudioQueueItem | null = null;
  let playing = false;
  /** Where it was, and when. */
  let placeSec = 0;
  let placeAt = 0;
  let toldSec: number | undefined;
  let askedAt = Number.NEGATIVE_INFINITY;
  /** What it has got; empty while it plays nothing of this device's. */
  let sent: string[] = [];
  let hasBegun = false;
  let missed = 0;
  let missedAt = Number.NEGATIVE_INFINITY;
  /** It plays this one already. */
  let goesOnWith: string | undefined;

  const duration = () => item?.durationSec ?? 0;
  const position = () => {
    const moved = playing ? (steadyNow() - placeAt) / 1000 : 0;
    return Math.min(placeSec + moved, duration() || Number.POSITIVE_INFINITY);
  };
  const setPlace = (sec: number) => {
    placeSec = sec;
    placeAt = steadyNow();
  };
  const keepPlace = (listening: boolean) =>
    item?.keepPlace?.({ positionSec: position(), durationSec: duration(), listening });
  const isAnswered = () => steadyNow() - askedAt > UNTIL_REPORTED_MS;

  /** What it plays now, if anything, isn't from here. */
  const letGo = () => {
    setPlace(position());
    playing = false;
    sent = [];
    events.onChange();
  };

  const send = async (entry: AudioQueueItem) => {
    const ids = [entry, ...rest()].map(idOf).slice(0, MOST_SENT);
    sent = ids;
    hasBegun = false;
    askedAt = steadyNow();
    try {
      await receiver.play(ids, placeSec);
    } catch {
      if (sent !== ids) return;
      letGo();
      events.onFailed(false);
    }
  };
  const command = (...[name, value]: [name: "pause" | "unpause" | "stop"] | [name: "seek", sec: number]) => {
    askedAt = steadyNow();
    receiver.command(name, value).catch(() => {});
  };

  const follow = (id: string | undefined, turn: () => void) => {
    goesOnWith = id;
    turn();
    goesOnWith = undefined;
  };

  const look = async () => {
    const asked = sent;
    if (!item || !asked.length) return;
    const told = await receiver.state().catch(() => undefined);
    if (asked !== sent) return;
    if (told === undefined || told === "gone") {
      missedAt = steadyNow();
      missed = told ? missed + 1 : missed;
      return missed < GONE_AFTER ? undefined : letGo();
    }
    missed = 0;
    // A server that has restarted knows the device before it knows what plays there.
    if (told === "idle" && steadyNow() - missedAt < UNTIL_REPORTED_MS) return;
    const id = told === "idle" ? undefined : told.itemId;
    if (told !== "idle" && id === idOf(item)) {
      hasBegun = true;
      if (isAnswered()) playing = told.playing;
      if (told.positionSec !== toldSec && isAnswered()) setPlace(told.positionSec);
      toldSec = told.positionSec;
      if (playing) keepPlace(true);
      return events.onChange();
    }
    if (!hasBegun && !isAnswered()) return;
    const following = rest();
    const entry = following.find((one) => idOf(one) === id);
    const wasNext = id !== undefined && id === sent[sent.indexOf(idOf(item)) + 1];
    // The queue was changed here since.
    if (wasNext && following[0] && entry !== following[0]) return events.onEnded();
    if (entry && told !== "idle") {
      follow(id, () => turnTo(entry));
      // Seconds may pass until it says more: said again, it would set the clock back.
      toldSec = told.positionSec;
      setPlace(toldSec);
    } else if (id === undefined && hasBegun && position() > duration() - END_SEC) {
      sent = [];
      events.onEnded();
    } else letGo();
  };
  const looks = setInterval(look, LOOK_MS);
  const ticks = setInterval(() => playing && events.onChange(), TICK_MS);

  const player: ItemPlayer = {
    open(entry, { play, fromSec = 0 }) {
      item = entry;
      playing = play;
      setPlace(fromSec);
      toldSec = undefined;
      if (play && goesOnWith !== idOf(entry)) void send(entry);
      else if (!play) sent = [];
      events.onChange();
    },
    prepare() {
      // It fetches its songs itself.
    },
    close() {
      if (sent.length) {
        command("stop");
        keepPlace(false);
      }
      item = null;
      letGo();
    },
    play() {
      if (!item || playing) return;
      setPlace(position());
      playing = true;
      if (sent.length) command("unpause");
      else void send(item);
      events.onChange();
    },
    pause() {
      setPlace(position());
      if (playing && sent.length) command("pause");
      keepPlace(false);
      playing = false;
      events.onChange();
    },
    seek(seconds) {
      setPlace(seconds);
      if (sent.length) command("seek", seconds);
      events.onChange();
    },
    isPlaying: () => playing,
    isReady: () => true,
    isConverted: () => false,
    hasFailed: () => false,
    position,
    duration,
    dispose() {
      clearInterval(looks);
      clearInterval(ticks);
      sent = [];
    },
  };
  return {
    ...player,
    letGo,
    /** It plays this one of what it had got already: `turn` opens it here. */
    takeUp(ids: readonly string[], id: string, turn: () => void) {
      sent = [...ids];
      hasBegun = true;
      follow(id, turn);
      void look();
    },
  };
};

export type DistantPlayer = ReturnType<typeof createDistantPlayer>;
