import { clamp } from "../../lib/clamp";

/** Television layouts are made for this canvas; see `canvasScale`. */
export const TV_CANVAS = { width: 960, height: 540 };
export const TV_SAFE_AREA = { x: 24, y: 14 };
const TV_EDGE = { step: 4, max: 48 };
export const TV_TYPE = { body: 16, secondary: 14, rowTitle: 20, pageTitle: 28 };
export const TV_CARD_GAP = 18;
export const TV_ROW_GAP = 32;
export const TV_SIDE_BAR = { keys: 72, open: 220, key: 34, gap: 4, logo: 24 };

/** How much a focused control grows. */
export const TV_FOCUS_SCALE = 1.06;

const TV_COLUMNS = {
  poster: { compact: 6, standard: 5, comfortable: 4 },
  landscape: { compact: 4, standard: 3, comfortable: 2 },
};

export type CardKind = keyof typeof TV_COLUMNS;

/** Snaps a horizontal margin to the edge's steps; the vertical one keeps the canvas' proportions. */
export const tvSafeArea = (x: number = TV_SAFE_AREA.x) => {
  const snapped = Number.isFinite(x)
    ? clamp(Math.round(x / TV_EDGE.step) * TV_EDGE.step, 0, TV_EDGE.max)
    : TV_SAFE_AREA.x;
  return { x: snapped, y: Math.round((snapped * 9) / 16) };
};

export const stepTvEdge = (edge: number, steps: number) => tvSafeArea(tvSafeArea(edge).x + steps * TV_EDGE.step).x;

export const tvColumns = (kind: CardKind, density?: string) =>
  TV_COLUMNS[kind][density === "compact" || density === "comfortable" ? density : "standard"];

/** The room that one side of a control needs when it grows. */
export const tvLiftX = (width: number, scale: number) => Math.ceil(((scale - 1) / 2) * width);

/** The widest card with which a focused one, grown, stays inside the grid. */
export const tvGrid = (width: number, columns: number, scale: number) => {
  const gaps = (columns - 1) * TV_CARD_GAP;
  const fits = (card: number) => columns * card + gaps + 2 * tvLiftX(card, scale) <= width;
  let cardW = Math.floor((width - gaps) / (columns + scale - 1));
  while (cardW > 1 && !fits(cardW)) cardW--;
  return { cardW, gap: TV_CARD_GAP, inset: tvLiftX(cardW, scale) };
};

/** The card of a row that shows `columns` cards; a fraction shows part of the next one. */
export const tvRowCard = (width: number, inset: number, columns: number, scale: number) => {
  const gaps = Math.floor(columns) * TV_CARD_GAP;
  const fits = (card: number) => width - inset - tvLiftX(card, scale) - gaps >= columns * card;
  let card = Math.floor((width - inset - gaps) / (columns + (scale - 1) / 2));
  while (card > 1 && !fits(card)) card--;
  return card;
};

export const screenLine = (width: number, height: number, scale: number) =>
  `Screen ${Math.round(width)} × ${Math.round(height)} at ${Number(scale.toFixed(2))}×`;
