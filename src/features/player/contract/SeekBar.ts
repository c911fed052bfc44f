import type { SeekBarRemote } from "../../../ui/transport/SeekBarRemote";
import type { Playhead } from "./PlayerState";

/** The seek bar as a remote moves it. Its preview runs several times a second while a key is held. */
export type SeekBar = Omit<SeekBarRemote, "previewSec"> & {
  preview: Pick<Playhead, "onMove"> & { sec(): number | undefined };
};
