export type AudioEventName =
  | "play"
  | "pause"
  | "timeupdate"
  | "loadedmetadata"
  | "canplay"
  | "seeked"
  | "playing"
  | "waiting"
  | "volumechange"
  | "ended"
  | "error";

type AudioListener = () => void;

/** The part of a page's audio element that the app uses. Elsewhere an object of our own stands in. */
export type AudioElement = {
  /** Setting an address starts a new load, also where only its "#" part differs. */
  src: string;
  /** In seconds. Writing it moves the playhead. */
  currentTime: number;
  /** No finite number until it is known, and never for what is converted while it plays. */
  readonly duration: number;
  readonly paused: boolean;
  /** From 0 to 1. */
  volume: number;
  muted: boolean;
  /** Both as a page's element has them; a stand-in may lack them. */
  readonly seeking?: boolean;
  readonly readyState?: number;
  /** While nobody looks at an Android app, its timers rest: what is to sound in a moment has to begin now. */
  isInBackground?(): boolean;
  /** Rejects where playing can't start, as in a page that nobody has pressed anything in. */
  play(): Promise<void>;
  pause(): void;
  /** Lets go of what it holds. */
  release(): void;
  addEventListener(name: AudioEventName, listener: AudioListener): void;
  removeEventListener(name: AudioEventName, listener: AudioListener): void;
};

/** What the system shows of the music on a lock screen or a notification. */
export type NowPlaying = { title: string; artist: string; cover: string };

/** A song in the page's memory, until it is released. */
export type FetchedSound = { url: string; release(): void };
