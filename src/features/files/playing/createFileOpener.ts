import type { LocalPositions } from "../stores/createLocalPositions";
import type { LocalItems } from "./createLocalItems";
import { localPlayback, localTitle } from "./localPlayback";

type Told = { positionSec: number };

/** Opens a file for the player by its key, from where it was left, and keeps its place from then on. */
export const createFileOpener =
  (items: Pick<LocalItems, "findLocalItem" | "openLocalItem">, positions: Pick<LocalPositions, "resumeSec" | "save">) =>
  async (key: string) => {
    const found = await items.findLocalItem(key);
    if (!found) throw new Error("The file isn't there any more, or the app can't open it.");
    const startSec = await positions.resumeSec(found);
    const { item, close } = await items.openLocalItem(found);
    return {
      title: localTitle(item),
      playback: localPlayback(item, startSec),
      reporter: {
        report(_event: string, { positionSec }: Told, lengthSec: number) {
          const durationSec = lengthSec || (item.durationSec ?? 0);
          // The film goes on, whether or not its place can be kept.
          positions.save(item, { positionSec, durationSec }).catch(() => {});
        },
      },
      close,
    };
  };
