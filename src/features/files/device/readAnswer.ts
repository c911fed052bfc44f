import { isRecord } from "../../../lib/isRecord";

// A native module's answers, in which anything may be missing or of another kind.

export const asNumber = (value: unknown) => (typeof value === "number" && Number.isFinite(value) ? value : 0);

/** Without the member at all where it holds no text. */
export const optionalTexts = <Name extends string>(record: Record<string, unknown>, ...names: Name[]) =>
  Object.fromEntries(names.flatMap((name) => (typeof record[name] === "string" ? [[name, record[name]]] : []))) as {
    [One in Name]?: string;
  };

export const listIn = (answer: unknown, name: string): Record<string, unknown>[] => {
  const list = isRecord(answer) ? answer[name] : undefined;
  return Array.isArray(list) ? list.filter(isRecord) : [];
};
