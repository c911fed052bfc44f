/*
 * Gets the preview pictures for one version of an item from two sources in turn. The item's own
 * Trickplay data is read first on each call; only when no usable layout comes of it, and the gate
 * allows it, is a frames address asked for. Sheets get their addresses lazily, one ticket for each
 * index, while a frames address is held between calls.
 */
import { createSharedReads } from "../../lib/createSharedReads";
import type { PlaybackOperations } from "../../source/contract/playback";
import type { SourceContext } from "../../source/SourceContext";
import { pickTrickplay, type Trickplay } from "./pickTrickplay";

/** An address is asked for anew this long before it ends. */
const MARGIN_MS = 60_000;
const USUAL_LIFE_MS = 3_600_000;

/** The server's own sheets of pictures, else the companion plugin's service for single ones. */
export const createPreviewFrames = (context: SourceContext): PlaybackOperations["getPreviewFrames"] => {
  const frameUrls = context.keep(new Map<string, { url: string; expiresAt: number }>(), "capabilities");

  const readTrickplay = async (itemId: string, mediaSourceId: string) => {
    const { userId } = context.session();
    const [item] = await context.getItemsSafe({ userId, ids: itemId, fields: "Trickplay", limit: 1 });
    return pickTrickplay(item?.Trickplay, mediaSourceId);
  };

  const sheetsOf = (itemId: string, { layout, mediaSourceId }: Trickplay) => {
    // Made anew for each answer, so addresses of sheets are shared only among the calls of one
    // tileUrl.
    const sheets = createSharedReads<string>({ keepMs: Number.POSITIVE_INFINITY });
    return (index: number) =>
      sheets.join(String(index), async () => {
        const target = { kind: "trickplay", itemId, mediaSourceId, width: layout.width, index } as const;
        return (await context.client().createMediaTicket(target)).url;
      });
  };

  const frameAddress = async (itemId: string, mediaSourceId: string): Promise<string> => {
    const key = `${itemId}|${mediaSourceId}`;
    const held = frameUrls.get(key);
    if (held && held.expiresAt - Date.now() > MARGIN_MS) return held.url;
    const read = context.startRead();
    const ticket = await context.client().createMediaTicket({ kind: "frames", itemId, mediaSourceId });
    // A ticket that names no end counts as lasting an hour, so it is asked for anew after 59
    // minutes.
    const { url, expiresAt = Date.now() + USUAL_LIFE_MS } = ticket;
    // An address whose read is no longer current when it arrives is still returned, but not kept.
    if (context.isCurrent(read)) frameUrls.set(key, { url, expiresAt });
    return url;
  };

  return async (itemId, mediaSourceId) => {
    const trickplay = await readTrickplay(itemId, mediaSourceId);
    if (trickplay) return { kind: "trickplay", layout: trickplay.layout, tileUrl: sheetsOf(itemId, trickplay) };
    if (!context.gates().seekPreviews) return null;
    try {
      return { kind: "frames", base: await frameAddress(itemId, mediaSourceId) };
    } catch {
      return null;
    }
  };
};
