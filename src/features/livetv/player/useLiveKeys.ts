import { useEffect, useEffectEvent } from "react";
import { idleScreenUp } from "../../../navigation/idle/idleScreenUp";
import { registerTvKeys, tvKeyCode } from "../../../ui/metrics/tizen";
import { addRemoteListener } from "../../../ui/press/remoteKeys";
import { listenToPlayerKeys } from "../../../ui/spatial/playerKeys";
import { type LiveKeyCommand, liveKeyCommand, liveRemoteCommand } from "./liveKeys";

/** The keys with which Samsung's remotes change the channel, upwards in its number, and those for what plays. */
const TV_KEYS: Readonly<Record<string, LiveKeyCommand>> = {
  ChannelUp: "next",
  ChannelDown: "previous",
  MediaPlayPause: "togglePlay",
  MediaPlay: "play",
  MediaPause: "pause",
};
const KEY_DOWN = 0;

type LiveKeysInput = { controlsShown: boolean; run(command: LiveKeyCommand): void; reveal(): void };

/** The keyboard and the remote, for as long as a channel is on screen. */
export const useLiveKeys = ({ controlsShown, run, reveal }: LiveKeysInput) => {
  const answer = useEffectEvent((command: LiveKeyCommand | undefined) => {
    if (idleScreenUp()) return;
    if (command) run(command);
    reveal();
  });
  const isShown = useEffectEvent(() => controlsShown);

  useEffect(() => {
    const names = Object.keys(TV_KEYS);
    registerTvKeys(names);
    const codes = new Map(names.map((name) => [tvKeyCode(name), TV_KEYS[name]]));
    codes.delete(undefined);
    return listenToPlayerKeys(({ key, code, repeat, onControls, preventDefault }) => {
      const command = codes.get(code) ?? liveKeyCommand(key, onControls);
      if (command) preventDefault();
      answer(repeat ? undefined : command);
    });
  }, []);

  useEffect(() => {
    const listener = addRemoteListener(({ eventType, eventKeyAction }) => {
      // Some televisions tell of a press twice.
      if (eventType === "focus" || eventType === "blur" || eventKeyAction === KEY_DOWN) return;
      answer(liveRemoteCommand(eventType, isShown()));
    });
    return () => listener.remove();
  }, []);
};
