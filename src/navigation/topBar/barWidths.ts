export const BRAND_WIDTH = 160;
/** A button without text. */
const SQUARE_KEY = 46;

/** What gives way in a narrow bar, one after the other: the account's name, the download button's text, the gaps. */
export const LEVELS = ["full", "avatar", "keys", "tight"] as const;

export type Level = (typeof LEVELS)[number];

export type NavMode = "both" | "text" | "icons";

export const SPACING = {
  normal: { keyPad: 12, navGap: 8, navPad: 7, rightGap: 16, barGap: 16 },
  tight: { keyPad: 10, navGap: 6, navPad: 5, rightGap: 10, barGap: 12 },
};

export const spacingFor = (level: Level) => (level === "tight" ? SPACING.tight : SPACING.normal);

/** The room for each label, known beforehand so that a bar's first frame has its final form. */
const LABEL_WIDTHS: Record<string, number> = {
  Home: 40,
  Movies: 47,
  Shows: 46,
  Anime: 43,
  "Live TV": 51,
  Music: 40,
  Books: 44,
  Games: 48,
  Calendar: 65,
  Files: 33,
};

const labelWidth = (label: string) => LABEL_WIDTHS[label] ?? label.length * 10;

/** For a name that has not been drawn yet. */
export const estimatedNameWidth = (name: string) => Math.ceil(name.length * 9.5);

const accountKeyWidth = (nameWidth: number) => nameWidth + 62;

type Downloads = {
  /** Those not finished. */
  active: number;
  /** Those of them that have not failed. */
  inFlight: number;
  /** How far they are together, such as "42%". */
  pct: string;
};

export const downloadKeyWidth = ({ active, inFlight, pct }: Downloads) => {
  if (active === 0) return 52;
  const percentage = inFlight > 0 ? 8 + 7 * pct.length : 0;
  const count = inFlight > 1 ? 8 + Math.max(18, 10 + 6 * String(inFlight).length) : 0;
  return 44 + percentage + count;
};

/** The buttons at the bar's far end: their width in full, and what each way of shrinking them saves. */
export type RightGroup = { full: number; accountSaves: number; downloadsSaves: number; keys: number };

type RightButtons = {
  /** The download button's full width; 0 without one. */
  downloads: number;
  cast: boolean;
  nameWidth: number;
};

export const rightGroupWidths = ({ downloads, cast, nameWidth }: RightButtons): RightGroup => {
  const squares = cast ? 2 : 1;
  const keys = squares + 1 + (downloads ? 1 : 0);
  const account = accountKeyWidth(nameWidth);
  return {
    full: downloads + squares * SQUARE_KEY + account + SPACING.normal.rightGap * (keys - 1),
    accountSaves: account - SQUARE_KEY,
    downloadsSaves: downloads && downloads - SQUARE_KEY,
    keys,
  };
};

export const rightGroupWidth = ({ full, accountSaves, downloadsSaves, keys }: RightGroup, level: Level) => {
  const steps = LEVELS.indexOf(level);
  const closerKeys = (SPACING.normal.rightGap - SPACING.tight.rightGap) * (keys - 1);
  return full - (steps >= 1 ? accountSaves : 0) - (steps >= 2 ? downloadsSaves : 0) - (steps >= 3 ? closerKeys : 0);
};

const ICON_KEY = 36;
const ICON_AND_GAP = 24;
const BORDERS = 2;

export const navGroupWidth = (labels: readonly string[], mode: NavMode, level: Level) => {
  const { keyPad, navGap, navPad } = spacingFor(level);
  const keyWidth = (label: string) => {
    if (mode === "icons") return ICON_KEY;
    return labelWidth(label) + 1 + (mode === "both" ? ICON_AND_GAP : 0) + 2 * keyPad + BORDERS;
  };
  const keys = labels.reduce((sum, label) => sum + keyWidth(label), 0);
  return keys + navGap * Math.max(0, labels.length - 1) + 2 * navPad + BORDERS;
};
