/*
 * Reads the plugin's answer, whose shape is not taken for granted, into typed features. The
 * readers are nested: features hold fixes, and form fixes hold fields. Each hands back an empty
 * list or null for what it can't use, so one bad entry drops out while its neighbours stay.
 */
import { isRecord } from "../../../../lib/isRecord";
import { listOf, textOf } from "../../../../lib/valueReaders";
import type { PluginSettingsField } from "../../../../source/contract/pluginSettings";
import {
  SETUP_STATUSES,
  type SetupFeature,
  type SetupFix,
  type SetupStatus,
} from "../../../../source/contract/serverSetup";

const parseField = (raw: unknown): PluginSettingsField[] => {
  if (!isRecord(raw) || !textOf(raw.key) || !textOf(raw.type)) return [];
  // The key serves as label until the entry's own label, spread later, replaces it. The value is
  // split off here so that a secret field goes on without it; its other properties remain.
  const { value, ...field } = { label: raw.key, ...raw } as PluginSettingsField;
  return [field.type === "secret" ? field : { ...field, value }];
};

const parseFix = (raw: unknown): SetupFix[] => {
  if (!isRecord(raw)) return [];
  const key = textOf(raw.key);
  if (raw.type === "toggle" && key) {
    // Only a literal true switches it on: a value of "yes" is read as false.
    return [{ type: "toggle", key, label: textOf(raw.label) ?? key, value: raw.value === true }];
  }
  const section = textOf(raw.section);
  // Fixes of any other type end here too, as does a form without a list of fields.
  if (raw.type !== "form" || !section || !Array.isArray(raw.fields)) return [];
  const title = textOf(raw.title) ?? "";
  return [{ type: "form", section, title, help: textOf(raw.help), fields: raw.fields.flatMap(parseField) }];
};

const isStatus = (value: unknown): value is SetupStatus => SETUP_STATUSES.includes(value as SetupStatus);

/** Null for what is no feature. */
export const companionFeature = (raw: unknown): SetupFeature | null => {
  if (!isRecord(raw)) return null;
  const key = textOf(raw.key);
  if (!key || !isStatus(raw.status)) return null;
  const fixes = listOf(raw.fixes).flatMap(parseFix);
  const [plugin, title] = [textOf(raw.plugin), textOf(raw.title)];
  // Plugin and title are left out altogether when there is no text for them.
  return {
    key,
    status: raw.status,
    reason: textOf(raw.reason) ?? "",
    fixes,
    ...(plugin && { plugin }),
    ...(title && { title }),
  };
};

/** What the companion plugin says about its features, as far as it can be read. */
export const companionFeatures = (answer: unknown): SetupFeature[] =>
  listOf(isRecord(answer) ? answer.features : undefined).flatMap((raw) => companionFeature(raw) ?? []);
