/*
 * Answers reads and saves of plugin settings from memory. The companion's entry lives in this
 * closure and is replaced on a save, whereas the second plugin's entry is built from the game book
 * on each call, so the book stays the one place for those rules. A save finds the plugin, checks
 * all changes, applies them and answers with the new list; if a check fails, it answers with the
 * errors before anything has changed.
 */
import type { AdminOperations } from "../../../source/contract/administration";
import type { PluginSettingsEntry } from "../../../source/contract/pluginSettings";
import type { GameBook, GameRules } from "../../games/createGameBook";
import { companionSections } from "./companionSections";
import { changeErrors, withChanges } from "./settingChanges";

/**
 * From field key to the name of the rule in the game book. A field added to sourcesPlugin but not
 * here would pass the checks and then be dropped on saving.
 */
const RULES = { RequestMode: "mode", RequestMaxSizeGb: "maxSizeGb", RequestPerUserActive: "perUserActive" } as const;

/** A second plugin, which brings the games: its settings are the rules by which people ask for them. */
const sourcesPlugin = ({ mode, maxSizeGb, perUserActive }: GameRules): PluginSettingsEntry => ({
  plugin: "sources",
  name: "Example plugin",
  version: "1.0.1.0",
  sections: [
    {
      id: "requests",
      title: "Game requests",
      tab: "Requests",
      help: "Who can get games, and how much at once.",
      fields: [
        {
          key: "RequestMode",
          label: "Who can get games",
          type: "choice",
          value: mode,
          options: ["open", "approval"],
          optionLabels: { open: "Start at once", approval: "An admin approves" },
          help: "Start at once: a member's Get begins straight away. An admin approves: members ask, and an admin decides.",
        },
        {
          key: "RequestMaxSizeGb",
          label: "Largest download",
          type: "number",
          value: maxSizeGb,
          min: 1,
          max: 500,
          unit: "GB",
        },
        {
          key: "RequestPerUserActive",
          label: "Games on the way per member",
          type: "number",
          value: perUserActive,
          min: 1,
          max: 50,
        },
      ],
    },
  ],
});

/** The settings of the server's plugins, checked as the plugins would. */
export const createMockPluginSettings = (
  games: GameBook | undefined,
): Pick<AdminOperations, "getPluginSettings" | "savePluginSettings"> => {
  let companion: PluginSettingsEntry = {
    plugin: "companion",
    name: "Velmoria Companion",
    version: "1.7.0.0",
    sections: companionSections({ games: games !== undefined }),
  };

  // Lists the current companion object itself, not a copy, because savePluginSettings recognises
  // it by identity.
  const plugins = () => [companion, ...(games ? [sourcesPlugin(games.settings())] : [])];

  return {
    getPluginSettings: async () => plugins(),

    async savePluginSettings(plugin, changes) {
      const entry = plugins().find((one) => one.plugin === plugin);
      if (!entry) return { errors: { plugin: "That plugin isn't installed." } };
      const errors = changeErrors(entry.sections, changes);
      if (errors) return { errors };
      // A new object takes the old one's place, so a list handed out earlier keeps the values it
      // was read with.
      if (entry === companion) companion = { ...companion, sections: withChanges(companion.sections, changes) };
      else {
        // Keeps just the rules being saved: { RequestMaxSizeGb: 80 } becomes { maxSizeGb: 80 }.
        // Without the filter the other two would reach the book as undefined.
        const rules = Object.entries(RULES).filter(([key]) => Object.hasOwn(changes, key));
        games?.changeSettings(Object.fromEntries(rules.map(([key, rule]) => [rule, changes[key]])));
      }
      return { plugins: plugins() };
    },
  };
};
