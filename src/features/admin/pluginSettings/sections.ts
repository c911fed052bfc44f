import { groupBy } from "../../../lib/lists";
import type {
  PluginSettingsEntry,
  PluginSettingsField,
  PluginSettingsSection,
} from "../../../source/contract/pluginSettings";

const tabOf = ({ tab }: PluginSettingsSection) => tab || "General";

/** A plugin's sections by their tabs. */
export const settingsTabs = ({ sections }: PluginSettingsEntry) =>
  [...groupBy(sections, tabOf)].map(([name, grouped]) => ({ name, sections: grouped }));

export const pluginTitle = ({ plugin, name, version }: PluginSettingsEntry) => `${name?.trim() || plugin} ${version}`;

export const choiceOptions = ({ options = [], optionLabels = {} }: PluginSettingsField) =>
  options.map((value) => ({ value, label: Object.hasOwn(optionLabels, value) ? optionLabels[value]! : value }));

/** Finds what a link names: "plugin:section", or a section alone, of whichever plugin has it first. */
export const findLinkedSection = (plugins: readonly PluginSettingsEntry[], link?: string) => {
  if (!link) return undefined;
  const colon = link.indexOf(":");
  const wanted = colon > 0 ? link.slice(0, colon) : undefined;
  const id = colon > 0 ? link.slice(colon + 1) : link;
  for (const { plugin, sections } of plugins) {
    const section = wanted === undefined || wanted === plugin ? sections.find((one) => one.id === id) : undefined;
    if (section) return { plugin, section: section.id, tab: tabOf(section) };
  }
  return undefined;
};

/** Differs once anything about the section does. */
export const sectionSignature = (section: PluginSettingsSection) => JSON.stringify(section);
