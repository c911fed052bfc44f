import type { StoreApi } from "zustand";
import type { AudioActions, AudioEngine, AudioQueueItem } from "../../../navigation/audio/AudioEngine";
import type { AudioElement } from "../../../platform/audio/types";
import type { Jam } from "../../../source/contract/jam";
import type { Source } from "../../../source/contract/Source";
import { createJamActions } from "../jam/createJamActions";
import { createJamFollower } from "../jam/createJamFollower";
import { createJamQueue } from "../jam/createJamQueue";
import { albumQueue, trackItem, tracksQueue } from "../queueItems";
import { createAudioReports } from "./createAudioReports";
import { createItemPlayer } from "./createItemPlayer";
import { EMPTY_QUEUE, type Queue, queueOf, stepFrom, withLast, withMoved, withNext, withoutEntry } from "./queue";

const NOTICE_MS = 6000;
const RESTART_AFTER_SEC = 3;
/** How long before a song's end the next one's address is asked for. */
const AHEAD_SEC = 15;
/** So many entries in a row that can't be played mean that nothing can. */
const MOST_FAILURES = 3;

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
  const { setState } = store;
  let local: Queue = EMPTY_QUEUE;
  let jam: Jam | null = null;
  /** What is heard, or on its way. */
  let current: AudioQueueItem | null = null;
  /** Something else has this device's sound, such as a film. */
  let standsAside = false;
  let isUnplayable = false;
  let failures = 0;
  /** The first entry of those failures. */
  let firstFailed: string | undefined;
  let noticeTimer: ReturnType<typeof setTimeout> | undefined;

  const notify = (notice: string) => {
    clearTimeout(noticeTimer);
    setState({ notice });
    noticeTimer = setTimeout(() => setState({ notice: null }), NOTICE_MS);
  };

  const reports = createAudioReports(element, source.reportAudio);
  const player = createItemPlayer(element, {
    onChange: () => {
      setState({ playing: player.isPlaying(), position: player.position(), duration: player.duration() });
      if (player.position() > 1) failures = 0;
      prepareNext();
    },
    onReady: () => jam && followJam(),
    onEnded: () => {
      if (jam) void jamActions.ended(jam, current, store.getState().repeat);
      else step(1);
    },
    onFailed: (wanted) => {
      if (current) notify(`Couldn't play “${current.title}”.`);
      isUnplayable = true;
      if (failures === 0) firstFailed = current?.id;
      failures += 1;
      if (jam) followJam();
      else if (wanted) skipFailed();
      setState({ playing: player.isPlaying() });
    },
  });
  const follower = createJamFollower({
    element,
    player,
    report: (report) => void source.jamReport(report).catch(ignore),
  });
  const jamQueue = createJamQueue(source, () => show());
  const jamActions = createJamActions(source, notify);

  const followJam = () =>
    follower.follow(jam, standsAside || isUnplayable || (jam !== null && !current && jamQueue.isMissing(jam)));

  const prepareNext = () => {
    const { shuffle, repeat, playing } = store.getState();
    if (jam || shuffle || !playing || player.duration() - player.position() > AHEAD_SEC) return;
    const next = local.items[stepFrom(local, 1, { shuffle, repeat }) ?? -1];
    if (next && next.id !== current?.id) player.prepare(next);
  };

  const queue = (): Queue => (jam ? jamQueue.view(jam) : local);

  /** Brings the store and the element to what the queue says now. */
  const show = ({ play = true, again = false } = {}) => {
    const { items, index } = queue();
    const next = items[index] ?? null;
    const isOther = next?.id !== current?.id || (again && next !== null);
    if (isOther) {
      reports.follow(next);
      isUnplayable = false;
    }
    current = next;
    const me = jam?.members.find(({ isMe }) => isMe);
    setState({ queue: items, index, current, jam, canControl: !jam || jam.guestsCanControl || !!me?.isHost });
    if (isOther && next) {
      follower.expect();
      player.open(next, { play: play && !jam && !standsAside });
    } else if (isOther) player.close();
    if (jam) followJam();
  };

  const play = (next: Queue, options?: { again: boolean }) => {
    local = next;
    show(options);
  };

  const step = (direction: 1 | -1) => {
    const now = queue();
    if (!now.items.length) return;
    const { shuffle, repeat } = store.getState();
    const target = stepFrom(now, direction, { shuffle: shuffle && !jam, repeat });
    // A single song is repeated, too.
    if (target === now.index && direction === 1 && !jam) return show({ again: true });
    if (target !== undefined) return actions.jump(target);
    if (jam) jamActions.ask({ playing: false });
    else player.pause();
  };

  const skipFailed = () => {
    const { shuffle } = store.getState();
    const target = failures < MOST_FAILURES ? stepFrom(local, 1, { shuffle, repeat: false }) : undefined;
    if (target !== undefined) return play({ ...local, index: target });
    // When nothing can be played, the user's next try begins where this one did.
    const first = local.items.findIndex(({ id }) => id === firstFailed);
    if (first >= 0) local = { ...local, index: first };
    show({ play: false });
  };

  const readJam = () => {
    const next = source.getJam();
    if (next === jam) return;
    if (!next && jam) {
      const { items, index } = jamQueue.view(jam);
      // The music goes on from where the group stood.
      local = { items, index: Math.max(index, 0) };
      follower.follow(null, false);
    }
    jam = next;
    show({ play: false });
    if (jam) void jamQueue.learn(jam);
  };

  const actions: AudioActions = {
    async playAlbum(album, startIndex = 0) {
      try {
        const { tracks } = album.tracks.length ? album : await source.getAlbum(album.id);
        if (!tracks.length) return notify("This album has no songs to play.");
        actions.playQueue(albumQueue({ ...album, tracks }, source.getTrackUrl), startIndex);
      } catch {
        notify("Couldn't load this album. Try again.");
      }
    },
    async startRadio(seed, first) {
      try {
        const mix = await source.getInstantMix(seed);
        const others = mix.filter(({ id }) => id !== first?.id);
        const items = tracksQueue(others, source.getTrackUrl);
        if (first) items.unshift(trackItem(first, () => source.getTrackUrl(first.id)));
        if (!items.length) return notify("No radio for this yet: no similar songs were found.");
        actions.playQueue(items);
      } catch {
        notify("Couldn't start the radio. Try again.");
      }
    },
    playQueue(items, startIndex = 0) {
      if (!items.length) return;
      failures = 0;
      if (jam) jamActions.playNow(jam, items.slice(startIndex));
      else play(queueOf(items, startIndex), { again: true });
    },
    playNext(items) {
      if (jam) jamActions.add(items, true);
      else if (local.items.length) play(withNext(local, items));
      else actions.playQueue(items);
    },
    addToQueue(items) {
      if (jam) jamActions.add(items, false);
      else if (local.items.length) play(withLast(local, items));
      else actions.playQueue(items);
    },
    removeAt(index) {
      if (jam) jamActions.remove(queue().items[index]);
      else play(withoutEntry(local, index));
    },
    move(from, to) {
      if (!jam) play(withMoved(local, from, to));
    },
    jump(index) {
      if (jam) jamActions.jump(jam, queue().items[index]);
      else if (local.items[index] && index !== local.index) {
        failures = 0;
        play({ ...local, index });
      }
    },
    toggle() {
      if (jam) jamActions.ask({ playing: !jam.playing });
      else if (player.isPlaying()) player.pause();
      else if (isUnplayable) {
        failures = 0;
        show({ again: true });
      } else if (current) player.play();
    },
    next: () => step(1),
    previous() {
      if (player.position() <= RESTART_AFTER_SEC) step(-1);
      else if (jam) jamActions.ask({ positionSec: 0 });
      else player.seek(0);
    },
    seek(seconds) {
      const duration = player.duration();
      if (!duration) return;
      const positionSec = Math.min(Math.max(seconds, 0), duration);
      if (jam) jamActions.ask({ positionSec });
      else player.seek(positionSec);
    },
    setShuffle: (shuffle) => setState({ shuffle }),
    setRepeat: (repeat) => setState({ repeat }),
    close() {
      if (jam) void source.leaveJam().catch(ignore);
      jam = null;
      follower.follow(null, false);
      play(EMPTY_QUEUE);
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
      if (aside) player.pause();
      if (jam) followJam();
    },
    dispose() {
      unsubscribe();
      clearTimeout(noticeTimer);
      follower.dispose();
      reports.dispose();
      player.dispose();
    },
  };
};

const ignore = () => {};
