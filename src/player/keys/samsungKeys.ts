import { registerTvKeys, tvKeyCode } from "../../ui/metrics/tizen";
import type { RemoteKey } from "../../ui/transport/remoteAction";

/** The media keys of Samsung's remotes, by the television's names for them. */
const MEDIA_KEY_NAMES: Record<string, RemoteKey> = {
  MediaPlayPause: "playPause",
  MediaPlay: "play",
  MediaPause: "pause",
  MediaRewind: "rewind",
  MediaFastForward: "fastForward",
};

/** Asks the television for its media keys, and answers which code stands for which. Empty everywhere else. */
export const samsungKeyCodes = (): Map<number, RemoteKey> => {
  registerTvKeys(Object.keys(MEDIA_KEY_NAMES));
  const codes = new Map<number, RemoteKey>();
  for (const [name, key] of Object.entries(MEDIA_KEY_NAMES)) {
    const code = tvKeyCode(name);
    if (code) codes.set(code, key);
  }
  return codes;
};

const SEEK_BAR_KEYS: Record<string, readonly [pressed: RemoteKey, held: RemoteKey] | undefined> = {
  ArrowLeft: ["left", "longLeft"],
  ArrowRight: ["right", "longRight"],
  Enter: ["select", "select"],
};

/** On these televisions a remote's keys reach the seek bar as those of a keyboard. */
export const samsungSeekBarKey = (key: string, repeat: boolean): RemoteKey | undefined =>
  SEEK_BAR_KEYS[key]?.[repeat ? 1 : 0];
