/*
 * Turns an untyped document into the tiles, rows and empty text of a tab. Every tile and row goes
 * through its own reader, which answers undefined when a required field is missing, so that a bad
 * entry costs only itself. An optional field that fails its check becomes undefined, and
 * withoutAbsent gets the result.
 */
import { isRecord } from "../../lib/isRecord";
import { numberOf, oneOf, readEach, textOf, textOrNumberOf, withoutAbsent } from "../../lib/valueReaders";
import type { ExtensionContent, ExtensionRow, ExtensionTile } from "../contract/extensions";
import { isExtensionImage } from "./extensionPath";
import { parseRowActions } from "./parseAction";

const TONES = ["ok", "warn", "bad"] as const;

const parseTile = (entry: unknown): ExtensionTile | undefined => {
  if (!isRecord(entry)) return undefined;
  const label = textOf(entry.label);
  const value = textOrNumberOf(entry.value);
  if (!label || !value) return undefined;
  return withoutAbsent({ label, value, sub: textOf(entry.sub), tone: oneOf(TONES, entry.tone) });
};

/**
 * Out of range means no percentage, not the nearest one: 100 stays, 101 gives undefined. Zero is
 * kept, because the check is against undefined.
 */
const percentOf = (value: unknown) => {
  const percent = numberOf(value);
  return percent !== undefined && percent >= 0 && percent <= 100 ? percent : undefined;
};

const parseRow = (entry: unknown): ExtensionRow | undefined => {
  if (!isRecord(entry)) return undefined;
  const id = textOrNumberOf(entry.id);
  const title = textOf(entry.title);
  if (!id || !title) return undefined;
  return withoutAbsent({
    id,
    title,
    meta: textOf(entry.meta),
    led: oneOf([...TONES, "off"], entry.led),
    chips: readEach(entry.chips, textOf),
    progress: percentOf(entry.progress),
    image: isExtensionImage(entry.image) ? entry.image : undefined,
    note: textOf(entry.note),
    actions: parseRowActions(entry.actions),
  });
};

/** What a tab shows. What breaks a rule is left out. */
export const parseExtensionContent = (document: unknown): ExtensionContent => {
  // Anything but a record is read as an empty one, so the three fields are undefined.
  const { tiles, rows, empty } = isRecord(document) ? document : {};
  return withoutAbsent({
    tiles: readEach(tiles, parseTile),
    rows: readEach(rows, parseRow),
    empty: textOf(empty),
  });
};
