import { registerTvKeys, tvKeyCode } from "../metrics/tizen";
import type { RemoteKey } from "./remoteAction";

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
