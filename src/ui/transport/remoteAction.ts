/** The keys of a remote that mean something to what plays. All others only wake the controls. */
export type RemoteKey =
  "playPause" | "play" | "pause" | "rewind" | "fastForward" | "left" | "right" | "longLeft" | "longRight" | "select";

export type PlayerAction =
  | { type: "wake" | "togglePlay" | "releasePreview" | "confirmPreview" }
  /** `by` is in seconds, negative for backwards. */
  | { type: "seek" | "preview"; by: number }
  | { type: "holdPreview"; direction: -1 | 1 };

type Circumstances = {
  controlsShown: boolean;
  playing: boolean;
  /** The seek bar has the focus. */
  onSeekBar?: boolean;
  /** The key is let go. */
  keyUp?: boolean;
};

/** How far one press moves, in seconds. */
export const SEEK_STEP_SEC = 10;

const WAKE: PlayerAction = { type: "wake" };
const TOGGLE: PlayerAction = { type: "togglePlay" };
const DIRECTIONS: Record<string, -1 | 1 | undefined> = { left: -1, right: 1, longLeft: -1, longRight: 1 };

const onBar = (key: string, keyUp: boolean): PlayerAction => {
  if (key === "select") return { type: "confirmPreview" };
  const direction = DIRECTIONS[key];
  if (!direction) return WAKE;
  if (!key.startsWith("long")) return { type: "preview", by: direction * SEEK_STEP_SEC };
  return keyUp ? { type: "releasePreview" } : { type: "holdPreview", direction };
};

/** What a remote's key does to what plays. */
export const remoteAction = (
  key: RemoteKey | (string & {}),
  { controlsShown, playing, onSeekBar = false, keyUp = false }: Circumstances,
): PlayerAction => {
  switch (key) {
    case "playPause":
      return TOGGLE;
    case "play":
      return playing ? WAKE : TOGGLE;
    case "pause":
      return playing ? TOGGLE : WAKE;
    case "rewind":
      return { type: "seek", by: -SEEK_STEP_SEC };
    case "fastForward":
      return { type: "seek", by: SEEK_STEP_SEC };
  }
  if (onSeekBar) return onBar(key, keyUp);
  // Over visible controls the arrows move the focus.
  if (controlsShown || (key !== "left" && key !== "right")) return WAKE;
  return { type: "seek", by: key === "left" ? -SEEK_STEP_SEC : SEEK_STEP_SEC };
};
