import { createStore, type StoreApi } from "zustand";
import type { AudioActions, AudioEngine, AudioState } from "../../source/audio/AudioEngine";

const NOTICE_MS = 6000;

const SILENCE: AudioState = {
  queue: [],
  index: 0,
  current: null,
  playing: false,
  position: 0,
  duration: 0,
  shuffle: false,
  repeat: false,
  jam: null,
  canControl: true,
  notice: null,
};

const ACTIONS: Record<keyof AudioActions, true> = {
  playAlbum: true,
  startRadio: true,
  playSent: true,
  playQueue: true,
  playNext: true,
  addToQueue: true,
  removeAt: true,
  move: true,
  jump: true,
  toggle: true,
  next: true,
  previous: true,
  seek: true,
  setShuffle: true,
  setRepeat: true,
  playOn: true,
  leaveJam: true,
  close: true,
  handOver: true,
};

type AudioStore = {
  store: StoreApi<AudioEngine>;
  /** Calls the listener once, when the engine is needed: at once if it has been asked for already. */
  onWanted(listener: () => void): () => void;
  /** The engine has put its own actions into the store: what was asked before is done now. */
  started(): void;
};

/** The engine's state from the app's start on. The engine itself is loaded when something is asked of it. */
export const createAudioStore = (): AudioStore => {
  const waiting: (() => void)[] = [];
  const listeners = new Set<() => void>();

  const later =
    (name: keyof AudioActions) =>
    (...values: unknown[]) => {
      // Nothing plays yet, so there is nothing to close.
      if (name === "close" || name === "handOver") return void waiting.splice(0);
      waiting.push(() => (store.getState()[name] as (...values: unknown[]) => unknown)(...values));
      for (const listener of [...listeners]) listener();
    };
  const names = Object.keys(ACTIONS) as (keyof AudioActions)[];
  const actions = Object.fromEntries(names.map((name) => [name, later(name)])) as unknown as AudioActions;
  let noticeTimer: ReturnType<typeof setTimeout> | undefined;
  const notify = (notice: string) => {
    clearTimeout(noticeTimer);
    store.setState({ notice });
    noticeTimer = setTimeout(() => store.setState({ notice: null }), NOTICE_MS);
  };
  const store = createStore<AudioEngine>(() => ({ ...SILENCE, ...actions, notify }));

  return {
    store,
    onWanted(listener) {
      listeners.add(listener);
      if (waiting.length) listener();
      return () => void listeners.delete(listener);
    },
    started() {
      for (const ask of waiting.splice(0)) ask();
    },
  };
};
