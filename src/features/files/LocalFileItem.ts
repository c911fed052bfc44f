import type { SideSubtitle } from "../../source/contract/playback";

/** A video of the device or of a network share, as it can be played. */
export type LocalFileItem = {
  /** See `names/fileKeys.ts`. */
  key: string;
  name: string;
  /** The name of the folder that it was listed in. */
  folder: string;
  /** What the platform's video view plays; empty for a share's file until it is opened. */
  uri: string;
  share?: { id: string; path: string };
  sizeBytes: number;
  durationSec?: number;
  subtitles: SideSubtitle[];
};
