/*
 * Holds the reader's themes with their colours, and the limits and starting values for opening a
 * book. The list of options also sets the order in which themes follow each other, while the
 * palettes are looked up by the same names.
 */
import { colors } from "../../../ui/theme/tokens";

export type ReaderTheme = "glass" | "night" | "sepia";

export type ReaderPalette = { bg: string; text: string; muted: string };

export const READER_THEME_OPTIONS = [
  { value: "glass", label: "Glass" },
  { value: "night", label: "Night" },
  { value: "sepia", label: "Sepia" },
] as const satisfies readonly { value: ReaderTheme; label: string }[];

export const READER_PALETTES: Readonly<Record<ReaderTheme, ReaderPalette>> = {
  glass: { bg: colors.bg, text: "#e6ebf2", muted: colors.muted },
  night: { bg: "#06070a", text: "#c9ced8", muted: "#6f7888" },
  sepia: { bg: "#f1e7d0", text: "#3b2f20", muted: "#7a6a52" },
};

/** The themes follow each other in a ring. */
export const nextReaderTheme = (theme: ReaderTheme): ReaderTheme => {
  // With sepia, the place is 2 and (2 + 1) % 3 leads back to glass; a theme not in the list gives
  // -1 and so glass as well.
  const place = READER_THEME_OPTIONS.findIndex(({ value }) => value === theme);
  return READER_THEME_OPTIONS[(place + 1) % READER_THEME_OPTIONS.length]!.value;
};

/** In percent of what the engine draws by itself. */
export const EPUB_TEXT_SIZE = { start: 110, min: 80, max: 180, step: 10 };

export const EPUB_LOCATION_CHARS = 1600;

export const BOOK_OPEN_TIMEOUT_MS = 20_000;

/** A finished book begins anew. */
export const openingShare = (share: number) => (share > 0 && share < 1 ? share : 0);
