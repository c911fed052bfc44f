import { steadyNow } from "../../../lib/steadyNow";
import type { Jam } from "../../../source/contract/jam";

/** Where the group is in its song, in seconds. It stands still until the moment at which it begins together. */
export const jamPosition = ({ playing, positionSec, updatedAt }: Jam, now = steadyNow()): number =>
  positionSec + (playing ? Math.max(now - updatedAt, 0) / 1000 : 0);
