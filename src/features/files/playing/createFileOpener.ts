import { bareTitle } from "../../../source/bareTitle";
import type { Playback } from "../../../source/contract/playback";
import type { Title } from "../../../source/contract/titles";
import type { LocalFileItem } from "../LocalFileItem";
import type { LocalPositions } from "../stores/createLocalPositions";
import type { LocalItems } from "./createLocalItems";

/** What the player is told of a file. */
const localPlayback = ({ uri, folder, subtitles }: LocalFileItem, startSec?: number): Playback => ({
  url: uri,
  kind: "direct",
  poster: "",
  ...(startSec !== undefined && { startSec }),
  subtitles: [],
  audioTracks: [],
  ...(subtitles.length > 0 && { sideSubtitles: subtitles }),
  label: folder,
});

/** The player shows titles: a file is a film of which only the name is known, and at times the length. */
const localTitle = ({ key, name, durationSec }: LocalFileItem): Title =>
  bareTitle({ id: key, kind: "movie", name, ...(durationSec && { runtimeMin: durationSec / 60 }) });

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
