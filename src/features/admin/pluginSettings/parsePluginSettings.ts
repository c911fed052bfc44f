import { isRecord } from "../../../lib/isRecord";
import { listOf } from "../../../lib/valueReaders";
import type {
  PluginSettingsEntry,
  PluginSettingsField,
  PluginSettingsSection,
} from "../../../source/contract/pluginSettings";

const records = (value: unknown) => listOf(value).filter(isRecord);

/** Plugins describe their settings themselves: lists that are missing or broken count as empty. */
export const parsePluginSettings = (plugins: unknown): PluginSettingsEntry[] =>
  records(plugins).map((entry) => ({
    ...(entry as PluginSettingsEntry),
    sections: records(entry.sections).map((section) => ({
      ...(section as PluginSettingsSection),
      fields: records(section.fields) as PluginSettingsField[],
    })),
  }));
