import { createSignal } from "../../lib/createSignal";
import { PAUSE_CHECK_MS } from "../video/createNativeVideo";
import type { AudioElement, AudioEventName } from "./types";

/** What moves the hidden player's playhead. */
type PlayerHandle = { seek(seconds: number): void };

/**
 * Behaves like a page's audio element, and has a hidden view of the platform make the sound: `NativeAudio` draws it,
 * follows what is asked for here, and tells what happens.
 */
export class NativeAudioElement implements AudioElement {
  #src = "";
  #load = 0;
  #version = 0;
  #time = 0;
  #duration = Number.NaN;
  #paused = true;
  #volume = 1;
  #muted = false;
  #buffers = false;
  #hasEnded = false;
  #pauseCheck: ReturnType<typeof setTimeout> | undefined;
  #player: PlayerHandle | undefined;
  #listeners = new Map<AudioEventName, Set<() => void>>();
  #changes = createSignal();

  constructor(readonly isInBackground = () => false) {}

  // What the app does with it.

  get src() {
    return this.#src;
  }
  set src(url) {
    clearTimeout(this.#pauseCheck);
    this.#src = url;
    this.#load += 1;
    this.#time = 0;
    this.#duration = Number.NaN;
    this.#buffers = false;
    this.#hasEnded = false;
    this.#setPaused(true);
    this.#change();
  }

  get currentTime() {
    return this.#time;
  }
  set currentTime(seconds) {
    this.#time = seconds;
    this.#hasEnded = false;
    this.#player?.seek(seconds);
    this.#tell("timeupdate");
  }

  get duration() {
    return this.#duration;
  }
  get paused() {
    return this.#paused;
  }

  get volume() {
    return this.#volume;
  }
  set volume(volume) {
    this.#volume = volume;
    this.#changeSound();
  }
  get muted() {
    return this.#muted;
  }
  set muted(muted) {
    this.#muted = muted;
    this.#changeSound();
  }

  async play() {
    if (!this.#src) throw new Error("There is nothing to play.");
    clearTimeout(this.#pauseCheck);
    if (this.#hasEnded) this.currentTime = 0;
    this.#setPaused(false);
  }
  pause() {
    this.#setPaused(true);
  }
  release() {
    if (this.#src) this.src = "";
  }

  addEventListener(name: AudioEventName, listener: () => void) {
    const listeners = this.#listeners.get(name) ?? new Set();
    this.#listeners.set(name, listeners.add(listener));
  }
  removeEventListener(name: AudioEventName, listener: () => void) {
    this.#listeners.get(name)?.delete(listener);
  }

  // What the hidden player does with it.

  /** Calls the listener when the source or the paused state changes, until the answer is called. */
  subscribe = (listener: () => void) => this.#changes.listen(listener);
  getVersion = () => this.#version;

  /** Another number for each source. */
  get load() {
    return this.#load;
  }

  attach(player: PlayerHandle) {
    this.#player = player;
    return () => {
      if (this.#player === player) this.#player = undefined;
    };
  }

  loaded(duration: number) {
    this.#duration = duration;
    // Somebody may have chosen a place before there was anything to move.
    if (this.#time > 0) this.#player?.seek(this.#time);
    this.#tell("loadedmetadata");
    this.#tell("canplay");
    if (!this.#paused) this.#tell("playing");
  }
  progressed(seconds: number) {
    this.#time = seconds;
    this.#tell("timeupdate");
  }
  buffering(isBuffering: boolean) {
    if (isBuffering === this.#buffers) return;
    this.#buffers = isBuffering;
    this.#tell(isBuffering ? "waiting" : "canplay");
    if (!isBuffering && !this.#paused) this.#tell("playing");
  }
  /** The system's controls and a headset's key start and pause it, too. */
  moving(isPlaying: boolean) {
    clearTimeout(this.#pauseCheck);
    if (isPlaying) this.#setPaused(false);
    else {
      const wait = this.isInBackground() ? 0 : PAUSE_CHECK_MS;
      this.#pauseCheck = setTimeout(() => this.#buffers || this.pause(), wait);
    }
  }
  ended() {
    this.#hasEnded = true;
    this.#setPaused(true);
    this.#tell("ended");
  }
  /** Like a page's element it isn't paused by that: it still wants to play. */
  failed() {
    this.#tell("error");
  }

  #setPaused(paused: boolean) {
    if (paused === this.#paused) return;
    this.#paused = paused;
    this.#change();
    this.#tell(paused ? "pause" : "play");
  }

  #changeSound() {
    this.#change();
    this.#tell("volumechange");
  }

  #change() {
    this.#version += 1;
    this.#changes.tell();
  }

  #tell(name: AudioEventName) {
    for (const listener of [...(this.#listeners.get(name) ?? [])]) listener();
  }
}
