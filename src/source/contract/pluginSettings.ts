/** One setting of a server plugin, as the plugin describes it. */
export type PluginSettingsField = {
  key: string;
  label: string;
  /** "toggle", "choice", "secret", "lines", "number", "url" or "text"; any other is a text, too. */
  type: string;
  /** Never there for a secret. */
  value?: unknown;
  options?: string[];
  optionLabels?: Record<string, string>;
  min?: number;
  max?: number;
  unit?: string;
  maxLength?: number;
  /** Whether the server has a secret's value. */
  set?: boolean;
  help?: string;
  needsRestart?: boolean;
};

export type PluginSettingsSection = {
  id: string;
  title: string;
  tab?: string;
  help?: string;
  fields: PluginSettingsField[];
};

export type PluginSettingsEntry = { plugin: string; name?: string; version: string; sections: PluginSettingsSection[] };

/** What an edited section holds, by field. Null clears a secret, an empty text keeps it. */
export type SettingsDraft = Record<string, unknown>;
