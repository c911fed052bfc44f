import { join, longNumber, numbers, writeBox } from "../../lib/mp4Boxes";
import type { PartTrack, Stretch } from "./readPart";

/** A moment of AAC in which nothing is heard, for one channel and for two. */
const SILENT = [
  [0x01, 0x18, 0x20, 0x07],
  [0x21, 0x10, 0x04, 0x60, 0x8c, 0x1c],
];
const FRAME_UNITS = 1024;
const DEFAULTS = 0x020038; // length, size and flags of all samples alike, which lie behind this box
const STANDS_ALONE = 0x02000000;

/** A part of a film in which nothing is heard for so long. None for a sound that isn't as servers make it. */
export const silence = ({ id, unitsPerSec, channels }: PartTrack, { from, to }: Stretch): Uint8Array => {
  const frame = SILENT[channels - 1];
  const count = Math.floor(((to - from) * unitsPerSec) / FRAME_UNITS);
  if (!frame || count < 1) return new Uint8Array();
  const begin = longNumber(Math.round(from * unitsPerSec));
  const fragment = (samplesAt: number) =>
    writeBox(
      "moof",
      writeBox("mfhd", numbers([0, 0])),
      writeBox(
        "traf",
        writeBox("tfhd", numbers([DEFAULTS, id, FRAME_UNITS, frame.length, STANDS_ALONE])),
        writeBox("tfdt", numbers([2 ** 24, ...begin])),
        writeBox("trun", numbers([1, count, samplesAt])),
      ),
    );
  const samples = writeBox(
    "mdat",
    Uint8Array.from({ length: count * frame.length }, (_, at) => frame[at % frame.length]!),
  );
  return join([fragment(fragment(0).length + 8), samples]);
};
