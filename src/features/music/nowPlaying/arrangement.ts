import type { Layout } from "../../../ui/metrics/layout";

/** What stands below a cover in the player's column. */
const BELOW_COVER = 352;
/** What stands above and below the cover where the transport runs along the bottom. */
const AROUND_COVER = 228;
const LEAST_COLUMN = 360;
const WIDEST_PANEL = 620;
const GAP = 64;
const STAGE_GAP = 24;

/**
 * How the page stands: the panel under the player on upright phones and beside it elsewhere. A low window has the transport
 * along its bottom, which leaves the cover its size.
 */
export const arrangement = ({ stacked, tv, low, width, height, gutter }: Layout) => {
  const room = width - 2 * gutter;
  if (stacked) {
    const cover = Math.min(width - 48, 360);
    return {
      form: "stack",
      gutter,
      height,
      cover,
      column: cover,
      gap: 28,
      panel: room,
      panelHeight: undefined,
    } as const;
  }
  if (tv || low) {
    const cover = Math.max(120, height - AROUND_COVER);
    const panel = room - cover - STAGE_GAP;
    return { form: "stage", gutter, height, cover, column: cover, gap: STAGE_GAP, panel, panelHeight: cover } as const;
  }
  const cover = Math.round(Math.max(160, Math.min(460, height - BELOW_COVER, room / 2)));
  const column = Math.max(cover, LEAST_COLUMN);
  const gap = Math.min(GAP, gutter);
  const panel = Math.min(WIDEST_PANEL, room - column - gap);
  return { form: "sides", gutter, height, cover, column, gap, panel, panelHeight: cover + 220 } as const;
};
