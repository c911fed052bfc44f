import type { StoreApi } from "zustand";
import type { AudioElement } from "../../../platform/audio/types";
import type { AudioActions, AudioEngine, AudioQueueItem } from "../../../source/audio/AudioEngine";
import type { AudioReceiver } from "../../../source/audio/AudioReceiver";
import type { RadioSeed } from "../../../source/contract/music";
import type { Source } from "../../../source/contract/Source";
import { createJamQueue } from "../jam/createJamQueue";
import { tracksQueue } from "../queueItems";
import { createAudioReports } from "./createAudioReports";
import { createDistantPlayer, type DistantPlayer } from "./createDistantPlayer";
import { createItemPlayer, type ItemPlayer, type ItemPlayerEvents } from "./createItemPlayer";
import { createOwnQueue } from "./createOwnQueue";
import type { PlayQueue } from "./PlayQueue";
import { EMPTY_QUEUE, type Queue } from "./queue";

const RESTART_AFTER_SEC = 3;
/** How long before a song's end the next one is fetched. */
const AHEAD_SEC = 60;

export type EngineSource = Pick<
  Source,
  | "subscribe"
  | "getTrackUrl"
  | "getAlbum"
  | "getTracks"
  | "getInstantMix"
  | "reportAudio"
  | "getJam"
  | "jamAdd"
  | "jamRemove"
  | "jamPlayback"
  | "jamReport"
  | "leaveJam"
>;

type EngineParts = { store: StoreApi<AudioEngine>; source: EngineSource; element: AudioElement };

