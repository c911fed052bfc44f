import type { RemoteKey } from "../../../ui/transport/remoteAction";

const SEEK_BAR_KEYS: Record<string, readonly [pressed: RemoteKey, held: RemoteKey] | undefined> = {
  ArrowLeft: ["left", "longLeft"],
  ArrowRight: ["right", "longRight"],
  Enter: ["select", "select"],
};

/** On these televisions a remote's keys reach the seek bar as those of a keyboard. */
export const samsungSeekBarKey = (key: string, repeat: boolean): RemoteKey | undefined =>
  SEEK_BAR_KEYS[key]?.[repeat ? 1 : 0];
