/** A value that was chosen on this device, until it has stayed on the server for a moment. */
type Choice = {
  value: unknown;
  at: number;
  /** What the document held before, the latest last: another device may have read any of these. */
  before: readonly unknown[];
  /** When the server took it. */
  writtenAt?: number;
};

export type Choices = Readonly<Record<string, Choice>>;

/** How a value that was changed here and elsewhere becomes one. Without it, one of the two holds. */
export type Merges<Entries> = {
  readonly [Name in keyof Entries]?: (
    before: Entries[Name],
    own: Entries[Name],
    theirs: Entries[Name],
  ) => Entries[Name];
};

/** Longer than another device takes from reading a document to writing it. */
export const STAYS_AFTER_MS = 1500;
/** For so long, what was chosen here beats another device's choice. */
const BEATS_OTHERS_MS = 60_000;
/** A game may save every second. */
const KEPT_VALUES = 8;

const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

const withBefore = (choice: Choice, value: unknown): Choice => ({
  ...choice,
  before: [...choice.before, value].slice(-KEPT_VALUES),
});

export const valuesOf = <Entries extends object>(choices: Choices) =>
  Object.fromEntries(Object.entries(choices).map(([name, { value }]) => [name, value])) as Partial<Entries>;

/** The choices that `changes` make in what is `shown`. What they carry along as it was is none. */
export const choicesIn = <Entries extends object>(
  changes: Partial<Entries>,
  { shown, choices }: { shown?: Entries; choices: Choices },
): Choices => {
  const made: Record<string, Choice> = {};
  for (const [name, value] of Object.entries(changes)) {
    const choice = { value, at: Date.now(), before: choices[name]?.before ?? [] };
    const held = shown?.[name as keyof Entries];
    if (!shown) made[name] = choice;
    else if (!isSame(value, held)) made[name] = withBefore(choice, held);
  }
  return made;
};

/** Choices that are too old to beat another device's: they only take the place of the `defaults`. */
export const choicesOver = <Entries extends object>(defaults: Entries, values: Partial<Entries>): Choices =>
  Object.fromEntries(
    Object.entries(values).map(([name, value]) => [name, { value, at: 0, before: [defaults[name as keyof Entries]] }]),
  );

/** This tab's choices beside those of other tabs: what the device keeps `found`, and this tab hasn't `kept` there. */
export const besideOthers = (own: Choices, { found = {}, kept }: { found?: Choices; kept: Choices }): Choices => {
  const isOthers = ([name, { at }]: [string, Choice]) => at !== kept[name]?.at && at > (own[name]?.at ?? 0);
  return { ...own, ...Object.fromEntries(Object.entries(found).filter(isOthers)) };
};

type Documents<Entries> = {
  /** The server's document as it was when the choices were made. */
  known?: Entries;
  found: Entries;
  /** When it was asked for: it may be older than its answer. */
  askedAt: number;
  merges?: Merges<Entries>;
};

/** What the server's document is to get, and the choices that are still to be looked for there. */
export const settleChoices = <Entries extends object>(
  choices: Choices,
  { known, found, askedAt, merges = {} }: Documents<Entries>,
): { changes: Partial<Entries>; open: Choices } => {
  const now = Date.now();
  const settle = <Name extends keyof Entries>(name: Name, { value, at, before, writtenAt }: Choice): unknown => {
    const theirs = found[name];
    const isNew = now - at < BEATS_OTHERS_MS;
    if (writtenAt && !isNew) return theirs;
    // Another device had read the document earlier, and wrote it later.
    if (before.some((earlier) => isSame(earlier, theirs))) return value;
    const merge = merges[name];
    if (merge && known) return merge(known[name], value as Entries[Name], theirs);
    return isNew && !writtenAt ? value : theirs;
  };

  const changes: Record<string, unknown> = {};
  const open: Record<string, Choice> = {};
  for (const [name, choice] of Object.entries(choices)) {
    const theirs = found[name as keyof Entries];
    const value = settle(name as keyof Entries, choice);
    if (!isSame(value, theirs)) {
      changes[name] = value;
      open[name] = withBefore({ ...choice, value }, theirs);
    } else if (isSame(value, choice.value) && askedAt - (choice.writtenAt ?? 0) < STAYS_AFTER_MS) open[name] = choice;
  }
  return { changes: changes as Partial<Entries>, open };
};
