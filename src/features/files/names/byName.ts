// "Part 2" before "Part 10", whatever the case and the accents.
const order = new Intl.Collator(undefined, { numeric: true, sensitivity: "base" });

export const compareNames = (one: string, other: string) => order.compare(one, other);

export const byName = (one: { name: string }, other: { name: string }) => compareNames(one.name, other.name);

export const byLabel = (one: { label: string }, other: { label: string }) => compareNames(one.label, other.label);
