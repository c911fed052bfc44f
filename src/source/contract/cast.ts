/** Where a title can be sent, or is. */
export type CastDevice = {
  id: string;
  name: string;
  /** The second line about it. */
  detail: string;
  /** "session" is another app of the same user, steered through the server; "local" is this device. */
  protocol: "session" | "googlecast" | "airplay" | "local";
  kind: "tv" | "computer" | "display";
};

/** What a receiver does. Times are in seconds, the volume is from 0 to 100. */
export type CastPlaybackState = {
  positionSec: number;
  /** 0 while it isn't known. */
  durationSec: number;
  playing: boolean;
  volume: number;
};

/** What another app answers. Of an episode, both it and its series are known. */
export type CastAnswer = CastPlaybackState & { itemId: string; seriesId?: string };

export type CastCommand = "pause" | "unpause" | "stop" | "seek" | "volume";

export type SimpleRemoteCommand =
  "pause" | "unpause" | "playPause" | "stop" | "next" | "mute" | "unmute" | "toggleMute";

/** What was sent to be played: a film or an episode, what is listened to, or a channel. */
export type SentMedia = {
  kind: "play" | "playAudio" | "playChannel";
  /** The one to begin with, of all that were sent. */
  itemId: string;
  itemIds: readonly string[];
  /** False where the sender left open which. */
  chosen: boolean;
  /** The season of specials, if it begins with one of them. */
  specialsId?: string;
  positionSec?: number;
};

/** What another app of the same user asks this one to do. */
export type RemoteCommand =
  | SentMedia
  | { kind: "seek"; positionSec: number }
  | { kind: SimpleRemoteCommand }
  /** From 0 to 1. */
  | { kind: "volume"; level: number }
  /** The server's index of the track; below 0 for no subtitles. */
  | { kind: "audioTrack" | "subtitleTrack"; index: number }
  | { kind: "message"; header: string; text: string; timeoutMs?: number };

/** This device, as other apps of the same user steer it. */
export type RemoteTarget = {
  /** Lets itself be found and steered, until the answer is called. */
  start(): () => void;
  onCommand(listener: (command: RemoteCommand) => void): () => void;
};

export type CastOperations = {
  /** The user's other apps that can play a video now. None when the server can't be asked. */
  getCastDevices(): Promise<CastDevice[]>;
  /** Plays a title on another device: of a series the episode that comes next, and from where it was left, unless told. */
  castPlay(sessionId: string, media: { titleId: string; episodeId?: string; positionSec?: number }): Promise<void>;
  /** Plays these songs one after the other, the first from there. */
  castSongs(sessionId: string, songs: { itemIds: readonly string[]; positionSec: number }): Promise<void>;
  /** `value` is the position in seconds, or the volume. */
  castCommand(sessionId: string, command: CastCommand, value?: number): Promise<void>;
  /** "idle" when nothing plays there, "gone" when the device can't be reached any more. */
  getCastState(sessionId: string): Promise<CastAnswer | "idle" | "gone">;
  remoteTarget(): Promise<RemoteTarget>;
};

declare module "./Source" {
  interface Source extends CastOperations {}
}
