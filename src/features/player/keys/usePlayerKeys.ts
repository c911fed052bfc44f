/*
 * Turns key events into calls on the player. Each event goes through `answer`, which finds a
 * command for it, by way of `mediaCommand` for a television's media key and `keyCommand` for the
 * rest. `isDue` then decides whether a repeat may act, and `run` carries the command out. The
 * controls are revealed even when no command ran, unless the idle screen is up.
 */
import { useEffect, useEffectEvent, useRef } from "react";
import { idleScreenUp } from "../../../navigation/idle/idleScreenUp";
import { isTizenBuild } from "../../../ui/metrics/platform";
import { listenToPlayerKeys } from "../../../ui/spatial/playerKeys";
import type { PlayerKey } from "../../../ui/spatial/types";
import { type RemoteKey, remoteAction } from "../../../ui/transport/remoteAction";
import { samsungKeyCodes } from "../../../ui/transport/samsungKeyCodes";
import type { PlayerChrome } from "../controls/usePlayerChrome";
import type { PlaybackSpeed, PlayerState } from "../engine/PlayerState";
import { stepSpeed } from "../engine/speeds";
import type { ScreenModes } from "../screen/useFullscreenAndPip";
import { HOLD_TICK_MS } from "./createSeekPreview";
import { type KeyCommand, keyCommand } from "./keyCommand";

type PlayerKeysInput = Pick<PlayerState, "videoRef" | "playhead" | "togglePlay" | "seek" | "setVolume" | "toggleMute"> &
  Pick<PlaybackSpeed, "setSpeed"> &
  Pick<PlayerChrome, "setPanel" | "reveal"> &
  Pick<ScreenModes, "toggleFullscreen">;

/** The keyboard's keys, and the media keys of televisions that run the app in a browser. */
export const usePlayerKeys = (player: PlayerKeysInput) => {
  const { videoRef, playhead, togglePlay, seek, reveal } = player;
  // When a command last passed `isDue`, whichever key it came from.
  const actedAt = useRef(0);

  const seekBy = (sec: number) => seek(playhead.sec() + sec);

  const run = (command: KeyCommand) => {
    switch (command.type) {
      case "togglePlay":
        return togglePlay();
      case "toggleMute":
        return player.toggleMute();
      case "toggleFullscreen":
        return player.toggleFullscreen();
      case "speed":
        // Without a video element the step starts from normal speed.
        return player.setSpeed(stepSpeed(videoRef.current?.playbackRate ?? 1, command.step));
      case "seek":
        return seekBy(command.by);
      case "volume":
        // A television has volume keys of its own, and looks for the controls with these.
        if (isTizenBuild()) return;
        player.setVolume((videoRef.current?.volume ?? 1) + command.by);
        return player.setPanel("volume", { forMoment: true });
    }
  };

  /** A key repeats faster, while it is held, than a server can follow; and one that switches something acts once. */
  const isDue = (command: KeyCommand, repeat: boolean) => {
    const now = Date.now();
    // Having `by` is what marks a seek or a volume step, the commands that may repeat. A new
    // command without it acts once per press.
    if (repeat && (!("by" in command) || now - actedAt.current < HOLD_TICK_MS)) return false;
    actedAt.current = now;
    return true;
  };

  const mediaCommand = (key: RemoteKey): KeyCommand | undefined => {
    // `controlsShown` is fixed to true, so a media key means the same whether or not the controls
    // are visible.
    const action = remoteAction(key, { controlsShown: true, playing: videoRef.current?.paused === false });
    if (action.type === "seek") return { type: "seek", by: action.by };
    return action.type === "togglePlay" ? { type: "togglePlay" } : undefined;
  };

  const answer = useEffectEvent((event: PlayerKey, mediaKey: RemoteKey | undefined) => {
    if (idleScreenUp()) return;
    const command = mediaKey ? mediaCommand(mediaKey) : keyCommand(event.key, event.onControls);
    // Comes before `isDue`, so the repeats that are dropped don't fall through to the browser
    // either. A media key is taken even if it leads to no command.
    if (mediaKey || command) event.preventDefault();
    if (command && isDue(command, event.repeat)) run(command);
    reveal();
  });

  useEffect(() => {
    const mediaKeys = samsungKeyCodes();
    // Subscribes once; `answer` is an effect event, so it still sees the props of the latest
    // render. The returned function ends the listening on unmount.
    return listenToPlayerKeys((event) => answer(event, mediaKeys.get(event.code)));
  }, []);
};
