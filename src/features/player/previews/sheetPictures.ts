import type { PreviewFrames } from "../../../source/contract/playback";
import { trickplayCell } from "../../../source/playbackRules/trickplayCell";
import { loadImage } from "../../../ui/art/loadImage";
import type { FramePictures } from "./FramePictures";

type Sheets = Extract<PreviewFrames, { kind: "trickplay" }>;

/** Pictures that the server keeps on sheets of many. */
export const sheetPictures = ({ layout, tileUrl }: Sheets, startSec: number): FramePictures => {
  const { width, height, columns, rows, intervalMs } = layout;

  const loadSheet = async (index: number) => {
    const src = await tileUrl(index).catch(() => undefined);
    return src && (await loadImage(src)) ? src : undefined;
  };

  return {
    stepSec: intervalMs / 1000,
    restMs: 60,
    async find(sec, show) {
      const { tile, x, y } = trickplayCell(layout, sec);
      const src = await loadSheet(tile);
      const sheet = { sheetWidth: width * columns, sheetHeight: height * rows };
      if (src) show({ src, crop: { x, y, width, height, ...sheet } });
    },
    // Sheets are large, and most are never looked at: the one around the start is.
    warmUp: async () => void (await loadSheet(trickplayCell(layout, startSec).tile)),
  };
};
