/**
 * Compares two answers from the top down and builds the result from the bottom up: lists and plain
 * records go back through keepEqual for each part, and a list or record whose parts all stayed is
 * itself replaced by the previous one. Anything else that isn't identical, such as a Date, is
 * taken from the new answer.
 */
type PlainRecord = Record<string, unknown>;

const isPlainRecord = (value: unknown): value is PlainRecord => {
  if (typeof value !== "object" || value === null) return false;
  const prototype = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null;
};

const idOf = (value: unknown) => (isPlainRecord(value) && typeof value.id === "string" ? value.id : undefined);

const keepEqualList = (previous: readonly unknown[], next: readonly unknown[]) => {
  const byId = new Map<string, unknown>();
  for (const element of previous) {
    const id = idOf(element);
    if (id !== undefined) byId.set(id, element);
  }
  const kept = next.map((element, index) => {
    const id = idOf(element);
    // An element without a known id is compared with the one at its index.
    return keepEqual(id !== undefined && byId.has(id) ? byId.get(id) : previous[index], element);
  });
  // A mere change of order gives a new list, though its elements stay the same objects.
  const same = kept.length === previous.length && kept.every((element, index) => Object.is(element, previous[index]));
  return same ? previous : kept;
};

const keepEqualRecord = (previous: PlainRecord, next: PlainRecord) => {
  const kept = Object.fromEntries(
    Object.entries(next).map(([name, value]) => [name, keepEqual(previous[name], value)]),
  );
  const names = Object.keys(kept);
  // An equal count isn't enough: { b: undefined } and { c: undefined } have one name each, and
  // previous.c reads as undefined too. Only hasOwn tells them apart.
  const same =
    names.length === Object.keys(previous).length &&
    names.every((name) => Object.hasOwn(previous, name) && Object.is(kept[name], previous[name]));
  return same ? previous : kept;
};

/**
 * `next`, with every part that equals the previous one's replaced by that very object, so that what didn't change
 * isn't drawn again.
 */
export function keepEqual<T>(previous: unknown, next: T): T {
  if (Object.is(previous, next)) return previous as T;
  if (Array.isArray(previous) && Array.isArray(next)) return keepEqualList(previous, next) as T;
  if (isPlainRecord(previous) && isPlainRecord(next)) return keepEqualRecord(previous, next) as T;
  return next;
}
