import { badRequest } from "./failures";

/**
 * Reads query parameters and the members of a body as the server does: names in any case, numbers and flags also as
 * texts, lists parted by commas or by repeating the name.
 */
export type Fields = {
  has(name: string): boolean;
  value(name: string): unknown;
  text(name: string): string | undefined;
  number(name: string): number | undefined;
  flag(name: string): boolean | undefined;
  list(name: string, separator?: string): string[];
  date(name: string): number | undefined;
};

export const readFields = (record: object): Fields => {
  const values = new Map(Object.entries(record).map(([name, value]) => [name.toLowerCase(), value as unknown]));
  const value = (name: string) => values.get(name.toLowerCase()) ?? undefined;
  const text = (name: string) => {
    const found = value(name);
    const first = Array.isArray(found) ? found[0] : found;
    return first === undefined || first === "" || typeof first === "object" ? undefined : String(first);
  };
  return {
    has: (name) => value(name) !== undefined,
    value,
    text,
    number: (name) => {
      const digits = text(name);
      if (digits === undefined) return;
      if (!Number.isFinite(Number(digits))) throw badRequest(name, `The value '${digits}' is not valid.`);
      return Number(digits);
    },
    flag: (name) => {
      const word = text(name)?.toLowerCase();
      return word === "true" ? true : word === "false" ? false : undefined;
    },
    list: (name, separator = ",") =>
      [value(name) ?? []]
        .flat()
        .flatMap((part) => String(part).split(separator))
        .map((part) => part.trim())
        .filter(Boolean),
    date: (name) => Date.parse(text(name) ?? "") || undefined,
  };
};
