import type { Layout } from "../../ui/metrics/layout";
import { TV_CARD_GAP, TV_FOCUS_SCALE, TV_ROW_GAP, tvLiftX } from "../../ui/metrics/tvMetrics";

/** Room above and below a television's row for a card that grows: the tallest is a poster with its text. */
const tvLift = (itemWidth: number) => Math.ceil(((TV_FOCUS_SCALE - 1) / 2) * (itemWidth * 1.5 + 60)) + 4;

/** How a row of cards stands on the page. */
export const rowMeasures = ({ tv, phone, gutter, width }: Layout, itemWidth: number, density: number) => {
  if (tv) {
    const lift = tvLift(itemWidth);
    return {
      gap: TV_CARD_GAP,
      inset: {
        side: gutter + tvLiftX(itemWidth, TV_FOCUS_SCALE),
        top: Math.max(lift, 12),
        bottom: Math.max(lift, TV_ROW_GAP),
      },
      // Raised clear of the ring around a focused card, which reaches beyond the card's own growth.
      heading: { minHeight: 26, marginTop: -8, marginBottom: 8 },
      belowHeading: 0,
      page: 0,
    };
  }
  const gap = Math.round((phone ? 12 : 20) * density);
  return {
    gap,
    inset: { side: gutter, top: 6, bottom: 12 },
    /** The heading's line, which has the row's own buttons in it. */
    heading: { minHeight: phone ? 25 : 36 },
    belowHeading: phone ? 10 : 14,
    /** How far the row's own buttons scroll it. */
    page: Math.max(itemWidth + gap, (width - 2 * gutter) * 0.8),
  };
};
