import type { Layout } from "./layout";
import { type CardKind, TV_FOCUS_SCALE, tvColumns, tvGrid, tvRowCard } from "./tvMetrics";

export type CardGrid = {
  gap: number;
  cardW: number;
  columns: number;
  /** Room at each side for a focused card to grow. */
  inset: number;
};

/** What the user chose: the setting's name and the factor that stands for it. */
export type Density = { name?: string; factor: number };

const PHONE_COLUMNS: Record<string, number> = { compact: 4, comfortable: 2 };

/** As many columns as come closest to the usual width of a card. Together they fill the row. */
export const filledRow = (
  room: number,
  gap: number,
  usual: number,
  columns = Math.round((room + gap) / (usual + gap)),
) => {
  const count = Math.max(1, columns);
  return { columns: count, cardW: Math.floor((room - gap * (count - 1)) / count) };
};

export const cardGrid = (layout: Layout, density: Density, kind: CardKind, extraInset: number): CardGrid => {
  const room = layout.width - 2 * layout.gutter;
  if (layout.tv) {
    const columns = tvColumns(kind, density.name);
    return { ...tvGrid(room - extraInset, columns, TV_FOCUS_SCALE), columns };
  }
  const gap = Math.round((layout.phone ? 12 : 22) * density.factor);
  const columns = layout.phone ? (PHONE_COLUMNS[density.name ?? ""] ?? 3) : undefined;
  return { gap, ...filledRow(room, gap, 170 * density.factor, columns), inset: 0 };
};

/** A television's row shows its columns and half of the next card. */
export const tvRowCardWidth = (layout: Layout, density: Density, kind: CardKind) =>
  tvRowCard(layout.width, layout.gutter, tvColumns(kind, density.name) + 0.5, TV_FOCUS_SCALE);
