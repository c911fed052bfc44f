import { isRecord } from "../../lib/isRecord";

/** Far above any count, and any length of a film in seconds. */
const EARLIEST_MOMENT_MS = 1e11;

const kindOf = (value: unknown) => {
  if (typeof value === "number") return value > EARLIEST_MOMENT_MS ? "moment" : "number";
  if (typeof value === "string" && /^\d{4}-\d\d-\d\d/.test(value)) return "date";
  return typeof value;
};

/**
 * What an answer is made of, whatever it says: `.rows[].items[].titleId` is "string". What is empty tells nothing, and
 * a field that is now this and now that has the kinds of all.
 */
export const formOf = (answer: unknown) => {
  const form = new Map<string, Set<string>>();
  const note = (value: unknown, path: string) => {
    if (value === null || value === undefined || value === "") return;
    if (Array.isArray(value)) for (const entry of value) note(entry, `${path}[]`);
    else if (isRecord(value)) for (const [name, field] of Object.entries(value)) note(field, `${path}.${name}`);
    else form.set(path, (form.get(path) ?? new Set()).add(kindOf(value)));
  };
  note(answer, "");
  return form;
};
