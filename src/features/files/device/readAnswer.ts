import { isRecord } from "../../../lib/isRecord";
import { recordsOf } from "../../../lib/valueReaders";

// A native module's answers, in which anything may be missing or of another kind.

export const asNumber = (value: unknown) => (typeof value === "number" && Number.isFinite(value) ? value : 0);

/** Without the member at all where it holds no text. */
export const optionalTexts = <Name extends string>(record: Record<string, unknown>, ...names: Name[]) =>
  Object.fromEntries(names.flatMap((name) => (typeof record[name] === "string" ? [[name, record[name]]] : []))) as {
    [One in Name]?: string;
  };

export const listIn = (answer: unknown, name: string) => recordsOf(isRecord(answer) && answer[name]);
