export type LiveKeyCommand = "previous" | "next" | "togglePlay" | "play" | "pause" | "toggleMute";

const COMMANDS: Readonly<Record<string, LiveKeyCommand | undefined>> = {
  ArrowUp: "previous",
  PageUp: "previous",
  ArrowDown: "next",
  PageDown: "next",
  k: "togglePlay",
  m: "toggleMute",
};

/** What a key of the keyboard does while a channel plays. A focused control has its own use for the space bar. */
export const liveKeyCommand = (key: string, onControls: boolean): LiveKeyCommand | undefined =>
  COMMANDS[key] ?? (key === " " && !onControls ? "togglePlay" : undefined);

/** The same for the remote of a television that runs the app itself: over visible controls, the arrows move the focus. */
export const liveRemoteCommand = (key: string, controlsShown: boolean): LiveKeyCommand | undefined => {
  if (key === "playPause") return "togglePlay";
  if (key === "play" || key === "pause") return key;
  // Upwards in the list is downwards in the channels' numbers.
  if (key === "channelDown" || key === "pageUp" || (key === "up" && !controlsShown)) return "previous";
  if (key === "channelUp" || key === "pageDown" || (key === "down" && !controlsShown)) return "next";
  return undefined;
};
