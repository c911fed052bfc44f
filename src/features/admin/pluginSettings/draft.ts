import type {
  PluginSettingsField,
  PluginSettingsSection,
  SettingsDraft,
} from "../../../source/contract/pluginSettings";

const baseValue = ({ type, value }: PluginSettingsField) => value ?? (type === "toggle" ? false : "");

/** A section as it is edited. A secret is never read back, so it starts empty. */
export const draftFor = ({ fields }: Pick<PluginSettingsSection, "fields">): SettingsDraft =>
  Object.fromEntries(fields.map((field) => [field.key, field.type === "secret" ? "" : baseValue(field)]));

/** What a number field holds: a number where the text is one, else the text, for the server to refuse. */
const typedNumber = (value: unknown) => {
  if (typeof value !== "string" || !value.trim()) return value;
  const number = Number(value);
  return Number.isFinite(number) ? number : value;
};

const isNewSecret = (value: unknown) => value === null || (typeof value === "string" && value.trim() !== "");

/** What differs from the server's values, and is to be sent. */
export const changesFrom = (
  { fields }: Pick<PluginSettingsSection, "fields">,
  draft: SettingsDraft,
): Record<string, unknown> => {
  const changes = new Map<string, unknown>();
  for (const field of fields) {
    const { key, type } = field;
    const edited = Object.hasOwn(draft, key) ? draft[key] : undefined;
    if (edited === undefined) continue;
    const value = type === "number" ? typedNumber(edited) : edited;
    const changed = type === "secret" ? isNewSecret(value) : value !== null && value !== baseValue(field);
    if (changed) changes.set(key, value);
  }
  return Object.fromEntries(changes);
};
