import type { SentMedia } from "../contract/cast";
import type { Jam } from "../contract/jam";
import type { Album, RadioSeed, SoundWish, Track } from "../contract/music";
import type { AudioReceiver } from "./AudioReceiver";

/** A song or a chapter in the queue. */
export type AudioQueueItem = {
  /** Its own in the queue, also where the same song stands there twice. */
  id: string;
  /** Absent for chapters of audiobooks. */
  trackId?: string;
  artistId?: string;
  title: string;
  subtitle: string;
  cover: string;
  /** As the server knows it: what is converted while it plays doesn't tell its own. */
  durationSec?: number;
  url?: string;
  /** Asked when its turn comes, where there is no `url`. */
  resolveUrl?: (wish?: SoundWish) => Promise<string>;
  /** Where it was left, in seconds. Songs begin at their beginning. */
  resolveStart?: () => Promise<number>;
  /** Hears now and then where it is, for the next time, and when the server has been told. */
  keepPlace?: (place: { positionSec: number; durationSec: number; listening: boolean }, told?: Promise<void>) => void;
  kind: "track" | "chapter";
  parent: { type: "album" | "book"; id: string };
  /** In a Jam alone. */
  entryId?: string;
  addedBy?: { name: string; color: string; isMe: boolean };
};

export type AudioState = {
  queue: readonly AudioQueueItem[];
  /** Of `current`; -1 while a Jam's song isn't known here. */
  index: number;
  current: AudioQueueItem | null;
  playing: boolean;
  /** In seconds. */
  position: number;
  duration: number;
  shuffle: boolean;
  repeat: boolean;
  jam: Jam | null;
  /** Off for a Jam's guests whose host keeps control. */
  canControl: boolean;
  /** A short text for the user, shown for a few seconds. */
  notice: string | null;
};

/** In a Jam, whatever changes what plays goes to the group, and comes back from there to everybody. */
export type AudioActions = {
  playAlbum(album: Album, startIndex?: number): Promise<void>;
  startRadio(seed: RadioSeed, first?: Track): Promise<void>;
  /** Plays what another device has sent, also where something else had this device's sound. */
  playSent(sent: SentMedia): Promise<void>;
  playQueue(items: readonly AudioQueueItem[], startIndex?: number): void;
  playNext(items: readonly AudioQueueItem[]): void;
  addToQueue(items: readonly AudioQueueItem[]): void;
  removeAt(index: number): void;
  move(from: number, to: number): void;
  jump(index: number): void;
  toggle(): void;
  next(): void;
  previous(): void;
  seek(seconds: number): void;
  setShuffle(on: boolean): void;
  setRepeat(on: boolean): void;
  /**
   * The music goes on there, or else here: at once if that was chosen, and at the next press on Play if it `isLost` to its
   * device, or that plays something else by now.
   */
  playOn(receiver?: AudioReceiver, isLost?: boolean): void;
  /** The music goes on here. */
  leaveJam(): void;
  /** Stops, leaves the Jam and empties the queue. */
  close(): void;
  /** Does so before somebody else takes over. What their other device plays goes on there. */
  handOver(): void;
};

/** The app's one player of music and audiobooks. */
export type AudioEngine = AudioState & AudioActions & { notify(notice: string): void };
