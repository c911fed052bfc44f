/** Cuts a list into pieces of at most `size`. */
export const inChunks = <Entry>(list: readonly Entry[], size: number): Entry[][] => {
  const chunks: Entry[][] = [];
  for (let start = 0; start < list.length; start += size) chunks.push(list.slice(start, start + size));
  return chunks;
};

/** Keeps the first entry of each key, in order. */
export const uniqueBy = <Entry>(list: readonly Entry[], key: (entry: Entry) => unknown): Entry[] => {
  const seen = new Set<unknown>();
  return list.filter((entry) => {
    const value = key(entry);
    return !seen.has(value) && seen.add(value);
  });
};

export const unique = <Entry>(list: Iterable<Entry>): Entry[] => [...new Set(list)];

/** Gathers entries under their keys; groups and their entries keep the order of the list. */
export const groupBy = <Key, Entry>(list: Iterable<Entry>, key: (entry: Entry) => Key): Map<Key, Entry[]> => {
  const groups = new Map<Key, Entry[]>();
  for (const entry of list) {
    const group = groups.get(key(entry));
    if (group) group.push(entry);
    else groups.set(key(entry), [entry]);
  }
  return groups;
};

/** Each entry with a key for drawing it: its name, told apart from others of the same. */
export const withKeys = <Entry>(list: readonly Entry[], nameOf: (entry: Entry) => string): [string, Entry][] => {
  const taken = new Map<string, number>();
  return list.map((entry) => {
    const name = nameOf(entry);
    const before = taken.get(name) ?? 0;
    taken.set(name, before + 1);
    return [`${name}#${before}`, entry];
  });
};