/** The app's one player of songs and chapters. What it does shows in the store, and is asked of it there. */
export const createAudioEngine = ({ store, source, element }: EngineParts) => {
  const { setState, getState } = store;
  const { notify } = getState();
  /** What is heard, or on its way. */
  let current: AudioQueueItem | null = null;
  /** Something else has this device's sound, such as a film. */
  let standsAside = false;
  /** How often the user has chosen what to hear. */
  let choices = 0;
  /** What the queue grows from, while it is a radio's. */
  let radio: RadioSeed | undefined;

  const reports = createAudioReports(element, {
    position: () => player.position(),
    reportAudio: source.reportAudio,
  });
  const events: ItemPlayerEvents = {
    onChange: () => {
      setState({ playing: player.isPlaying(), position: player.position(), duration: player.duration() });
      prepareNext();
    },
    onReady: () => keepUp(),
    onEnded: () => queue().ended(),
    onFailed: (wanted) => {
      if (current) notify(`Couldn't play “${current.title}”.`);
      if (wanted) queue().failed();
      keepUp();
      setState({ playing: player.isPlaying() });
    },
  };
  const here = createItemPlayer(element, events);
  /** Another device's, while that one is heard. */
  let player: ItemPlayer & Partial<DistantPlayer> = here;

  /** Brings the store and the element to what the queue says now. */
  const show = ({ play = false, again = false } = {}) => {
    const { items, ...view } = queue().view();
    const next = items[view.index] ?? null;
    const isOther = next?.id !== current?.id || (again && next !== null);
    if (isOther) reports.follow(player === here ? next : null);
    current = next;
    setState({ queue: items, current, ...view });
    if (isOther && next) player.open(next, { play: play && !(standsAside && player === here) });
    else if (isOther) player.close();
    if (isOther) void keepRadioGoing();
    keepUp();
  };

  const own = createOwnQueue({ player: () => player, modes: getState, show });
  let group: ReturnType<typeof createJamQueue> | undefined;
  const queue = (): PlayQueue => group ?? own;
  const keepUp = () => queue().keepUp?.(standsAside || player.hasFailed());

  const prepareNext = () => {
    if (!getState().playing || player.duration() - player.position() > AHEAD_SEC) return;
    const next = queue().upcoming();
    if (next && next.id !== current?.id) player.prepare(next);
  };

  /** A radio has no end: more songs come while its last one plays. */
  const keepRadioGoing = async () => {
    const seed = radio;
    const { queue: items, index } = getState();
    if (!seed || items.length - index > 1) return;
    const mix = await source.getInstantMix(seed).catch(() => []);
    const more = mix.filter(({ id }) => id !== current?.trackId);
    if (seed === radio && more.length) queue().add(tracksQueue(more, source.getTrackUrl), false);
  };

  /** The music goes on there, from the same moment; it waits there if it was lost to its device. */
  const hearFrom = (next: ItemPlayer, isLost = false) => {
    if (next === player) return;
    const fromSec = player.position();
    const play = player.isPlaying() && !isLost;
    if (!isLost) player.close();
    if (player !== here) player.dispose();
    player = next;
    reports.follow(next === here ? current : null);
    if (current) next.open(current, { play, fromSec });
  };

  /** A page that was loaded anew steers again what it had sent there. */
  const findAgain = async ({ sent = [], state }: AudioReceiver, there: DistantPlayer) => {
    const told = sent.length ? await state().catch(() => undefined) : undefined;
    if (typeof told !== "object" || !sent.includes(told.itemId)) return;
    const items = tracksQueue(await source.getTracks(sent).catch(() => []), source.getTrackUrl);
    const index = items.findIndex(({ trackId }) => trackId === told.itemId);
    if (index < 0 || current || player !== there) return;
    own.take({ items, index });
    there.takeUp(sent, told.itemId, () => show({ play: true }));
  };

  const goOnAlone = (next: Queue) => {
    group?.dispose();
    group = undefined;
    own.take(next);
    show();
  };
  const readJam = () => {
    const jam = source.getJam();
    if (jam === queue().view().jam) return;
    if (!jam) {
      // A server that restarts forgets its groups. The music goes on from where this one stood.
      notify("You're no longer in the Jam.");
      return goOnAlone(queue().view());
    }
    if (group) group.update(jam);
    else {
      hearFrom(here);
      group = createJamQueue(jam, { source, element, player, modes: getState, notify, refresh: show });
    }
    show();
  };

  /** Answers whether nothing else was chosen since: what a slow server sends after that is no longer wanted. */
  const choose = () => {
    choices += 1;
    const mine = choices;
    return () => mine === choices;
  };
  const asChoice =
    <Values extends unknown[]>(act: (...values: Values) => void) =>
    (...values: Values) => {
      choose();
      act(...values);
    };

  const playNow = (items: readonly AudioQueueItem[], startIndex: number) => {
    if (!items.length) return;
    radio = undefined;
    queue().playNow(items, startIndex);
  };

  /** Other apps can turn the sound down, and nothing here turns it up. */
  const turnUp = () => Object.assign(element, { volume: 1, muted: false });

  /** A Jam that is left leaves its music behind, if that is to go on. */
  const leave = (next: Queue) => {
    const isInJam = group !== undefined;
    goOnAlone(next);
    if (isInJam) void source.leaveJam().catch(() => {});
  };

  const actions: AudioActions = {
    async playAlbum(album, startIndex = 0) {
      const isWanted = choose();
      try {
        const { tracks } = album.tracks.length ? album : await source.getAlbum(album.id);
        if (!isWanted()) return;
        if (!tracks.length) return notify("This album has no songs to play.");
        actions.playQueue(tracksQueue(tracks, source.getTrackUrl), startIndex);
      } catch {
        if (isWanted()) notify("Couldn't load this album. Try again.");
      }
    },
    async startRadio(seed, first) {
      const isWanted = choose();
      try {
        const mix = await source.getInstantMix(seed);
        if (!isWanted()) return;
        const others = mix.filter(({ id }) => id !== first?.id);
        if (!others.length) return notify("No radio for this yet: no similar songs were found.");
        const items = tracksQueue(first ? [first, ...others] : others, source.getTrackUrl);
        radio = seed;
        turnUp();
        queue().playNow(items, 0);
      } catch {
        if (isWanted()) notify("Couldn't start the radio. Try again.");
      }
    },
    async playSent({ itemId, itemIds, positionSec = 0 }) {
      const isWanted = choose();
      standsAside = false;
      try {
        const tracks = await source.getTracks(itemIds);
        const first = tracks.findIndex(({ id }) => id === itemId);
        const items = tracksQueue(tracks, source.getTrackUrl).map((item, place) =>
          place === first ? { ...item, resolveStart: async () => positionSec } : item,
        );
        if (isWanted()) playNow(items, Math.max(first, 0));
      } catch {
        if (isWanted()) notify("Couldn't play what was sent to this device.");
      }
    },
    playQueue: asChoice((items, startIndex = 0) => {
      if (items.length) turnUp();
      playNow(items, startIndex);
    }),
    playNext: (items) => queue().add(items, true),
    addToQueue: (items) => queue().add(items, false),
    removeAt: (index) => queue().remove(index),
    move: (from, to) => queue().move(from, to),
    jump: asChoice((index) => queue().jump(index)),
    toggle: asChoice(() => queue().toggle()),
    next: asChoice(() => queue().step(1)),
    previous: asChoice(() => {
      if (player.position() > RESTART_AFTER_SEC) queue().seek(0);
      else queue().step(-1);
    }),
    seek(seconds) {
      const duration = player.duration();
      if (duration) queue().seek(Math.min(Math.max(seconds, 0), duration));
    },
    setShuffle(shuffle) {
      setState({ shuffle });
      queue().shuffle?.(shuffle);
    },
    setRepeat: (repeat) => setState({ repeat }),
    close: asChoice(() => {
      radio = undefined;
      leave(EMPTY_QUEUE);
    }),
    handOver() {
      player.letGo?.();
      actions.close();
    },
    leaveJam: () => leave(queue().view()),
    playOn(receiver, isLost) {
      if (group) return;
      const rest = () => getState().queue.slice(getState().index + 1);
      const turnTo = (entry: AudioQueueItem) => own.jump(getState().queue.indexOf(entry));
      const there = receiver && createDistantPlayer({ receiver, events, rest, turnTo });
      hearFrom(there ?? here, isLost);
      if (there && !current) void findAgain(receiver, there);
    },
  };

  const unsubscribe = source.subscribe(readJam);
  setState(actions);
  readJam();

  return {
    /** Leaves the sound to something else, or takes it back: a Jam goes on where the others are. */
    standAside(aside: boolean) {
      if (aside === standsAside) return;
      standsAside = aside;
      if (aside) here.pause();
      keepUp();
    },
    dispose() {
      unsubscribe();
      group?.dispose();
      reports.dispose();
      if (player !== here) player.dispose();
      here.dispose();
    },
  };
};
