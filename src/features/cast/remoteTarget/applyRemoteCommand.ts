/*
 * Translates a command from another device into calls on the player that runs here. The player
 * offers mostly toggles, while commands name a wanted state, so the current `playing` and `muted`
 * decide whether a toggle is due. What the player doesn't have, such as a track or a next title,
 * is passed over in silence.
 */
import type { RemoteCommand } from "../../../source/contract/cast";

/** What a running player lets others do with it. */
export type RemoteControls = {
  /** Of the episode, or else of the title; absent for a trailer and a file of the device. */
  itemId?: string;
  /**
   * Has to be current when a command is applied: an outdated value would turn a pause into a play.
   */
  playing: boolean;
  muted: boolean;
  togglePlay(): void;
  seek(sec: number): void;
  /** From 0 to 1. */
  setVolume(level: number): void;
  toggleMute(): void;
  /** Absent when nothing follows. */
  next?(): void;
  audioTrackIds: readonly string[];
  chooseAudio(id: string): void;
  /**
   * `index` is the number that commands use. Null never equals one, so such subtitles can't be
   * chosen by a command.
   */
  subtitles: readonly { id: string; index: number | null }[];
  /**
   * Takes "off" as well as an id from the list.
   */
  chooseSubtitle(id: string): void;
  /** Leaves the player. */
  stop(): void;
};

export const applyRemoteCommand = (command: RemoteCommand, player: RemoteControls) => {
  const { playing, muted, togglePlay, toggleMute } = player;
  switch (command.kind) {
    case "play":
      // Without an id, as with a trailer, no sent title is taken for this one.
      if (player.itemId === undefined || player.itemId !== command.itemId) return;
      // Seeks before it plays, so playback doesn't resume at the old place first. Zero counts as a
      // place.
      if (command.positionSec !== undefined) player.seek(command.positionSec);
      if (!playing) togglePlay();
      return;
    case "pause":
      return playing ? togglePlay() : undefined;
    case "unpause":
      return playing ? undefined : togglePlay();
    case "playPause":
      return togglePlay();
    case "stop":
      return player.stop();
    case "next":
      return player.next?.();
    case "seek":
      return player.seek(command.positionSec);
    case "volume":
      return player.setVolume(command.level);
    case "mute":
      return muted ? undefined : toggleMute();
    case "unmute":
      return muted ? toggleMute() : undefined;
    case "toggleMute":
      return toggleMute();
    case "audioTrack": {
      // Commands carry a number, the player's ids are strings: 2 becomes "2".
      const id = String(command.index);
      if (player.audioTrackIds.includes(id)) player.chooseAudio(id);
      return;
    }
    case "subtitleTrack": {
      // Only numbers below zero mean off. One that isn't in the list gives undefined, and the
      // choice stays as it is.
      const id = command.index < 0 ? "off" : player.subtitles.find(({ index }) => index === command.index)?.id;
      if (id) player.chooseSubtitle(id);
    }
  }
};
