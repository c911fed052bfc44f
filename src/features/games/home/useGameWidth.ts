import { useLayout, useRowCardWidth } from "../../../ui/metrics/useLayout";

/** How wide the cards of games are in rows. */
export const useGameWidth = () => useRowCardWidth("poster", useLayout().phone ? 128 : 170);
