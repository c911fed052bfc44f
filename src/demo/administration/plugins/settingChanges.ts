/*
 * Checks changed settings against their fields and, as a separate step, applies them to copies of
 * the sections. withChanges checks nothing itself, so changeErrors has to answer undefined first.
 */
import type { PluginSettingsField, PluginSettingsSection } from "../../../source/contract/pluginSettings";

type Changes = Readonly<Record<string, unknown>>;

const problemOf = ({ type, min = 0, max = 0, options = [] }: PluginSettingsField, value: unknown) => {
  // Both bounds are allowed, and a number sent as text is refused: 15 passes for 1 to 1440, "15"
  // doesn't.
  if (type === "number" && !(Number.isInteger(value) && Number(value) >= min && Number(value) <= max))
    return `Must be a whole number from ${min} to ${max}.`;
  if (type === "choice" && !options.includes(String(value))) return `Must be one of ${options.join(", ")}.`;
  return undefined;
};

/** What is wrong with changes, by field. One bad value refuses them all. */
export const changeErrors = (sections: readonly PluginSettingsSection[], changes: Changes) => {
  const fields = sections.flatMap((section) => section.fields);
  const errors: Record<string, string> = {};
  for (const [key, value] of Object.entries(changes)) {
    const field = fields.find((one) => one.key === key);
    const problem = field ? problemOf(field, value) : "Unknown setting.";
    // The loop goes on after a problem, so one answer names all the bad fields.
    if (problem) errors[key] = problem;
  }
  return Object.keys(errors).length > 0 ? errors : undefined;
};

/** Of a secret, nothing is kept but that there is one. */
const changed = (field: PluginSettingsField, value: unknown): PluginSettingsField =>
  field.type === "secret" ? { ...field, set: value !== null && value !== "" } : { ...field, value };

/**
 * Fields that aren't in the changes are reused as they are; the sections and the changed fields
 * are new objects, which leaves the given ones untouched.
 */
export const withChanges = (sections: readonly PluginSettingsSection[], changes: Changes): PluginSettingsSection[] =>
  sections.map((section) => ({
    ...section,
    fields: section.fields.map((field) =>
      Object.hasOwn(changes, field.key) ? changed(field, changes[field.key]) : field,
    ),
  }));
