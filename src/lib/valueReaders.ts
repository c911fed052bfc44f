import { isRecord } from "./isRecord";

/** Readers for what others write, such as plugins. Each gives nothing for a value that isn't what it should be. */
export const textOf = (value: unknown) => (typeof value === "string" && value.trim() ? value : undefined);

/** Any text as it is, and an empty one for what is none. */
export const asText = (value: unknown) => (typeof value === "string" ? value : "");

export const numberOf = (value: unknown) => (typeof value === "number" && Number.isFinite(value) ? value : undefined);

export const textOrNumberOf = (value: unknown) => textOf(value) ?? numberOf(value)?.toString();

export const oneOf = <const Allowed extends string>(allowed: readonly Allowed[], value: unknown) =>
  allowed.find((one) => one === value);

export const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

export const recordsOf = (value: unknown): Record<string, unknown>[] => listOf(value).filter(isRecord);

/** Reads a list entry by entry, without those that give nothing. */
export const readEach = <Entry>(value: unknown, read: (entry: unknown) => Entry | undefined): Entry[] =>
  listOf(value)
    .map(read)
    .filter((entry) => entry !== undefined) as Entry[];

/** A record without its absent fields. */
export const withoutAbsent = <Fields extends object>(fields: Fields) =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined)) as Fields;
