/*
 * Turns an answer of unknown shape into typed setup features. Each parser checks its own level and
 * gives an empty list or null for what it can't read, and flatMap drops that, so one bad entry
 * doesn't cost its neighbours.
 */
import { isRecord } from "../../../lib/isRecord";
import type { PluginSettingsField } from "../../../source/contract/pluginSettings";
import {
  SETUP_STATUSES,
  type SetupFeature,
  type SetupFix,
  type SetupStatus,
} from "../../../source/contract/serverSetup";

/**
 * An empty string counts as absent, so the fallbacks after ?? apply to it too.
 */
const filled = (value: unknown) => (typeof value === "string" && value !== "" ? value : undefined);

const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

const parseField = (raw: unknown): PluginSettingsField[] => {
  if (!isRecord(raw) || !filled(raw.key) || !filled(raw.type)) return [];
  // The label falls back to the key: { key: "url", type: "text" } is labelled "url". The value is
  // taken out here and put back for fields other than secrets.
  const { value, ...field } = { label: raw.key, ...raw } as PluginSettingsField;
  return [field.type === "secret" ? field : { ...field, value }];
};

const parseFix = (raw: unknown): SetupFix[] => {
  if (!isRecord(raw)) return [];
  const key = filled(raw.key);
  // A toggle is on only for a real true; the text "true" gives false.
  if (raw.type === "toggle" && key) {
    return [{ type: "toggle", key, label: filled(raw.label) ?? key, value: raw.value === true }];
  }
  const section = filled(raw.section);
  // A form may have no fields, but it needs a list of them. Fields that can't be read are left out
  // and the form stays.
  if (raw.type !== "form" || !section || !Array.isArray(raw.fields)) return [];
  const title = filled(raw.title) ?? "";
  return [{ type: "form", section, title, help: filled(raw.help), fields: raw.fields.flatMap(parseField) }];
};

const isStatus = (value: unknown): value is SetupStatus => SETUP_STATUSES.includes(value as SetupStatus);

/** Null for what is no feature. */
export const companionFeature = (raw: unknown): SetupFeature | null => {
  if (!isRecord(raw)) return null;
  const key = filled(raw.key);
  // Without a key or a known status the whole feature is dropped, whereas a bad fix is dropped
  // alone.
  if (!key || !isStatus(raw.status)) return null;
  const fixes = listOf(raw.fixes).flatMap(parseFix);
  const [plugin, title] = [filled(raw.plugin), filled(raw.title)];
  return {
    key,
    status: raw.status,
    reason: filled(raw.reason) ?? "",
    fixes,
    ...(plugin && { plugin }),
    ...(title && { title }),
  };
};

/** What the companion plugin says about its features, as far as it can be read. */
export const companionFeatures = (answer: unknown): SetupFeature[] =>
  listOf(isRecord(answer) ? answer.features : undefined).flatMap((raw) => companionFeature(raw) ?? []);
